/*
 * Registers the component types of the mail screen with Layout, which creates the parts and panels
 * that carry them. A new component for these layouts needs its own line in the list.
 */
#include "screens/mail/RegisterTypes.h"

#include "engine/scene/Layout.h"
#include "screens/mail/MailBoxController.h"
#include "screens/mail/MailBoxSigns.h"
#include "screens/mail/MessagePreview.h"
#include "screens/mail/QuestionViews.h"
#include "screens/mail/SurveyController.h"

namespace Wirecat {

void RegisterMailTypes() {
    using namespace MailBox;
    Layout::Register<MailBoxService>();
    Layout::Register<MailBoxController>();
    Layout::Register<MailBoxMapNotification>();
    Layout::Register<MailBoxOpenBtn>();
    Layout::Register<MessageContentHandler>();
    Layout::Register<MessagePreview>();
    // The base QuestionView is left out because it is abstract; only the views derived from it can
    // be created.
    Layout::Register<Survey::OptionsQuestionView>();
    Layout::Register<Survey::QuestionLine>();
    Layout::Register<Survey::TextQuestionView>();
    Layout::Register<SurveyController>();
}

}
