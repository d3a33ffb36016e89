/*
 * Invents a name and an e-mail address for a client. The description may ask for a female or a
 * male name by a placeholder; otherwise the name comes from both lists. All draws use the caller's
 * Random, so an added or moved draw changes what the later ones get.
 */
#include "Core/Orders/ClientInfoBuilder.h"

#include "engine/values/Text.h"

namespace Wirecat::Core::Orders {

namespace {

constexpr const char* Females[] = {"Sophia", "Emma", "Olivia", "Isabella", "Mia", "Ava", "Emily", "Charlotte", "Amelia", "Grace"};
constexpr const char* Males[] = {"Alexander", "Benjamin", "Daniel",  "Matthew", "Christopher",
                                 "Michael",   "James",    "William", "David",   "Lucas"};
// Nobody can own addresses under ".example".
constexpr const char* Domains[] = {"ninth-hour.example", "attic.example", "tramline.example", "cold-feet.example", "lanterns.example"};

}

std::shared_ptr<ClientInfo> ClientInfoBuilder::Build(std::string_view description, Random& random) {
    const auto has = [&](std::string_view place) { return description.find(place) != std::string_view::npos; };
    const auto info = std::make_shared<ClientInfo>();
    // The placeholder has to match exactly, case included. If both are there, the female one wins.
    if (has("[FemaleName]"))
        info->Name = random.Pick(Females);
    else if (has("[MaleName]"))
        info->Name = random.Pick(Males);
    else
        info->Name = random.Pick(Names());
    info->Email = GenerateEmail(info->Name, random);
    return info;
}

const std::vector<std::string>& ClientInfoBuilder::Names() {
    // Built at the first call, which the language lets only one thread do, and kept until the
    // program ends, so the reference stays valid.
    static const std::vector<std::string> names = [] {
        std::vector<std::string> all(std::begin(Females), std::end(Females));
        all.insert(all.end(), std::begin(Males), std::end(Males));
        return all;
    }();
    return names;
}

std::string ClientInfoBuilder::GenerateEmail(const std::string& name, Random& random) {
    // Somebody else may have had the name first.
    const std::string number = random.Int(0, 2) ? std::to_string(random.Int(1000, 9999)) : "";
    return Text::Lower(name) + number + "@" + random.Pick(Domains);
}

}
