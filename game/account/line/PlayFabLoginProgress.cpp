/*
 * Labels the wait for sign-in with the localization key for authenticating, looked up at each
 * call.
 */
#include "game/account/line/PlayFabLoginProgress.h"

#include "engine/ui/LocalizedText.h"
#include "game/core/LocalizationKeys.h"

namespace game {

void PlayFabLoginProgress::PrepareMessege(engine::LocalizedText& text) {
	text.SetKey(LocalizationKeys::Instance().Authenticating);
}

}  // namespace game
