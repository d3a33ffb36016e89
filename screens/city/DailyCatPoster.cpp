/*
 * Picks the poster's sprite from an index kept in the device's settings, which moves on when the
 * stored local date isn't today's.
 */
#include "screens/city/DailyCatPoster.h"

#include "backend/core/Device.h"
#include "engine/storage/KeyValueStore.h"

namespace Wirecat {

namespace {

constexpr int Cats = 10;
constexpr const char* IndexKey = "DailyCatPosterIndex";
constexpr const char* DateKey = "DailyCatPosterDate";

}

void DailyCatPoster::OnStart() {
    KeyValueStore& store = *QUELVOAPI::Device::Settings;
    int index = store.Has(IndexKey) ? store.GetInt(IndexKey) : -1;
    const std::string today = Clock::UtcNow().ToLocal().ToText("yyyyMMdd");
    if (store.Get(DateKey) != today) {
        // Without a stored index, -1 becomes 0; after 9 comes 0 again. Days without play aren't
        // counted.
        index = (index + 1) % Cats;
        store.Write({{IndexKey, std::to_string(index)}, {DateKey, today}});
    }
    GetComponent<Sprite>()->SetName(index == 0 ? "town-billboard" : "town-billboard-" + std::to_string(index));
}

}
