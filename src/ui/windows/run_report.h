// The paper that tells of a run when it ends, in defeat or behind a fallen boss. It slides in, unrolls and fills line by
// line; a tap hurries it.
#pragma once
#include "engine/base/list.h"
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "engine/widgets/text.h"

class RunReport : public Component {
public:
    Routine Open(bool cleared);            // ends when all is written
    Routine Close();
    void Skip();
    bool IsOpen() const { return isOpen; }

private:
    void Write(int line);
    std::string TextOf(int line) const;
    void ShowRelics();
    void Finish();
    Routine Hurry();

    Ref<Object> reportObject, body, alterListParent;
    Ref<Rect> paper;
    Ref<Image> sign;                       // a skull or a cup
    List<Ref<Text>> lines;
    Ref<Button> leaveButton;
    Ref<Text> leaveText;
    bool isOpen = false, cleared_ = false;

    FIELDS(reportObject, body, alterListParent, paper, sign, lines, leaveButton, leaveText)
    CALLS(RunReport, Skip)
};
