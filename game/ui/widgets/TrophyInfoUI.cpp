#include "game/ui/widgets/TrophyInfoUI.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(TrophyInfoUI);

}  // namespace game
