/*
 * Checks the falling-blocks game without a window: the pieces that are dealt, the board, whole
 * games, and the actions that keys and fingers turn into. Fixed or seeded pieces make the outcome
 * predictable, and a silent input leaves it to the test to set each action itself. A game works on
 * the board and the input that the test made before it, so the test can look at the board
 * afterwards.
 */
#include "Core/Arcade/BlocksInput.h"
#include "Core/Arcade/Steps.h"
#include "engine/app/Keyboard.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace Wirecat::MiniGames::Blocks {

namespace {

// Always the same piece.
struct Only : IPieceProvider {
    Piece Piece;
    explicit Only(PieceType type) : Piece(*std::ranges::find(Piece::All(), type, &Blocks::Piece::Type)) {}
    Blocks::Piece GetPiece() override { return Piece; }
    Blocks::Piece GetNextPiece() override { return Piece; }
};

struct NoInput : IPlayerInput {
    void Update(float) override {}
    std::optional<PlayerAction> GetPlayerAction() override { return std::nullopt; }
    void Cancel() override {}
};

// No Game is there to bring the first piece, so it is added by hand.
Board BoardOf(PieceType type) {
    Board board(std::make_unique<Only>(type));
    board.AddPiece();
    return board;
}

// The column given as gap stays open. The default of -1 matches no column, so the row is filled
// whole.
void Fill(Board& board, int row, int gap = -1) {
    for (int column = 0; column < Board::Width; column++) {
        if (column != gap) board.Put({row, column}, PieceType::Z);
    }
}

std::vector<int> Columns(const Board& board) {
    std::vector<int> columns;
    for (const Position block : board.Falling().Blocks) columns.push_back(block.Column);
    return columns;
}

}

TEST(Blocks, ComeInBagsThatHoldEachPieceFourTimes) {
    BalancedRandomPieceProvider provider;
    for (int bag = 0; bag < 3; bag++) {
        std::map<PieceType, int> count;
        // A bag holds 7 kinds * 4 = 28 pieces. The count starts anew with each bag, so a piece too
        // many in one would show.
        for (int i = 0; i < 28; i++) {
            const PieceType announced = provider.GetNextPiece().Type;
            const PieceType type = provider.GetPiece().Type;
            EXPECT_EQ(type, announced);
            count[type]++;
        }
        for (const auto& [type, times] : count) EXPECT_EQ(times, 4);
        EXPECT_EQ(count.size(), 7u);
    }
}

TEST(Blocks, StepAsideWhereTheyHaveNoRoomToTurn) {
    Board left = BoardOf(PieceType::I);
    // Pushes the piece until the wall refuses it.
    while (left.MovePiece({0, -1})) {}
    EXPECT_TRUE(left.RotatePiece());
    // Four different columns mean that the piece lies flat now. Before the turn it stood upright
    // in a single column at the wall.
    EXPECT_THAT(Columns(left), UnorderedElementsAre(0, 1, 2, 3));
    Board right = BoardOf(PieceType::I);
    while (right.MovePiece({0, 1})) {}
    EXPECT_TRUE(right.RotatePiece());
    EXPECT_THAT(Columns(right), UnorderedElementsAre(6, 7, 8, 9));
    EXPECT_FALSE(BoardOf(PieceType::O).RotatePiece());
}

TEST(Blocks, FullRowsGoTogetherAndPayMore) {
    Board board(std::make_unique<Only>(PieceType::I));
    for (const int row : {0, 2}) Fill(board, row, 5);
    board.Put({1, 0}, PieceType::J);
    NoInput input;
    Game game(board, input);
    game.Start();
    std::vector<int> full;
    game.RowsFilledEvent.Add([&](const std::vector<int>& rows) { full = rows; });
    game.SetNextAction(PlayerAction::Fall);
    game.Update(0);
    // The order counts: with the upper row first, taking it out doesn't move the one still to go.
    EXPECT_THAT(full, ElementsAre(2, 0));
    EXPECT_EQ(game.Score().Value, 300);
    EXPECT_EQ(game.Level().Lines, 2);
    EXPECT_EQ(board.At({0, 0}), PieceType::J) << "The row between them has come down";
    EXPECT_EQ(board.At({1, 5}), PieceType::I);
    EXPECT_FLOAT_EQ(board.Fulfillment(), 3 / 200.0f);
}

TEST(Blocks, FallFasterFromLevelToLevel) {
    EXPECT_FLOAT_EQ(Level{4}.FallDelay(), 0.5f);
    EXPECT_FLOAT_EQ(Level{5}.FallDelay(), 0.4f);
    EXPECT_FLOAT_EQ(Level{15}.FallDelay(), 0.256f);
    EXPECT_FLOAT_EQ(Level{105}.FallDelay(), 0.005f);
}

