#include "Core/User/RichPlayer.h"
#include "Core/User/User.h"
#include "engine/data/Types.h"
#include "engine/values/Text.h"

#include <gmock/gmock.h>

using namespace Engine;

namespace {

// Goes through all that can lie in a save, and notes each class that can stand behind a pointer there, as the save names it.
void Collect(const Type& type, std::set<const Type*>& seen, std::set<std::string>& names) {
    if (!seen.insert(&type).second) return;
    for (const Type* part : {type.Key, type.Element}) {
        if (part) Collect(*part, seen, names);
    }
    if (type.Kind == TypeKind::Object) {
        for (const Member& member : type.Members()) Collect(*member.Type, seen, names);
    }
    const Types::Family* family = type.Kind == TypeKind::Pointer ? Types::FamilyOf(*type.Element) : nullptr;
    if (!family) return;
    for (const Types::Subclass& subclass : family->Subclasses) {
        names.insert(type.Element->Name() + ": " + subclass.Tag);
        Collect(*subclass.Type, seen, names);
    }
}

}

// The list beside this file has what players' saves say today.
TEST(SavedClasses, AreKnownByTheNamesThatSavesHave) {
    RichPlayer();
    std::set<const Type*> seen;
    std::set<std::string> known, saved;
    Collect(TypeOf<Wirecat::Core::UserSystem::User>(), seen, known);
    for (const std::string& line : Text::Split(Files::Read(Source / "tests/Core/User/SavedClasses.txt"), "\n")) {
        if (!line.empty()) saved.insert(line);
    }
    for (const std::string& name : saved)
        EXPECT_TRUE(known.contains(name)) << "Saves lose what they call \"" << name
                                          << "\". Whoever renames or moves a class gives Register its former name.";
    for (const std::string& name : known)
        EXPECT_TRUE(saved.contains(name)) << "From now on saves know this one. Add it to SavedClasses.txt: " << name;
}
