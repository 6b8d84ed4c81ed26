// Saving and loading the profile: what this device holds beside what the archive holds, and the button that puts one over
// the other.
#pragma once
#include "engine/widgets/text.h"

class UserData;

class ArchiveWindow : public Component {
public:
    void OpenCloudSavePopup() { Open(true); }
    void OpenCloudLoadPopup() { Open(false); }
    void Close();
    void Confirm();

private:
    void Open(bool saves);
    // One side: where it lies, what was reached there.
    void ShowSide(Object& side, const char* place, const UserData& data);

    bool saves_ = true;
    Ref<Object> dataPopup, savedSide, newSide;
    Ref<Text> questionText;

    FIELDS(dataPopup, savedSide, newSide, questionText)
    CALLS(ArchiveWindow, OpenCloudSavePopup, OpenCloudLoadPopup, Close, Confirm)
};
