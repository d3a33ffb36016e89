#pragma once

#include "screens/building/visuals/VisualPCBuilder.h"

namespace Wirecat {

// A picture of an open computer on any window, in the largest square that its rectangle has room for. Its parts are drawn straight
// onto the window, so it takes no pixels of its own.
class PCVisualsRenderer : public Graphic {
public:
    PCVisualsRenderer() { BlocksPointer = false; }

    VisualPCBuilder* Builder() const { return _builder.Get(); }
    // Shows it as it is now. What is shown already stays.
    void RenderComputer(std::shared_ptr<const Core::ComputerSystem::Computer> computer);

    static void Members(auto& type) { Graphic::Members(type); }

protected:
    void OnCreate() override;
    void OnDraw(Painter& painter) override;

private:
    // Brings the computer to the size of the rectangle.
    void Fit() const;

    Ref<VisualPCBuilder> _builder;
};

}
