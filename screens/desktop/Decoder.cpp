#include "screens/desktop/Decoder.h"

#include "Core/City/LoreNotes.h"
#include "Core/City/MapActivitiesData.h"
#include "Core/City/MapActivitiesManager.h"
#include "Core/Computer/ComputerExtensions.h"
#include "Core/Session/UserService.h"
#include "Core/Story/EncryptedStoryManager.h"
#include "Core/User/User.h"
#include "engine/scene/Layout.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OSWorkspace.h"
#include "screens/desktop/OnPress.h"

namespace Wirecat {

using Core::City::LoreNotes;
using Core::UserSystem::User;

namespace {

constexpr float DecodingSeconds = 5;
constexpr int Papers = 31;

std::string Translate(std::string_view floppy, const char* part) {
    return QuelvoLocalization::Translate("FLOPPIES/" + std::string(floppy) + part);
}
std::string FurtherText(const Core::Story::Floppy& floppy) {
    return floppy.HasFurtherPage ? Translate(floppy.Id, "_further") : std::string();
}

}

void FloppyOverview::OnStart() {
    closeBtn->OnClick.Add(this, [this] { Object()->SetActive(false); });
    OnPress(readBtn, this, [this] {
        _isTurned = !_isTurned;
        description->SetText(_isTurned ? _furtherText : _text);
    });
}

void FloppyOverview::Set(const std::string& title, const std::string& text, const std::string& furtherText) {
    _text = text;
    _furtherText = furtherText;
    _isTurned = false;
    header->SetText(title);
    description->SetText(text);
    readBtn->Object()->SetActive(!furtherText.empty());
    Object()->SetActive(true);
}

void Decoder::OnOpen() {
    pcPowerText->SetText(
        Core::ComputerSystem::ComputerExtensions::GetTotalScore(*MonitorController::Instance->Session()->Computer()).Text);
    OnPress(actionBtn, this, [this] {
        if (_floppy && _floppy->HasEnoughPower(*MonitorController::Instance->Session()->Computer()))
            StartRoutine(Decode());
        else
            OSWorkspace::Instance->ShowOsWarning("OS_PROGRAMS/not_enought_prower_header", "OS_PROGRAMS/not_enought_prower_description",
                                                   "PR-01A", true);
    });
    SetDrive(nullptr);
}

void Decoder::ShowDrives() {
    _drives->DestroyChildren();
    const auto& story = *User::Instance->EncryptedStory;
    for (const Floppy& floppy : Floppy::All()) {
        const std::string id(floppy.Id);
        if (!story.Contains(id) || story.IsDecoded(id)) continue;
        GameObject* drive = Layout::Create("parts/DriveBtn", _drives.Get());
        drive->Name = id;
        drive->Find("Disk")->GetComponent<Image>()->SetSprite("floppies-" + id);
        drive->Find("Ring")->SetActive(&floppy == _floppy);
        OnPress(drive->GetComponent<Button>(), this, [this, &floppy] {
            if (!_isDecoding) SetDrive(&floppy);
        });
    }
    dontHaveFloppy->SetActive(_drives->Children().empty());
}

void Decoder::SetDrive(const Floppy* floppy) {
    _floppy = floppy;
    driveIcon->SetSprite(floppy ? "floppies-" + std::string(floppy->Id) : "floppy");
    minPowerText->SetText(floppy ? Format("{0:N0}", floppy->RequiredPcPower) : "?");
    actionBtn->Object()->SetActive(floppy != nullptr);
    progress->SetActive(false);
    ShowDrives();
}

Routine Decoder::Decode() {
    // What is in the drive stays there until it is read.
    _isDecoding = true;
    actionBtn->Object()->SetActive(false);
    progress->SetActive(true);
    co_await Seconds(DecodingSeconds);
    _isDecoding = false;
    const Floppy& floppy = *_floppy;
    Core::UserService::Managers().EncryptedStoryManager->SetFloppyDecrypted(std::string(floppy.Id));
    _overview->Set(Translate(floppy.Id, "_header"), Translate(floppy.Id, "_description"), FurtherText(floppy));
    SetDrive(nullptr);
}

void Archive::OnOpen() {
    for (GameObject* tab : _tabs->Children()) {
        OnPress(tab->GetComponent<Button>(), this, [this, tab] { SetGroup(static_cast<ArchiveGroup>(tab->Index())); });
    }
    SetGroup(ArchiveGroup::Disk);
}

void Archive::SetGroup(ArchiveGroup group) {
    for (GameObject* tab : _tabs->Children())
        tab->GetComponent<Image>()->SetAlpha(tab->Index() == static_cast<std::size_t>(group) ? 1.0f : 0.0f);
    content->DestroyChildren();
    const User& user = *User::Instance;
    if (group == ArchiveGroup::Disk) {
        for (const auto& floppy : Core::Story::Floppy::All()) {
            const std::string id(floppy.Id);
            const bool isRead = user.EncryptedStory->IsDecoded(id);
            AddLine("floppy", user.EncryptedStory->Contains(id) ? Translate(id, "_header") : "",
                    isRead ? Translate(id, "_description") : "", isRead ? FurtherText(floppy) : "");
        }
    } else if (group == ArchiveGroup::LandMarks) {
        for (int i = 0; i < static_cast<int>(LoreNotes::Any); ++i) {
            const auto note = static_cast<LoreNotes>(i);
            const std::string key = Core::City::TranslationKeyOf(note);
            const bool isRead = user.MapActivitiesData->VisitedPlaces.Contains(NameOf(note));
            AddLine("map-marker", isRead ? QuelvoLocalization::Translate(key + "_header") : "",
                    isRead ? QuelvoLocalization::Translate(key + "_text") : "");
        }
    } else {
        for (int i = 1; i <= Papers; ++i) {
            const std::string number = std::to_string(i);
            const bool isRead = user.MapActivitiesData->BoughtNews.Contains(Core::City::MapActivitiesManager::NewsIdOf(i));
            AddLine("newspaper", isRead ? QuelvoLocalization::Translate("NEWS/news_header_" + number) : "",
                    isRead ? QuelvoLocalization::Translate("NEWS/news_description_" + number) : "");
        }
    }
}

void Archive::AddLine(const std::string& icon, const std::string& title, const std::string& text, const std::string& furtherText) {
    GameObject* line = Layout::Create("parts/ArchiveElement", content.Get());
    line->Find("Sign")->GetComponent<Label>()->SetText(icon);
    line->Find("Title")->GetComponent<Label>()->SetText(title.empty() ? QuelvoLocalization::Translate("OS_PROGRAMS/OS_PROGRAMS/lost_fle")
                                                                      : title);
    line->GetComponent<CanvasGroup>()->SetAlpha(text.empty() ? 0.5f : 1.0f);
    OnPress(line->GetComponent<Button>(), this, [=, this] {
        if (text.empty())
            OSWorkspace::Instance->ShowOsWarning("OS_PROGRAMS/archive_error_header", "OS_PROGRAMS/archive_error_description", "PR-01B",
                                                   true);
        else
            _overview->Set(title, text, furtherText);
    });
}

}
