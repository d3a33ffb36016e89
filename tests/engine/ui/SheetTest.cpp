/*
 * Opens whole layouts, brings them into states worth seeing, such as held, hovered, focused and
 * scrolled, and saves a picture of each. The one thing checked is that nothing but information was
 * logged on the way. The pictures themselves are compared with nothing.
 */
#include "engine/ui/UiTest.h"

#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Theme.h"
#include "engine/ui/VirtualGrid.h"

using namespace Engine;

namespace {

// Draws the sheets of widgets and leaves their pictures beside the program, for people to look at.
struct SheetTest : UiTest {
    GameObject* Open(const std::string& name) {
        GameObject* sheet = Layout::Create("sheet/" + name, World::SceneRoot());
        Frames(2);
        return sheet;
    }
    // Errors is filled by the fixture's log sink from the start of the program, so a complaint
    // made while the sheet was opened fails here too.
    void Save(const std::string& name) {
        Wait(0.3);
        Program->Screen().SavePicture(Home / ("sheet-" + name + ".png"));
        EXPECT_EQ(Errors, std::vector<std::string>{});
    }
};

// The texts of one tile. Count and Unfit may be empty, which hides their part of the tile, but not
// null, since their first character is read.
struct Part {
    const char *Rarity, *Id, *Maker, *Model, *Rank, *Tier, *Score, *Fact, *Fact2, *Count, *Unfit;
};
constexpr Part Parts[] = {
    {"rare", "GP-05", "Lumkin", "Wick 8", "R", "I", "940", "8 GB", "132 W", "×2", ""},
    {"common", "GP-03", "Brindle", "Tabby 6", "C", "II", "520", "6 GB", "95 W", "×3", ""},
    {"unique", "GP-07", "Murrax", "Claw 12", "U", "I", "1 680", "12 GB", "186 W", "", ""},
    {"legendary", "GP-11", "Murrax", "Nine 24", "L", "II", "4 310", "24 GB", "340 W", "", "Does not fit"},
};

}

TEST_F(SheetTest, ShowsEveryWidgetWithoutAnythingMissing) {
    // There is no release, so the picture shows the widget while it is pressed.
    PressAt(Open("Widgets")->Find("Held")->Transform.RootRect().Center());
    Save("Widgets");
}

TEST_F(SheetTest, ShowsAWindowThatIsWrittenInAndScrolled) {
    GameObject* sheet = Open("Window");
    auto* tiles = sheet->GetComponentInChildren<VirtualGrid>();
    // A tile may have shown another item before, so everything that depends on the item is set
    // each time, also what has to be hidden again.
    tiles->ShowCell = [](GameObject& tile, int item) {
        // Four parts serve all 21 tiles: item 6 shows the part at index 2.
        const Part& part = Parts[item % std::ssize(Parts)];
        const auto write = [&](const char* name, const std::string& text) { tile.Find(name)->GetComponent<Label>()->SetText(text); };
        tile.GetComponent<Image>()->SetSprite(std::string("ui-tile-") + part.Rarity);
        tile.Find("Picture")->GetComponent<Image>()->SetSprite(std::string("part-") + part.Id);
        write("Name", std::string("<color=#C5E949>") + part.Maker + "</color> " + part.Model);
        write("Rank", std::string(part.Rank) + "<size=24> " + part.Tier + "</size>");
        tile.Find("Rank")->GetComponent<Label>()->SetTint(Theme::FindColor(std::string(part.Rarity) + "-skirt"));
        write("Points", part.Score);
        write("Fact", part.Fact);
        write("Fact2", part.Fact2);
        write("Number", part.Count);
        write("Why", part.Unfit);
        // An empty text begins with its closing zero.
        tile.Find("Count")->SetActive(*part.Count != 0);
        tile.Find("Unfit")->SetActive(*part.Unfit != 0);
        tile.Find("Chosen")->SetActive(item == 6);
    };
    tiles->SetCount(21);
    // Without a glide, so that the picture doesn't depend on how far one has come.
    tiles->ScrollTo(4, false);
    sheet->Find("Typed")->GetComponent<TextField>()->Focus();
    // Home with shift selects from the cursor to the beginning, so the picture has a selection in
    // it.
    Keyboard::Press("Home", false, true);
    Pointer->Move(sheet->Find("Close")->Transform.RootRect().Center());
    Save("Window");
}
