/*
 * Makes ChangeNameDialog known to the engine as a component.
 */
#include "game/ui/ChangeNameDialog.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/InputField.h"
#include "engine/ui/LocalizedText.h"

namespace game {

REGISTER_COMPONENT(ChangeNameDialog);

}  // namespace game
