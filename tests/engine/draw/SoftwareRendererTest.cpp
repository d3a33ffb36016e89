/*
 * Draws through a Painter into a small software renderer and checks the pixels that are read back.
 * Some tests work out what a pixel must be and compare it with what was drawn. Others draw a run
 * of frames on one renderer, so that it may reuse what it already has, and demand the same pixels
 * from a picture drawn without that past. A frame goes from Begin() through the draw calls to
 * Read(), and what one frame leaves behind in the renderer is part of what the next frame tests.
 */
#include "engine/draw/SoftwareRenderer.h"

#include "engine/draw/Painter.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// Three numbers without an opacity make an opaque colour: WhatIsHiddenComesBack expects 0xFF000000
// where nothing was drawn.
constexpr Color Night{0, 0, 0};

struct SoftwareRendererTest : testing::Test {
    SoftwareRenderer Renderer{640, 480};
    // It takes Renderer, so it has to be declared after it. The type is written in full because
    // the member bears the same name.
    Engine::Painter Painter{Renderer};

    // Each call is one whole frame on the same renderer, so calling it twice in a row also tests
    // what is carried from the first frame to the second.
    PicturePage Picture(const std::function<void()>& draw) {
        Painter.Begin(1, Night);
        draw();
        return Renderer.Read();
    }
    // Pixels hold opacity, red, green and blue from the highest byte down, so shifts of 16, 8 and
    // 0 give red, green and blue. Part(0xFFC80000, 16) is 0xC8, or 200.
    static int Part(std::uint32_t pixel, int shift) { return static_cast<int>(pixel >> shift & 0xFF); }
};

}

// Large places in large pictures ask for large numbers.
TEST_F(SoftwareRendererTest, ABigTurnedPictureIsDrawnAsItIs) {
    constexpr int side = 4000;
    PicturePage page{side, side, {}};
    // Red grows with x and green with y, so a pixel's colour tells which place of the picture it
    // came from. Column 2000 has a red of 2000 * 255 / 4000 = 127.
    for (int y = 0; y < side; y++) {
        for (int x = 0; x < side; x++)
            page.Pixels.push_back(0xFF000000u | static_cast<std::uint32_t>(x * 255 / side) << 16 |
                                  static_cast<std::uint32_t>(y * 255 / side) << 8);
    }
    const TextureId texture = Painter.CreateTexture(std::move(page));
    for (const float degrees : {0.0f, 1.0f, 33.0f, 200.0f}) {
        const float angle = degrees * 3.14159265f / 180, scale = 1.7f;
        const Affine turned{std::cos(angle) * scale, std::sin(angle) * scale, -std::sin(angle) * scale, std::cos(angle) * scale, 320, 240};
        // Moving by half a side puts the picture's middle at 320, 240, the middle of the screen.
        // It is 6800 pixels wide at this scale, so it covers the screen at each angle and every
        // sample below hits it.
        const Affine place = turned.Moved({-side / 2.0f, -side / 2.0f});
        const PicturePage seen = Picture([&] { Painter.DrawTexture(texture, {0, 0, side, side}, place, {0, 0, side, side}); });
        // Every seventh pixel both ways is enough to notice a drift and keeps the test short.
        for (int y = 0; y < seen.Height; y += 7) {
            for (int x = 0; x < seen.Width; x += 7) {
                // Goes the other way round: the middle of the pixel is led back into the picture
                // and turned into the colour of that place. The middle of the screen leads to
                // 2000, 2000 and so to 127.5. The tolerance of 1.5 leaves room for the fractions
                // that the picture's whole numbers have lost.
                const Vec2 expected = place.Inverse() * Vec2{static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f} * (255.0f / side);
                const std::uint32_t pixel = seen.Pixels[static_cast<std::size_t>(y * seen.Width + x)];
                ASSERT_NEAR(Part(pixel, 16), expected.X, 1.5) << degrees << " degrees, " << x << ", " << y;
                ASSERT_NEAR(Part(pixel, 8), expected.Y, 1.5) << degrees << " degrees, " << x << ", " << y;
            }
        }
    }
}

