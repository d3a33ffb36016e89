// Plays all sounds of the game into a folder: `make-sounds FOLDER [NAME]`.

#include "Sounds.h"

#include <cstdio>
#include <future>

int main(int count, char** words) {
    if (count < 2) {
        std::fprintf(stderr, "make-sounds FOLDER [NAME]\n");
        return 2;
    }
    const std::filesystem::path folder = words[1];
    std::filesystem::create_directories(folder);

    // The long ones first, side by side with all others.
    std::vector<Recipe> recipes = Music();
    for (Recipe& recipe : ShortSounds()) recipes.push_back(std::move(recipe));
    std::vector<std::future<void>> players;
    for (const Recipe& recipe : recipes) {
        // A name that matches no recipe writes nothing and still ends with 0.
        if (count > 2 && recipe.Name != words[2]) continue;
        // The tasks hold references to the recipe and the folder, so the list must not grow or
        // change once the first has started.
        players.push_back(std::async(std::launch::async, [&] {
            for (int take = 0; take < recipe.Takes; ++take) {
                Sound sound = recipe.Make(take);
                sound.Trim();
                sound.Level(recipe.Loudness);
                // The first take has the bare name; the second gets ".2", the third ".3".
                sound.Write(folder / (recipe.Name + (take ? "." + std::to_string(take + 1) : "")));
            }
        }));
    }
    try {
        // get() passes on what a task threw.
        for (std::future<void>& player : players) player.get();
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
