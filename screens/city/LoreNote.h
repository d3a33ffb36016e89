#pragma once

#include "Core/City/LoreNotes.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "foundation/ui/CBehaviour.h"
#include "foundation/widgets/TextAppearing.h"

namespace Wirecat {

// The story of a place in the city, with a photo. Reading it for the first time pays a gem.
class LoreNote : public CBehaviour {
public:
    // Null while one is open already.
    static LoreNote* Open();
    // The picture is that of the place in the city.
    void Init(Core::City::LoreNotes loreNote, const std::string& picture);

    static void Members(auto& type) {
        type.Field("_text", &LoreNote::_text)
            .Field("_closeBtn", &LoreNote::_closeBtn)
            .Field("_showAllBtn", &LoreNote::_showAllBtn)
            .Field("_icon", &LoreNote::_icon)
            .Field("_header", &LoreNote::_header)
            .Field("_caption", &LoreNote::_caption)
            .Field("_gift", &LoreNote::_gift);
    }

protected:
    void OnStart() override;

private:
    void Close();

    static inline Ref<LoreNote> _instance;

    Ref<TextAppearing> _text;
    Ref<Button> _closeBtn, _showAllBtn;
    Ref<Image> _icon;
    Ref<Label> _header, _caption;
    // Says that the first visit paid.
    Ref<GameObject> _gift;
};

}
