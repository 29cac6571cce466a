/*
 * Shows its sign on a click and sets a timer that hides it; it copies nothing itself.
 */
#include "game/ui/widgets/CopiedSign.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"

namespace game {

REGISTER_COMPONENT(CopiedSign);

void CopiedSign::Created() {
	Get<engine::Button>()->OnClick.Add(this, [this] {
		sign->SetActive(true);
		Later(seconds, [this] { sign->SetActive(false); });
	});
}

}  // namespace game
