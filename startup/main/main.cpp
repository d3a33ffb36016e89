#include "engine/app/Driver.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Layout.h"
#include "engine/objects/World.h"
#include "startup/loading/StepBar.h"
#include "foundation/ui/PrefabsController.h"
#include <iostream>
using namespace Engine;
int main(int argc, char** argv) {
    App::Settings s; s.Screen.Headless = true; s.Assets = "/work/main/build/dev/assets";
    if (argc > 3) { s.Screen.Width = atoi(argv[3]); s.Screen.Height = atoi(argv[4]); }
    App app(s);
    Layout::Register<Wirecat::StepBar>(); Layout::Register<Wirecat::PrefabsController>();
    World::BeginScene("x"); Layout::Create(argv[1], World::SceneRoot(), false);
    Driver d(app); d.Do("wait 0.5", std::cout); d.Do("tree", std::cout); d.Do(std::string("picture ") + argv[2], std::cout);
}