TEST(Blocks, EndOnceThereIsNoRoomLeft) {
    Board board(std::make_unique<Only>(PieceType::O));
    NoInput input;
    Game game(board, input);
    int ends = 0;
    game.FinishedEvent.Add([&] { ends++; });
    game.Start();
    // Each O lands on the one before, so the board is full well before the 20 falls are over. The
    // rest of them show that the end is told just once.
    for (int i = 0; i < 20; i++) {
        game.SetNextAction(PlayerAction::Fall);
        game.Update(0);
    }
    EXPECT_EQ(ends, 1);
}

// What the player does at the same moments makes the same game, however often it is drawn.
TEST(Blocks, AreTheSameAtEveryFrameRate) {
    const auto play = [](int rate) {
        Board board(std::make_unique<BalancedRandomPieceProvider>(Random(7)));
        KeyboardInput input;
        Game game(board, input);
        Steps steps;
        game.Start();
        for (int frame = 0; frame < 20 * rate; frame++) {
            // Every half second a key goes down for 0.3 s.
            static const std::array<std::string, 4> keys{"Left", "Up", "Right", "Space"};
            // Tenths of a second begin on a whole frame at 30, 60 and 240 alike. At a rate of 60,
            // frame 30 is tenth 5 and presses "Up", and frame 48 is tenth 8 and releases it.
            const int tenth = frame * 10 / rate;
            const std::string& key = keys[tenth / 5 % 4];
            // The first condition holds only on the frame with which a tenth begins. Without it
            // the key would be pressed again on each frame of that tenth.
            if (frame * 10 % rate == 0 && tenth % 5 == 0) Keyboard::Press(key, false, false);
            if (frame * 10 % rate == 0 && tenth % 5 == 3) Keyboard::Release(key);
            for (int i = steps.Take(1.0f / static_cast<float>(rate)); i > 0; i--) game.Update(Steps::Seconds);
        }
        std::string picture;
        for (int row = 0; row < Board::Height; row++) {
            for (int column = 0; column < Board::Width; column++) picture += board.At({row, column}) ? '#' : '.';
        }
        return picture;
    };
    const std::string at60 = play(60);
    // Boards that stayed empty would be equal, too, and prove nothing.
    EXPECT_NE(at60.find('#'), std::string::npos);
    EXPECT_EQ(play(30), at60);
    EXPECT_EQ(play(240), at60);
}

TEST(BlocksInput, AHeldKeyRepeatsItselfUntilThePieceLands) {
    KeyboardInput input;
    std::vector<int> moves;
    const auto hold = [&](int milliseconds) {
        for (int now = 0; now < milliseconds; now += 10) {
            // The first update takes no time, so that now is also the time since the hold began.
            input.Update(now ? 0.01f : 0);
            if (input.GetPlayerAction()) moves.push_back(now);
        }
    };
    Keyboard::Press("Left", false, false);
    hold(410);
    ASSERT_EQ(moves.size(), 5u);
    // The first move comes with the press, the next after about 180 ms, and three more up to 390
    // ms, which is some 70 ms for each.
    EXPECT_NEAR(moves[1], 180, 10);
    EXPECT_NEAR(moves[4], 390, 10);
    input.Cancel();
    // The system repeats it, too.
    Keyboard::Press("Left", false, false);
    hold(400);
    EXPECT_EQ(moves.size(), 5u);
    // The key was pressed for the whole process and not for this input, so it mustn't stay down
    // for later tests.
    Keyboard::Release("Left");
}

TEST(BlocksInput, AFingerDrawsTurnsAndDrops) {
    struct Case {
        Vec2 Way;
        float Seconds;
        std::vector<PlayerAction> Actions;
    };
    using enum PlayerAction;
    // Y grows downwards. A way of 10 is still a tap, 40 to the side is neither a tap nor a step,
    // and 90 makes two steps. The same 50 downwards ends in a fall within 0.2 s, but not within
    // 0.5 s.
    for (const Case& example : {Case{{10, 0}, 0.2f, {Rotate}}, Case{{40, 0}, 0.2f, {}}, Case{{-90, 0}, 0.4f, {MoveLeft, MoveLeft}},
                                Case{{0, 50}, 0.2f, {MoveDown, Fall}}, Case{{0, 50}, 0.5f, {MoveDown}}, Case{{50, 50}, 0.5f, {MoveDown}}}) {
        TouchInput input;
        std::vector<PlayerAction> actions;
        const auto update = [&](float seconds) {
            input.Update(seconds);
            if (const auto action = input.GetPlayerAction()) actions.push_back(*action);
        };
        input.Begin({500, 500});
        update(0);
        input.Move(Vec2{500, 500} + example.Way);
        update(example.Seconds);
        input.End();
        // Each update fetches one action at most, so those still waiting after the end need a few
        // more. Surplus ones would show up here as well.
        for (int i = 0; i < 5; i++) update(0);
        EXPECT_EQ(actions, example.Actions) << example.Way.X << " " << example.Way.Y << " in " << example.Seconds;
    }
}

}
