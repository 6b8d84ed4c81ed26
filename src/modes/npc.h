// Somebody to talk to, in the lobby or on the way.
#pragma once
#include "engine/draw/world_text.h"
#include "grid/objects/usable.h"
#include "modes/npc_type.h"

class NPC : public Usable {
public:
    NPCType npcType = NPCType::Total;
    void Use(PlayerMove& hero) override;
    void SelectNPC();
    void Connect();                        // shows the name while the hero stands beside
    void DisConnect();

protected:
    void Enable() override;
    void Disable() override;

private:
    Ref<WorldText> nameText;

    FIELDS(npcType, nameText)
};