TEST_F(SoftwareRendererTest, ShapesThatShareAnEdgeLeaveNoGapAndDontOverlap) {
    // Half opaque white tells how often a pixel was painted: once over black gives 0x80, never
    // leaves 0, and twice gives about 0xC0.
    const Color half{255, 255, 255, 128};
    // Lies between the pixels, so that the edges cross them unevenly.
    const Vec2 middle{321.3f, 237.9f};
    std::vector<Painter::Corner> fan;
    for (int i = 0; i < 32; i++) {
        const auto rim = [&](int at) {
            // The remainder makes the last triangle end at exactly the point where the first
            // began. An angle of a full turn would give slightly different floats, and the two
            // wouldn't share an edge.
            const float angle = static_cast<float>(at % 32) * 3.14159265f / 16;
            return middle + Vec2{std::cos(angle), std::sin(angle)} * 200;
        };
        for (const Vec2 corner : {middle, rim(i), rim(i + 1)}) fan.push_back({corner, {}, half});
    }
    const PicturePage seen = Picture([&] { Painter.DrawTriangles(Painter::White, {}, fan); });
    for (int y = 0; y < seen.Height; y++) {
        for (int x = 0; x < seen.Width; x++) {
            // The rim is made of straight sides that come as near as 200 * cos(pi / 32), about
            // 199, to the middle. Within 190 each pixel lies well inside the fan.
            if ((Vec2{static_cast<float>(x), static_cast<float>(y)} - middle).Length() > 190) continue;
            ASSERT_EQ(seen.Pixels[static_cast<std::size_t>(y * seen.Width + x)], 0xFF808080) << x << ", " << y;
        }
    }
}

TEST_F(SoftwareRendererTest, ColoursPassEvenlyIntoEachOtherAndOpacityCounts) {
    // The same colour twice, so that just the opacity changes between the corners.
    const Color clear{200, 100, 50, 0}, solid{200, 100, 50, 255};
    const PicturePage seen = Picture([&] {
        Painter.PushOpacity(0.5f);
        // Two triangles make a rectangle of 600 by 400. Row 200, which is read below, crosses
        // their shared diagonal at x = 300, so both of them are looked at.
        Painter.DrawTriangles(Painter::White, {},
                              std::array<Painter::Corner, 6>{{{{0, 0}, {}, clear},
                                                              {{600, 0}, {}, solid},
                                                              {{600, 400}, {}, solid},
                                                              {{0, 0}, {}, clear},
                                                              {{600, 400}, {}, solid},
                                                              {{0, 400}, {}, clear}}});
        Painter.PopOpacity();
    });
    for (const int x : {0, 150, 300, 599}) {
        const std::uint32_t pixel = seen.Pixels[static_cast<std::size_t>(200 * seen.Width + x)];
        // Opacity rises from 0 to 1 over 600 pixels and is halved by PushOpacity(). At x = 300 a
        // red of 200 becomes 200 * 300 / 600 / 2 = 50 over black.
        EXPECT_NEAR(Part(pixel, 16), 200 * x / 600 / 2, 2);
        EXPECT_NEAR(Part(pixel, 0), 50 * x / 600 / 2, 2);
    }
}

