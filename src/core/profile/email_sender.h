// Opens a mail to those who look after the game, which already tells the version and the device. Without an address there
// is no button.
#pragma once
#include "engine/objects/component.h"

class EmailSender : public Component {
public:
    void SendBugReport();
    std::string BugReport() const;  // the mail as an address to open
    static std::string EscapeURL(std::string_view text);

protected:
    void Enable() override;

private:
    std::string supportAddress = "support@example.com";

    FIELDS(supportAddress)
    CALLS(EmailSender, SendBugReport)
};
