/*
 * Writes a part whose XML contains itself and checks that creating it ends in an error naming the
 * part.
 */
#include "engine/scene/Layout.h"

#include "engine/storage/TestFolder.h"
#include "engine/values/Exception.h"

#include <fstream>

using namespace Engine;

namespace {

struct LayoutTest : TestFolder {};

}

TEST_F(LayoutTest, APartThatUsesItselfIsNamed) {
    std::filesystem::create_directory(Folder / "parts");
    // The element Mirror refers to this very file by its name.
    std::ofstream(Folder / "parts/Mirror.xml") << "<Part><Object><Mirror/></Object></Part>";
    Layout::SetFolder(Folder);
    try {
        Layout::Create("parts/Mirror", nullptr);
        FAIL() << "It has no end";
    } catch (const Exception& error) { EXPECT_NE(error.Message().find("<Mirror> uses itself"), std::string::npos) << error.Message(); }
}