// The pixels that went the same way are taken along, and must be those that would have been drawn there.
TEST_F(SoftwareRendererTest, AWorldThatIsDraggedLooksAsIfDrawnAnew) {
    // A fixed seed, so that a failure comes again in the same step.
    std::mt19937 random(5);
    const auto number = [&](int from, int to) { return std::uniform_int_distribution(from, to)(random); };
    const auto texture = [&](int width, int height, std::uint32_t solid) {
        // About one pixel in 101 is a hole and the others are a quarter opaque, unless the bits in
        // "solid" make the whole picture opaque, as they do for the ground.
        PicturePage page{width, height, {}};
        for (int i = 0; i < width * height; i++)
            page.Pixels.push_back((number(0, 100) ? 0x40102030u : 0u) | solid | static_cast<std::uint32_t>(i % 16));
        return Painter.CreateTexture(std::move(page));
    };
    const TextureId ground = texture(1200, 900, 0xFF000000), house = texture(90, 70, 0);
    struct Thing {
        Vec2 Place;
        float Scale;
    };
    std::vector<Thing> things;
    // Every third one is drawn at 1.37 times its size, so its pixels don't match the picture's one
    // to one.
    for (int i = 0; i < 60; i++)
        things.push_back({{static_cast<float>(number(0, 1100)), static_cast<float>(number(0, 800))}, i % 3 ? 1 : 1.37f});
    Vec2 corner{-200, -200};
    float running = 0;
    const auto draw = [&] {
        Painter.DrawTexture(ground, {0, 0, 1200, 900}, {}, {corner.X, corner.Y, 1200, 900});
        for (const Thing& thing : things)
            Painter.DrawTexture(house, {0, 0, 90, 70}, {thing.Scale, 0, 0, thing.Scale, corner.X + thing.Place.X, corner.Y + thing.Place.Y},
                                {0, 0, 90, 70});
        // What stays where it is, what is cut, and what goes its own way.
        Painter.DrawTexture(house, {0, 0, 90, 70}, {}, {20, 20, 90, 70});
        // The window moves with the world while the picture in it also slides left by "running",
        // so the two go different ways.
        Painter.PushClip({corner.X + 300, corner.Y + 250, 100, 40});
        Painter.DrawTexture(house, {0, 0, 90, 70}, {}, {corner.X + 300 - running, corner.Y + 240, 90, 70});
        Painter.PopClip();
    };
    for (int step = 0; step < 60; step++) {
        const PicturePage seen = Picture(draw);
        // The first picture may reuse the frame before it. The one after Forget() stands for a
        // picture drawn anew, and is in turn what the next step can build on.
        Renderer.Forget();
        ASSERT_EQ(seen.Pixels, Picture(draw).Pixels) << "in step " << step;
        running += static_cast<float>(number(0, 2));
        // Moves by whole pixels, at most 40 at a time. The limits are 640 - 1200 = -560 and 480 -
        // 900 = -420, so the ground covers the screen throughout.
        const auto go = [&](float place, int least) {
            return std::clamp(place + static_cast<float>(number(-40, 40)), static_cast<float>(least), 0.0f);
        };
        // In every fourth step the world goes sideways only.
        corner = {go(corner.X, -560), step % 4 ? go(corner.Y, -420) : corner.Y};
    }
}

// A picture with a hole, through which the background is seen, goes its way while that changes.
// What lies below an opaque picture isn't filled, so it has to be there again when that leaves.
// Its pixels are kept after some frames, and must be those that would be mixed anew.
TEST_F(SoftwareRendererTest, WhatStandsStillAboveWhatMovesLooksAsIfDrawnAnew) {
    constexpr int side = 200;
    PicturePage page{side, side, {}};
    // Every seventh pixel is a hole. The others have the same value in all four bytes, from 0 to
    // 0xC0, so none is opaque and what lies below always counts.
    for (std::uint32_t i = 0; i < side * side; i++) page.Pixels.push_back(i % 7 ? (i % 5 * 0x30) * 0x01010101 : 0);
    // A cut, a turned and a tinted one, and colours that pass into each other.
    const auto draw = [](Engine::Painter& painter, TextureId texture, int frame) {
        // The opacity changes with each frame and starts over after ten. Its largest value is 180
        // + 50 = 230, which fits into the byte.
        const auto light = [frame](int more) { return Color{255, 200, 90, static_cast<std::uint8_t>(frame * 20 % 200 + more)}; };
        // This triangle reaches beyond the screen on all sides, so what lies under the still
        // pictures changes everywhere.
        painter.DrawTriangles(
            Painter::White, {},
            std::array<Painter::Corner, 3>{{{{-700, 0}, {}, light(0)}, {{1300, 0}, {}, light(50)}, {{300, 2000}, {}, light(20)}}});
        painter.PushClip({0, 0, 250, 170});
        painter.DrawTexture(texture, {0, 0, side, side}, {1.3f, 0, 0, 1.3f, 10.4f, 20.7f}, {0, 0, side, side});
        painter.PopClip();
        painter.DrawTexture(texture, {0, 0, side, side}, Affine{1, 0, 0, 1, 400, 30} * Affine::Turned(20), {0, 0, side, side},
                            {200, 90, 255, 180});
        const Color clear{90, 90, 255, 0}, solid{90, 200, 255, 255};
        painter.DrawTriangles(Painter::White, {},
                              std::array<Painter::Corner, 3>{{{{20, 250}, {}, clear}, {{400, 470}, {}, solid}, {{100, 460}, {}, clear}}});
    };
    const TextureId texture = Painter.CreateTexture(page);
    for (int frame = 0; frame < 60; frame++) {
        const PicturePage seen = Picture([&] { draw(Painter, texture, frame); });
        // A renderer made for this one frame has no earlier ones to build on, while the fixture's
        // has drawn all of them. The texture is created again because an id belongs to the painter
        // that gave it.
        SoftwareRenderer fresh{640, 480};
        Engine::Painter painter{fresh};
        const TextureId again = painter.CreateTexture(page);
        painter.Begin(1, Night);
        draw(painter, again, frame);
        ASSERT_EQ(seen.Pixels, fresh.Read().Pixels) << frame;
    }
}

