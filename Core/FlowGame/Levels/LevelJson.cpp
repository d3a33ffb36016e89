/*
 * Turns a level into JSON and back through LevelFile, a plain mirror of the file's layout. Chips
 * and bridges share one Objects list in the file, told apart by kind, and reading sorts them into
 * the level's two lists again. The cells of objects and the ends of walls must lie on the board,
 * or reading throws before any level is returned.
 */
#include "Core/FlowGame/Levels/LevelJson.h"

#include "engine/data/Json.h"
#include "engine/values/Exception.h"

namespace Wirecat::FlowGameSystem {

namespace {

// A chip or a bridge.
struct BoardObject {
    std::string Kind;
    FlowGameSystem::Cell Cell;
    // Only an endpoint has colours and only a bridge an orientation; the other field stays empty
    // and is left out of the file.
    std::optional<std::vector<int>> Colors;
    std::optional<int> Orientation;

    static void Members(auto& type) {
        type.Field("kind", &BoardObject::Kind)
            .Field("Cell", &BoardObject::Cell)
            .Field("Colors", &BoardObject::Colors)
            .LeaveOutNull()
            .Field("Orientation", &BoardObject::Orientation)
            .LeaveOutNull();
    }
};

struct LevelFile {
    int Width = 0;
    int Height = 0;
    std::vector<BoardObject> Objects;
    std::vector<Wall> Walls;
    std::vector<PathSolution> Solutions;
    std::optional<std::string> LayoutHash;

    static void Members(auto& type) {
        type.Field("Width", &LevelFile::Width)
            .Field("Height", &LevelFile::Height)
            .Field("Objects", &LevelFile::Objects)
            .Field("Walls", &LevelFile::Walls)
            .Field("Solutions", &LevelFile::Solutions)
            .Field("LayoutHash", &LevelFile::LayoutHash);
    }
};

}

std::string WriteLevel(const LevelData& level) {
    LevelFile file{level.Width, level.Height, {}, level.Walls, level.Solutions, level.LayoutHash};
    for (const EndpointChip& chip : level.Endpoints) file.Objects.push_back({"endpoint", chip.Cell, chip.Colors, {}});
    // The enum's own number goes into the file, so renumbering BridgeOrientation would turn the
    // bridges in files already written.
    for (const Bridge& bridge : level.Bridges) file.Objects.push_back({"bridge", bridge.Cell, {}, static_cast<int>(bridge.Orientation)});
    return ToJson(file);
}

LevelData ReadLevel(std::string_view json) {
    LevelFile file;
    FromJson(json, file, ThrowJsonError);
    LevelData level(file.Width, file.Height);
    for (const BoardObject& object : file.Objects) {
        if (!level.InBounds(object.Cell)) throw Exception("A level has something beside its board");
        // An endpoint without Colors belongs to no pair, and any orientation but 1, or none, reads
        // as VerticalOverHorizontal.
        if (object.Kind == "endpoint")
            level.Endpoints.push_back({object.Cell, object.Colors.value_or(std::vector<int>())});
        else if (object.Kind == "bridge")
            level.Bridges.push_back({object.Cell, object.Orientation == 1 ? BridgeOrientation::HorizontalOverVertical
                                                                          : BridgeOrientation::VerticalOverHorizontal});
        else
            throw Exception("Unknown BoardObject kind '" + object.Kind + "'.");
    }
    for (const Wall& wall : file.Walls) {
        if (!level.InBounds(wall.A) || !level.InBounds(wall.B)) throw Exception("A level has a wall beside its board");
    }
    // The walls are moved only after the loop above has checked them.
    level.Walls = std::move(file.Walls);
    level.Solutions = std::move(file.Solutions);
    level.LayoutHash = file.LayoutHash.value_or("");
    return level;
}

}
