// For play scripts: `end Clear` ends the run as if it had come to that.
#include "engine/app/play.h"
#include "grid/grid_manager.h"
#include "run/transition_manager.h"

NAMED_ENUM(EndKind, Death, Clear, Story, Abyss, Epilogue, Arcade)

namespace {
void End(PlayWords& words) {
    auto& ends = *Singletons::transitionManager;
    const auto end = words.Next<EndKind>("Death, Clear, Story, Abyss, Epilogue or Arcade");
    if (!words.AtEnd()) Singletons::gridManager->SelectStage(words.Next<int>("the stage in which it ends"));
    switch (end) {
        case EndKind::Death: ends.Run(&TransitionManager::ResultStart); break;
        case EndKind::Clear: ends.Run(&TransitionManager::ClearStart); break;
        case EndKind::Story: ends.Run(&TransitionManager::EndingStart); break;
        case EndKind::Abyss: ends.Run(&TransitionManager::AbyssEndingStart); break;
        case EndKind::Epilogue: ends.Run(&TransitionManager::EpilogueStart); break;
        case EndKind::Arcade: ends.Run(&TransitionManager::ArcadeClear); break;
    }
}
const bool known = Play::Add("end KIND [STAGE]", "of the run: Death, Clear, Story, Abyss, Epilogue or Arcade", &End);
}  // namespace
