#pragma once

#include "Sound.h"

#include <functional>
#include <string>

// One sound of the game and how it is made. Of a sound that comes often there are several takes, none quite like another.
struct Recipe {
    std::string Name;
    // Loudness in LUFS: the louder, the rarer.
    double Loudness;
    int Takes;
    std::function<Sound(int take)> Make;
};

std::vector<Recipe> ShortSounds();
std::vector<Recipe> Music();
