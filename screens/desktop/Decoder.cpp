/*
 * Decodes floppies in a drive and lists all finds in an archive, both ending in a FloppyOverview.
 * Every kind of find is first turned into an ArchivePage, whose empty fields carry its state: no
 * title means not found, no text means not yet readable. Decoder puts a chosen floppy in the
 * drive, waits, marks it as decoded and hands its page to the overview. Archive builds its list
 * anew for each tab, and pressing a line opens its page or a warning.
 */
#include "screens/desktop/Decoder.h"

#include "Core/City/LoreNotes.h"
#include "Core/City/MapActivitiesData.h"
#include "Core/City/MapActivitiesManager.h"
#include "Core/Computer/ComputerExtensions.h"
#include "Core/Session/UserService.h"
#include "Core/Story/EncryptedStoryManager.h"
#include "Core/User/User.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/city/NewsText.h"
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

// As far as the player has come with it.
ArchivePage PageOf(const Core::Story::Floppy& floppy) {
    const std::string id(floppy.Id);
    const auto& story = *User::Instance->EncryptedStory;
    // Three stages: an empty page for a floppy that isn't the player's, picture and title for one
    // still encrypted, and the text once it is decoded. Archive::AddLine tells them apart by these
    // fields alone, so no text may be filled in before the check below.
    if (!story.Contains(id)) return {};
    ArchivePage page{.Picture = "floppies-" + id, .Title = Translate(id, "_header")};
    if (!story.IsDecoded(id)) return page;
    page.Text = Translate(id, "_description");
    if (floppy.HasFurtherPage) page.FurtherText = Translate(id, "_further");
    return page;
}

// The picture of the place in the city where the note was found.
std::string PictureOf(LoreNotes note) {
    static const std::map<LoreNotes, const char*> houses{{LoreNotes::School, "school"},
                                                         {LoreNotes::SchoolGrafity, "drawing"},
                                                         {LoreNotes::MadGrill, "grill"},
                                                         {LoreNotes::ZigZag, "zigzag"},
                                                         {LoreNotes::MewAndBrew, "brew"},
                                                         {LoreNotes::RamenRestaurant, "ramen"},
                                                         {LoreNotes::BurritoGong, "gong"},
                                                         {LoreNotes::GlitchWood, "glitch"},
                                                         {LoreNotes::MadAndResidence, "residence"},
                                                         {LoreNotes::GlitchWoodTraditions, "stall-1"},
                                                         {LoreNotes::QuelvardStatue, "statue"},
                                                         {LoreNotes::LostInAgesAntenna, "mast"},
                                                         {LoreNotes::Wardobe, "wardrobe"},
                                                         {LoreNotes::Purrtagram, "billboard"},
                                                         {LoreNotes::LLamaCafe, "llama"},
                                                         {LoreNotes::GasStation, "station"},
                                                         {LoreNotes::Motel, "motel"}};
    // A note without an entry makes at() throw, so every place that can be visited needs one in
    // the table above.
    return "town-" + std::string(houses.at(note));
}

ArchivePage PageOf(LoreNotes note) {
    if (!User::Instance->MapActivitiesData->VisitedPlaces.Contains(NameOf(note))) return {};
    const std::string key = Core::City::TranslationKeyOf(note);
    return {.Picture = PictureOf(note),
            .Title = QuelvoLocalization::Translate(key + "_header"),
            .Text = QuelvoLocalization::Translate(key + "_text")};
}

// Numbers run from 1 to Papers. The date is worked out from the clock when the page is built; it
// isn't kept with the paper.
ArchivePage PageOfPaper(int number) {
    if (!User::Instance->MapActivitiesData->BoughtNews.Contains(Core::City::MapActivitiesManager::NewsIdOf(number))) return {};
    return {.Picture = "news-folded",
            .Title = NewsText("header", number),
            .Text = NewsText("description", number),
            .Date = DateOfNews(Clock::UtcNow().ToLocal())};
}

}

void FloppyOverview::OnStart() {
    closeBtn->OnClick.Add(this, [this] { Object()->SetActive(false); });
    OnPress(readBtn, this, [this] { Turn(!_isTurned); });
}

// Scrolls back to the start, so that one side doesn't open at the spot where the other was left.
void FloppyOverview::Turn(bool isTurned) {
    _isTurned = isTurned;
    description->SetText(isTurned ? _furtherText : _text);
    _reading->SetOffset({});
}

void FloppyOverview::Set(const ArchivePage& page) {
    _text = page.Text;
    _furtherText = page.FurtherText;
    icon->SetSprite(page.Picture);
    header->SetText(page.Title);
    dateText->SetText(page.Date);
    // Comes after both texts are stored, because Turn reads them. It also brings a page to its
    // front if the last one was closed on its back.
    Turn(false);
    readBtn->Object()->SetActive(!page.FurtherText.empty());
    Object()->SetActive(true);
}

void Decoder::OnOpen() {
    pcPowerText->SetText(Core::ComputerSystem::ComputerExtensions::GetTotalScore(*MonitorController::Instance->Session()->Computer()).Text);
    // The power is measured at each press, against the computer as it is then, not against the
    // figure shown on opening. An empty drive would end in the warning too, but SetDrive hides the
    // key in that case.
    OnPress(actionBtn, this, [this] {
        if (_floppy && _floppy->HasEnoughPower(*MonitorController::Instance->Session()->Computer()))
            StartRoutine(Decode());
        else
            OSWorkspace::Instance->ShowOsWarning("OS_PROGRAMS/not_enought_prower_header", "OS_PROGRAMS/not_enought_prower_description",
                                                 "PR-01A", true);
    });
    // Begins with an empty drive, which also builds the list of floppies.
    SetDrive(nullptr);
}

