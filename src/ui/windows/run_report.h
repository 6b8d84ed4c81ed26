// The paper that tells of a run when it ends: what happened, and what it was worth. It slides in, unrolls and fills line
// by line; a tap hurries it. What it says stands on a page, and each end of a run has its own.
#pragma once
#include "engine/base/list.h"
#include "engine/widgets/button.h"
#include "engine/widgets/image.h"
#include "engine/widgets/layout.h"
#include "engine/widgets/text.h"
#include "loot/inventory_item_type.h"
#include "run/ends/report_page.h"

class RunReport : public Component {
public:
    Routine Open(ReportPage page);  // ends when all is written
    Routine Close();
    void Skip();
    bool IsOpen() const { return isOpen_ && !isAnswered_; }  // only then its buttons act
    // The first accepted press locks the others: whoever leaves or goes back calls it.
    bool Answer() { return IsOpen() && (isAnswered_ = true); }
    void Leave();

private:
    void Fill();
    void ShowPicture();
    void ShowHourglasses(InventoryItemType changed = InventoryItemType::Hourglass);
    float MeasureLines();  // gives each as many rows as it needs, and returns the height of all
    void ShowRelics(float below);
    void Write(int line);
    Routine CountUp();
    void ShowTotal(int total) { totalText->text = page_.score->Text(total); }
    void Stamp();
    void Finish();
    Routine Hurry();

    Ref<Object> reportObject, body, alterListParent, scoreGroup, checkPointGroup;
    Ref<Rect> paper, frame;  // of the picture
    Ref<Image> picture;
    Ref<Text> heading;
    List<Ref<Text>> lines;
    List<Ref<Image>> signs;  // beside the lines
    Ref<Text> totalText, bestText, checkPointItemText;
    Ref<Object> stamp;  // on a new best score
    Ref<Object> buttons, storeButton;
    Ref<Text> leaveText;
    ReportPage page_;
    bool isOpen_ = false, isAnswered_ = false;

    FIELDS(reportObject, body, alterListParent, scoreGroup, checkPointGroup, paper, frame, picture, heading, lines, signs, totalText,
           bestText, checkPointItemText, stamp, buttons, storeButton, leaveText)
    CALLS(RunReport, Skip, Leave)
};
