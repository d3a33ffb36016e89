/*
 * Does the work of the services that doesn't depend on their type, so that the template in the
 * header only passes its type's name along. Settle names a service's object and hangs it under one
 * shared folder, which the first call of Folder creates; Describe and Log turn errors and messages
 * into text.
 */
#include "backend/service/SingletonService.h"

#include "backend-data/core/ExceptionExtensions.h"
#include "engine/time/Clock.h"
#include "engine/values/Log.h"
#include "engine/values/Random.h"

namespace QUELVOAPI::Service {

namespace {

constexpr int SmallestSuffix = 10000;
constexpr int SuffixLimit = 99999;

Ref<GameObject> Shared;

// Each line of the text after a tab.
std::string Indent(const std::string& text) {
    std::string indented;
    // Works without a last line break too: "a\nb" becomes a tab, a, a break, a tab, b and a break.
    // An empty text stays empty.
    for (std::size_t start = 0; start < text.size();) {
        const std::size_t end = text.find('\n', start);
        indented += "\t" + text.substr(start, end - start) + "\n";
        // After the last line, start is set to the end of the text, which ends the loop.
        start = end == std::string::npos ? text.size() : end + 1;
    }
    return indented;
}

}

GameObject* ServicesFolder::Folder() {
    if (!Shared) {
        Shared = GameObject::Create("Services");
        Shared->KeepAcrossScenes();
    }
    return Shared.Get();
}

void ServiceObject::Settle(GameObject& object, const std::string& typeName) {
    object.Name = typeName + "$" + std::to_string(Random::Global().Int(SmallestSuffix, SuffixLimit));
    object.KeepAcrossScenes();
    object.SetParent(ServicesFolder::Folder(), true);
}

std::string ServiceObject::Describe(const std::exception_ptr& error) {
    return Indent(Data::ExceptionExtensions::GetAllMessages(error)) + Indent(Data::ExceptionExtensions::GetFullStackTrace(error));
}

void ServiceObject::Log(const std::string& typeName, const std::string& message) {
    Engine::Log::Info("[" + std::to_string(Clock::Frame()) + "]<b><color=orange>[" + typeName + "]</color></b> " + message);
}

}
