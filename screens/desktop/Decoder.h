#pragma once

#include "Core/Story/Floppies.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "screens/desktop/BaseApp.h"

namespace Wirecat {

// Something that was found, as the archive keeps it.
struct ArchivePage {
    // The name of its picture.
    std::string Picture;
    std::string Title;
    // Empty while it can't be read.
    std::string Text;
    // What stands on the other side, if anything.
    std::string FurtherText;
    // What a newspaper has beside its name.
    std::string Date;
};

// A page to read, over the window of a program. Some have another side.
class FloppyOverview : public Component {
public:
    void Set(const ArchivePage& page);

    static void Members(auto& type) {
        type.Field("header", &FloppyOverview::header)
            .Field("description", &FloppyOverview::description)
            .Field("icon", &FloppyOverview::icon)
            .Field("dateText", &FloppyOverview::dateText)
            .Field("readBtn", &FloppyOverview::readBtn)
            .Field("_reading", &FloppyOverview::_reading)
            .Field("closeBtn", &FloppyOverview::closeBtn);
    }

protected:
    void OnStart() override;

private:
    void Turn(bool isTurned);

    Ref<Label> header, description, dateText;
    Ref<ScrollView> _reading;
    Ref<Image> icon;
    Ref<Button> readBtn, closeBtn;
    std::string _text, _furtherText;
    bool _isTurned = false;
};

// Reads floppies that the player has found, if the computer is good enough for them.
class Decoder : public BaseApp {
public:
    static void Members(auto& type) {
        type.Field("pcPowerText", &Decoder::pcPowerText)
            .Field("minPowerText", &Decoder::minPowerText)
            .Field("driveIcon", &Decoder::driveIcon)
            .Field("_drives", &Decoder::_drives)
            .Field("dontHaveFloppy", &Decoder::dontHaveFloppy)
            .Field("_chooseFloppy", &Decoder::_chooseFloppy)
            .Field("actionBtn", &Decoder::actionBtn)
            .Field("progress", &Decoder::progress)
            .Field("_overview", &Decoder::_overview);
    }

protected:
    void OnOpen() override;

private:
    using Floppy = Core::Story::Floppy;

    // Shows the floppies that nobody has read yet.
    void ShowDrives();
    void SetDrive(const Floppy* floppy);
    Routine Decode();

    Ref<Label> pcPowerText, minPowerText;
    Ref<Image> driveIcon;
    Ref<GameObject> _drives, dontHaveFloppy, _chooseFloppy, progress;
    Ref<Button> actionBtn;
    Ref<FloppyOverview> _overview;
    const Floppy* _floppy = nullptr;
    bool _isDecoding = false;
};

// Keeps all that was found: floppies, stories of places, newspapers.
class Archive : public BaseApp {
public:
    static void Members(auto& type) {
        type.Field("_tabs", &Archive::_tabs).Field("content", &Archive::content).Field("_overview", &Archive::_overview);
    }

protected:
    void OnOpen() override;

private:
    enum class ArchiveGroup { Disk, LandMarks, News };

    void SetGroup(ArchiveGroup group);
    // A page without a title hasn't been found yet: the sign is shown instead.
    void AddLine(const char* unknownSign, const ArchivePage& page);

    Ref<GameObject> _tabs, content;
    Ref<FloppyOverview> _overview;
};

}
