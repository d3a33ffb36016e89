#include "engine/draw/Canvas.h"

#include "engine/draw/SoftwareRenderer.h"

#include <fstream>
#include <gtest/gtest.h>

using namespace Engine;

// Every eighth column is white. Were only the nearest pixels mixed, most columns would be passed over, and edges be stairs.
TEST(CanvasTest, WhatIsSeenSmallIsMixedOfAllItsPixels) {
    constexpr int side = 512, seen = 73, step = 8;
    const auto file = std::filesystem::temp_directory_path() / ("canvas-test-" + std::to_string(getpid()) + ".ppm");
    std::ofstream out(file);
    out << "P6 " << side << " " << side << " 255\n";
    for (int i = 0; i < side * side; i++) out << std::string(3, i % step == 0 ? '\xFF' : '\0');
    out.close();
    SoftwareRenderer renderer{seen, seen};
    Painter painter{renderer};
    Canvas canvas{painter, std::filesystem::canonical("/proc/self/exe").parent_path() / "assets"};
    const Picture& stripes = canvas.Find("file://" + file.string());
    std::filesystem::remove(file);
    painter.Begin(1, {});
    canvas.Draw(stripes, {}, {0, 0, seen, seen}, {});
    for (const std::uint32_t pixel : renderer.Read().Pixels) ASSERT_LT(pixel & 0xFF, 100);
}
