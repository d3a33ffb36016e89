#pragma once

namespace Wirecat::MailBox {

// What mails are made of, for their file.
void RegisterTypes();

}
