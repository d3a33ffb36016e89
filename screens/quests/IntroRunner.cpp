/*
 * Plays the intros of quests from a queue, with one routine at a time. For each quest it opens the
 * comic, waits until that is gone, saves, then does the same with the dialog. A window that fails
 * to open is logged and taken as closed already, so the queue moves on. When both parts are due,
 * an object that holds the main keys back is handed from the comic's part to the dialog's.
 */
#include "screens/quests/IntroRunner.h"

#include "engine/values/Log.h"
#include "engine/values/Text.h"
#include "foundation/services/SceneService.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/hud/MainUIRegistryObject.h"
#include "screens/hud/QuietMoment.h"
#include "screens/quests/ComicsBase.h"
#include "screens/quests/DialogPanel.h"

namespace Wirecat {

namespace {

// The player still sees what the reward has made of their money.
constexpr double BeforeDialog = 0.4;

bool IsAtHome() { return SceneService::GetCurrentScene() == Scene::MainNew && !SceneService::IsChanging() && PrefabsController::Instance; }

// Null, with an error in the log, for one that can't be opened.
template <class Window> Ref<Window> Open(const std::string& key) {
    try {
        return PrefabsService::OpenUI<Window>(key, PrefabType::Local);
    } catch (const Exception& error) {
        Log::Error(error.Message());
        return nullptr;
    }
}

}

// Keeps the main keys away as long as it lives.
class IntroRunner::HiddenMainKeys {
public:
    HiddenMainKeys() : _reason(GameObject::Create("HiddenMainKeys", World::SceneRoot())) { _reason->AddComponent<MainUIRegistryObject>(); }
    HiddenMainKeys(const HiddenMainKeys&) = delete;
    HiddenMainKeys& operator=(const HiddenMainKeys&) = delete;
    ~HiddenMainKeys() {
        // It hangs under the scene's root and may have gone with the scene.
        if (_reason) _reason->Destroy();
    }

private:
    Ref<GameObject> _reason;
};

void IntroRunner::WatchQuestIntro(const QuestPointer& quest) {
    if (!IsOn || !quest || _saver.IsIntroCompleted(*quest)) return;
    _intros.push_back(quest);
    // The quest that plays stays at the front until it is done, so a size of 1 means that no
    // routine runs. A second quest just joins the queue, and the loop in Play reaches it.
    if (_intros.size() == 1) _owner.StartRoutine(Play());
}

Routine IntroRunner::Play() {
    for (; !_intros.empty(); _intros.pop_front()) {
        const QuestPointer quest = _intros.front();
        const bool hasComics = !_saver.IsComicsWatched(*quest), hasDialog = !_saver.IsDialogRead(*quest);
        std::unique_ptr<HiddenMainKeys> hidden;
        if (hasComics) {
            co_await Until(&IsAtHome);
            // Between the two the main keys would come back for a moment.
            if (hasDialog) hidden = std::make_unique<HiddenMainKeys>();
            co_await ShowComics(quest->BeforeComics);
            _saver.SaveIntro(*quest, false);
        }
        // Straight after a comic there is no extra pause; a dialog alone waits 0.4 quiet seconds.
        // Ownership of the hidden keys goes along.
        if (hasDialog) co_await ShowDialog(quest, hasComics ? 0 : BeforeDialog, std::move(hidden));
        _saver.SaveIntro(*quest, true);
    }
}

Routine IntroRunner::ShowComics(std::string key) {
    const Ref<ComicsBase> comics = Open<ComicsBase>(key);
    // The reference turns null once the comic has destroyed itself, after its end animation. A
    // failed Open gives null from the start.
    co_await Until([comics] { return !comics; });
}

Routine IntroRunner::ShowDialog(QuestPointer quest, double pause, std::unique_ptr<HiddenMainKeys> hidden) {
    co_await QuietMoment(pause);
    const Ref<DialogPanel> panel = Open<DialogPanel>("DialogPanel");
    // Asked after the pause, so a quest completed meanwhile counts. Without a .done dialog the
    // plain one is used, and that one must exist, since it is dereferenced below.
    const std::string ending = quest->IsComplete() && _dialogs.GetDialog(*quest, DialogsDb::WhenDone) ? DialogsDb::WhenDone : "";
    if (panel)
        panel->Init(*_dialogs.GetDialog(*quest, ending), quest->DialogName() + ending, Text::Upper(quest->ParentChapter->Identifier));
    // Let go after the panel has opened, or failed to, so that the keys don't show in between.
    hidden.reset();
    co_await Until([panel] { return !panel; });
}

}
