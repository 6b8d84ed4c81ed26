// The message box of a scene: a text, somebody small who reacts to it, and no button, one, or two.
#pragma once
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
    bool IsOpend() const { return isOpend_; }

    void Close();
    void Confirm();
    void Cancel();
    void Back();                           // the back key; what has no button doesn't heed it

private:
    bool isOpend_ = false;
    Callbacks<> _eventList;
    Ref<Object> _window, _oneButton, _twoButton;
    Ref<Text> _text;
    List<Ref<Object>> npcAnimation;        // of whom one is shown

    FIELDS(_window, _text, _oneButton, _twoButton, npcAnimation)
    CALLS(Alram, Close, Confirm, Cancel)
};