TEST_F(SoftwareRendererTest, WhatIsHiddenComesBack) {
    // Opaque white, so that the tint alone decides the wall's colour.
    const TextureId wall = Painter.CreateTexture({2, 2, {~0u, ~0u, ~0u, ~0u}});
    const auto draw = [&](float below, float left) {
        return Picture([&] {
                   Painter.DrawTexture(Painter::White, {0, 0, 1, 1}, {}, {below, 50, 90, 90}, {200, 0, 0});
                   Painter.DrawTexture(wall, {0, 0, 2, 2}, {}, {left, 0, 640, 480}, {0, 100, 0});
                   Painter.DrawTexture(Painter::White, {0, 0, 1, 1}, {}, {300, 100, 30, 30}, {0, 0, 255, 128});
               })
            .Pixels;
    };
    // The red square first moves while the wall hides it, then the wall steps aside, stops on half
    // a pixel, comes back, and at last leaves the screen.
    for (const auto& [below, left] : {std::pair(10.f, 0.f), {40.f, 0.f}, {40.f, 60.f}, {70.f, 60.5f}, {70.f, 0.f}, {70.f, 700.f}}) {
        const auto pixels = draw(below, left);
        Renderer.Forget();
        EXPECT_EQ(pixels, draw(below, left)) << below << ", " << left;
        const auto seen = [&](int x) { return pixels[std::size_t(60 * 640 + x)]; };
        // In row 60 the square covers x = 75 in each case, since it starts at 10, 40 or 70 and is
        // 90 wide. So red shows there if the wall starts further right, and green if not.
        EXPECT_EQ(seen(75), left > 75 ? 0xFFC80000 : 0xFF006400) << below << ", " << left;
        EXPECT_EQ(seen(639), left > 639 ? 0xFF000000 : 0xFF006400) << below << ", " << left;
    }
}

TEST_F(SoftwareRendererTest, ABackgroundThatChangesIsSeenAroundWhatIsDragged) {
    PicturePage page{640, 480, {}};
    page.Pixels.resize(640 * 480, 0xFF336699);
    // A hole of 200 by 200 pixels that starts at 100, 100.
    for (int y = 100; y < 300; y++) std::fill_n(&page.Pixels[static_cast<std::size_t>(y * 640 + 100)], 200, 0u);
    const TextureId texture = Painter.CreateTexture(std::move(page));
    // Has its own Begin() because Picture() always takes Night as the background.
    const auto show = [&](Color background, float left) {
        Painter.Begin(1, background);
        Painter.DrawTexture(texture, {0, 0, 640, 480}, {}, {left, 0, 640, 480});
        return Renderer.Read();
    };
    show(Night, 0);
    // After the move by 32 the hole spans x = 132 to 331, so 232 lies in it both before and after.
    // A pixel merely taken along would still be black there.
    EXPECT_EQ(show({200, 0, 0}, 32).Pixels[200 * 640 + 232], 0xFFC80000);
}

// On so few tiles there may be none whose pixels can be taken along.
TEST(SmallSoftwareRendererTest, SomethingMayGoFurtherThanTheScreenIsWide) {
    SoftwareRenderer renderer(64, 32);
    Painter painter(renderer);
    PicturePage page{400, 32, {}};
    // Each column has its own number as its colour, so the first pixel tells how far the picture
    // has gone.
    for (std::uint32_t i = 0; i < 400 * 32; i++) page.Pixels.push_back(0xFF000000 + i % 400);
    const TextureId texture = painter.CreateTexture(std::move(page));
    // The step of 200 is more than three times the width of 64, so nothing of the first frame is
    // left on the screen. The first pixel must then be that of column 200.
    for (const std::uint32_t way : {0, 200}) {
        painter.Begin(1, Night);
        painter.DrawTexture(texture, {0, 0, 400, 32}, {}, {-static_cast<float>(way), 0, 400, 32});
        EXPECT_EQ(renderer.Read().Pixels.front(), 0xFF000000 + way);
    }
}
