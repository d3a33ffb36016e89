#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// The screen on which an ad is shown: a short film of a shop that there isn't. Its key counts the seconds and works at nought; who
// leaves earlier hasn't seen it.
class AdFilm : public CBehaviour {
public:
    // Once, however it ends; says whether it was seen to its end.
    Event<bool> OnClosed;

    static void Members(auto& type) {
        type.Field("seconds", &AdFilm::_seconds)
            .Field("_back", &AdFilm::_back)
            .Field("_backText", &AdFilm::_backText)
            .Field("_clock", &AdFilm::_clock)
            .Field("_leaveBtn", &AdFilm::_leaveBtn)
            .Field("_picture", &AdFilm::_picture)
            .Field("_texts", &AdFilm::_texts);
    }

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    void ShowNext() const;
    Routine Count();
    void Close();
    void Tell();

    int _seconds = 8;
    Ref<Button> _back, _leaveBtn;
    Ref<Label> _backText;
    Ref<GameObject> _clock;
    Ref<Image> _picture;
    // The shop, what it promises, what else there is to say, where it is and when it is open.
    std::vector<Ref<Label>> _texts;
    bool _isFinished = false;
    bool _isTold = false;
};

}
