// A small map of the cells about a hero: which his blow strikes, and which his skill.
#pragma once
#include "core/by_kind.h"
#include "engine/widgets/image.h"
#include "heroes/player_type.h"

class AttackPattern : public Component {
public:
    void Show(PlayerType hero);

protected:
    void Create() override;

private:
    ByKind<PlayerType, List<std::string>> patterns_;
    List<Ref<Image>> cells_;
};
