#include "core/alram.h"

#include "engine/base/random.h"
#include "engine/widgets/pointing.h"
#include "engine/widgets/text.h"

COMPONENT(Alram)

void Alram::Open(const std::string& text, int needButtonNumber) {
    _eventList.Clear();
    for (auto& npc : npcAnimation) npc->SwitchOff();
    if (!npcAnimation.empty()) Random::Pick(npcAnimation)->SwitchOn();
    _text->text = text;
    _window->object().SwitchOn();
    Pointing::Appears(_window->object());
    _oneButton->Switch(needButtonNumber == 1);
    _twoButton->Switch(needButtonNumber > 1);
}

void Alram::Close() {
    for (auto& npc : npcAnimation) npc->SwitchOff();
    _window->object().SwitchOff();
    _window->StopsTime(false);
}

// It closes first, so that the action may open the next message.
void Alram::Confirm() {
    auto confirmed = std::exchange(_eventList, {});
    Close();
    confirmed();
}

void Alram::Back() {
    if (_oneButton->IsOn()) return Confirm();
    if (_twoButton->IsOn()) Cancel();
}

void Alram::Cancel() {
    _eventList.Clear();
    Close();
}