// Builds the list from scratch, with the floppies that the player has but hasn't decoded. The
// buttons and _floppy keep addresses of elements of Floppy::All(), so that collection has to
// outlive them; the ring, too, finds the chosen one by its address.
void Decoder::ShowDrives() {
    _drives->DestroyChildren();
    const auto& story = *User::Instance->EncryptedStory;
    for (const Floppy& floppy : Floppy::All()) {
        const std::string id(floppy.Id);
        if (!story.Contains(id) || story.IsDecoded(id)) continue;
        GameObject* drive = Layout::Create("parts/DriveBtn", _drives.Get());
        drive->Name = id;
        Child<Image>(*drive, "Disk").SetSprite("floppies-" + id);
        Child(*drive, "Ring").SetActive(&floppy == _floppy);
        OnPress(drive->GetComponent<Button>(), this, [this, &floppy] {
            // Decode reads _floppy only after its wait, so another choice in the meantime would
            // decode the wrong one.
            if (!_isDecoding) SetDrive(&floppy);
        });
    }
    // With nothing to decode the first hint shows; with floppies listed but none in the drive, the
    // second. They exclude each other.
    dontHaveFloppy->SetActive(_drives->Children().empty());
    _chooseFloppy->SetActive(!_floppy && !_drives->Children().empty());
}

// Null empties the drive: a plain floppy as picture, a question mark for the power and no key. The
// list is built again at the end so that the ring moves to the new choice.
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
    // With the key hidden, a second decoding can't be started during the wait.
    actionBtn->Object()->SetActive(false);
    progress->SetActive(true);
    co_await Seconds(DecodingSeconds);
    _isDecoding = false;
    const Floppy& floppy = *_floppy;
    // Has to come before PageOf, which leaves out the text of a floppy that isn't marked as
    // decoded.
    Core::UserService::Managers().EncryptedStoryManager->SetFloppyDecrypted(std::string(floppy.Id));
    _overview->Set(PageOf(floppy));
    // Empties the drive only after its last use, and takes the floppy off the list, since it now
    // counts as decoded.
    SetDrive(nullptr);
}

void Archive::OnOpen() {
    for (GameObject* tab : _tabs->Children()) {
        // A tab's place among its siblings is its group: 0 for disks, 1 for landmarks, 2 for news.
        // The order in the layout must therefore follow ArchiveGroup.
        OnPress(tab->GetComponent<Button>(), this, [this, tab] { SetGroup(static_cast<ArchiveGroup>(tab->Index())); });
    }
    SetGroup(ArchiveGroup::Disk);
}

void Archive::SetGroup(ArchiveGroup group) {
    for (GameObject* tab : _tabs->Children())
        tab->GetComponent<Image>()->SetAlpha(tab->Index() == static_cast<std::size_t>(group) ? 1.0f : 0.0f);
    content->DestroyChildren();
    if (group == ArchiveGroup::Disk) {
        for (const auto& floppy : Core::Story::Floppy::All()) AddLine("floppy", PageOf(floppy));
    } else if (group == ArchiveGroup::LandMarks) {
        // Any serves as the end of the count, so real notes have to stand before it in the enum,
        // without gaps.
        for (int i = 0; i < static_cast<int>(LoreNotes::Any); ++i) AddLine("map-marker", PageOf(static_cast<LoreNotes>(i)));
        // There is always one more to look for.
        AddLine("map-marker", {});
    } else {
        for (int i = 1; i <= Papers; ++i) AddLine("newspaper", PageOfPaper(i));
    }
}

// Shows one of three states: not found, with the sign and a fainter line; found but without text,
// with a lock; readable, with a check mark.
void Archive::AddLine(const char* unknownSign, const ArchivePage& page) {
    const bool isFound = !page.Title.empty();
    GameObject* line = Layout::Create("parts/ArchiveElement", content.Get());
    Child<Label>(*line, "Sign").SetText(isFound ? "" : unknownSign);
    Child(*line, "Picture").SetActive(isFound);
    Child<Image>(*line, "Picture").SetSprite(page.Picture);
    Child<Label>(*line, "Title").SetText(isFound ? page.Title : QuelvoLocalization::Translate("OS_PROGRAMS/OS_PROGRAMS/lost_fle"));
    Child<Label>(*line, "Status").SetText(!isFound ? "" : page.Text.empty() ? "lock" : "check-circle");
    line->GetComponent<CanvasGroup>()->SetAlpha(isFound ? 1.0f : 0.7f);
    // The page is captured by copy, because the reference given to AddLine points to a temporary
    // that is gone by the time of the press.
    OnPress(line->GetComponent<Button>(), this, [=, this] {
        if (page.Text.empty())
            OSWorkspace::Instance->ShowOsWarning("OS_PROGRAMS/archive_error_header", "OS_PROGRAMS/archive_error_description", "PR-01B",
                                                 true);
        else
            _overview->Set(page);
    });
}

}
