/*
 * Brings a page of the inventory into view, fading it in and having its subclass fill it through
 * Init, or takes it away at once.
 */
#include "screens/inventory/BaseCategoryView.h"

#include "engine/motion/Tween.h"

namespace Wirecat {

namespace {

constexpr float FadeSeconds = 0.2f;

}

void BaseCategoryView::Show() {
    Object()->SetActive(true);
    auto* group = GetComponent<CanvasGroup>();
    group->SetAlpha(0);
    // A second Show without a Hide between would otherwise leave two fades running.
    _fade.Kill();
    _fade = Tween::To(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 1, FadeSeconds);
    Init();
}

void BaseCategoryView::Hide() {
    _fade.Kill();
    Object()->SetActive(false);
}

void BaseCategoryView::SetNoItemsPanel(bool isEmpty) const {
    noItemsPanel->SetActive(isEmpty);
    for (const Ref<GameObject>& object : objectsToHide) object->SetActive(!isEmpty);
}

}
