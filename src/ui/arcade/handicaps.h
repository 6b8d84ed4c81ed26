// The signs of what doesn't count in the arcade. Under the finger each tells what it means.
#pragma once
#include "engine/base/list.h"
#include "engine/widgets/pointer_area.h"

class Handicaps : public Component {
protected:
    void Create() override;

private:
    List<Ref<PointerArea>> signs;

    FIELDS(signs)
};
