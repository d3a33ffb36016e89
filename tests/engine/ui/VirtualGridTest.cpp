/*
 * Fills a grid that makes objects only for the items in view, and checks which items are shown
 * where and how often they are filled. The fixture writes each item's number into its cell, so
 * that Seen can read the grid back as text. Changes show after the next frame, which is why each
 * test runs one before it looks.
 */
#include "engine/ui/UiTest.h"

#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/VirtualGrid.h"

using namespace Engine;

namespace {

struct VirtualGridTest : UiTest {
    VirtualGrid* Cells = nullptr;
    // Counts the calls of ShowCell, to tell filling from merely moving.
    int Fills = 0;

    // Cells of 100 units in a window of 400 by 300.
    void BuildGrid(const std::string& attributes = "cell=\"100 100\"") {
        // Build deletes the folder it has loaded from, so the real one is set again afterwards,
        // before SetCount asks for the first cells.
        GameObject* root =
            Build("<ScrollGrid name=\"View\" layout=\"parts/Badge\" header=\"parts/Pill\" left=\"0\" top=\"0\" width=\"400\" "
                  "height=\"300\" " +
                  attributes + "/>");
        // The cells are made when they are needed.
        Layout::SetFolder(Home / "assets/layouts");
        Cells = root->GetComponentInChildren<VirtualGrid>();
        const auto write = [](GameObject& object, const std::string& text) { object.GetComponentInChildren<Label>(true)->SetText(text); };
        Cells->ShowCell = [=, this](GameObject& cell, int item) {
            Fills++;
            write(cell, std::to_string(item));
        };
        Cells->ShowHeader = [=](GameObject& header, int section) { write(header, "Section " + std::to_string(section)); };
    }
    // What is read, from left to right and from top to bottom.
    std::string Seen() const {
        // One entry for each cell, with a blank behind it: item 1 in the second column is "1@100,0
        // ".
        std::string seen;
        for (const auto& [index, cell] : Cells->VisibleItems()) {
            const std::string text = cell->GetComponentInChildren<Label>()->Text();
            const Rect place = cell->Transform.RootRect();
            seen += text + "@" + std::to_string(std::lround(place.X)) + "," + std::to_string(std::lround(place.Y)) + " ";
        }
        return seen;
    }
    ScrollView& View() const { return *Cells->Object()->GetComponentInParents<ScrollView>(); }
    // Counts the children whether they are in view or not, so cells kept for later are in it.
    std::size_t Objects() const { return Cells->Object()->Children().size(); }
};

}

TEST_F(VirtualGridTest, OnlyCellsInViewExistAndTheyAreUsedAgain) {
    BuildGrid();
    Cells->SetCount(600);
    Frames(1);
    EXPECT_EQ(Cells->VisibleItems().size(), 12u);
    // 600 items in 4 columns make 150 rows.
    EXPECT_EQ(View().Range().Y, 150 * 100 - 300);
    for (int row = 0; row < 147; row++) {
        // Half a row further each time, so four rows are partly in view and 16 cells are needed,
        // the most there can be. The last step is 14650, still before the end at 14700.
        View().SetOffset({0, static_cast<float>(row) * 100 + 50});
        Frames(1);
    }
    EXPECT_LE(Objects(), 20u);
    // Item 401 is in row 100, so the view begins with 400, the first of that row, and three rows
    // end with 411.
    Cells->ScrollTo(401, false);
    Frames(1);
    EXPECT_TRUE(Seen().starts_with("400@0,0 401@100,0 402@200,0 403@300,0 404@0,100 ")) << Seen();
    EXPECT_TRUE(Cells->IsVisible(411) && !Cells->IsVisible(412));
}

TEST_F(VirtualGridTest, FillsCellsWhenTheirItemsComeOrChangeAndNotOtherwise) {
    BuildGrid();
    Cells->SetCount(40);
    Frames(3);
    EXPECT_EQ(Fills, 12);
    View().SetOffset({0, 100});
    Frames(3);
    // One row further brings four new items. The eight that stay are not filled again.
    EXPECT_EQ(Fills, 16);
    Cells->Refresh();
    Frames(3);
    // Refresh fills all 12 in view once more.
    EXPECT_EQ(Fills, 28);
    Cells->SetCount(2);
    Frames(1);
    // The single row left fits the window, so the view is back at its beginning.
    EXPECT_EQ(Seen(), "0@0,0 1@100,0 ");
}

TEST_F(VirtualGridTest, RowsFollowTheWidth) {
    BuildGrid("cell=\"100 100\" gap=\"10\"");
    Cells->SetCount(5);
    Frames(1);
    EXPECT_EQ(Seen(), "0@0,0 1@110,0 2@220,0 3@0,110 4@110,110 ");
    // Two cells and the gap between them take exactly 210.
    View().Object()->Transform.SetLocalRect({0, 0, 210, 300});
    Frames(1);
    EXPECT_EQ(Seen(), "0@0,0 1@110,0 2@0,110 3@110,110 4@0,220 ");
    EXPECT_EQ(Cells->ColumnCount(), 2);
}

TEST_F(VirtualGridTest, SectionsBeginOnRowsOfTheirOwnBelowTheirHeaders) {
    BuildGrid();
    // Each pair is a number of items and the height of the header. The first section takes 40 and
    // two rows up to 240, the empty one nothing, and the last header ends at 300, so item 5 is
    // just below the window.
    Cells->SetSections({{5, 40}, {0, 0}, {1, 60}});
    Frames(1);
    EXPECT_EQ(Seen(), "0@0,40 1@100,40 2@200,40 3@300,40 4@0,140 ");
    // A header changes its height.
    Cells->SetSections({{5, 10}, {0, 0}, {1, 20}});
    Frames(1);
    EXPECT_EQ(Seen(), "0@0,10 1@100,10 2@200,10 3@300,10 4@0,110 5@0,230 ");
    Cells->ScrollTo(5, false);
    Frames(1);
    // The content ends at 330, so the view can go no further than 30, although item 5 is at 230.
    EXPECT_EQ(View().Offset().Y, 30);
}
