// The message box of a scene: a text, somebody small who reacts to it, and no button, one, or two. The game goes on behind it,
// unless its caller stops the time.
#pragma once
#include "core/popup.h"
#include "core/singleton.h"
#include "engine/base/callbacks.h"
#include "engine/base/list.h"

class Text;

class Alram : public Singleton<Alram, Singletons::alram> {
public:
    // With 0 buttons it stays until Close; with 1 or 2 the action runs once the player has confirmed.
    //     alram->Open(this, &UIManager::CloudSave, text, 2);
    void Open(const std::string& text, int needButtonNumber = 1);
    template <class C, class F>
    void Open(C* owner, F action, const std::string& text, int needButtonNumber = 1) {
        Open(text, needButtonNumber);
        _eventList.Add(owner, action);
    }
    void StopTime() { _window->StopsTime(true); }  // until it closes
    bool IsOpend() const { return _window->object().IsOn(); }

    void Close();
    void Confirm();
    void Cancel();
    void Back();  // the back key; what has no button doesn't heed it

private:
    Callbacks<> _eventList;
    Ref<Popup> _window;
    Ref<Object> _oneButton, _twoButton;
    Ref<Text> _text;
    List<Ref<Object>> npcAnimation;  // of whom one is shown

    FIELDS(_window, _text, _oneButton, _twoButton, npcAnimation)
    CALLS(Alram, Close, Confirm, Cancel, Back)
};
