#include "foundation/widgets/HorizontalInfiniteScroll.h"

namespace Wirecat {

void HorizontalInfiniteScroll::OnLateUpdate() {
    auto* view = GetComponent<ScrollView>();
    const auto items = view->Content()->Children();
    if (items.size() < 2) return;
    const float step = items[1]->Transform.LocalRect().X - items[0]->Transform.LocalRect().X;
    const float place = view->Offset().X, range = view->Range().X;
    // An item more than fits: else it would be missing where it came from.
    if (step <= 0 || range <= step) return;
    if (place <= 0) {
        items.back()->SetIndex(0);
        view->Shift({step, 0});
    } else if (place >= range) {
        items.front()->SetIndex(items.size() - 1);
        view->Shift({-step, 0});
    }
}

}
