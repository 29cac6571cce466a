#include "game/ui/AccountsEnd.h"

#include "engine/base/StoredSettings.h"
#include "engine/scene/Scenes.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/services/NotificationManager.h"
#include "game/core/ConstStrings.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/sound/SoundManager.h"

namespace game {

void AccountsEnd::Leave() {
	PlayFabLogin::Logout();
	if (SoundManager::Instance) SoundManager::Instance->ClearSoundManager();
	GlobalEventSystem::Instance->ClearListener();
	NotificationManager::Init();  // what friends want is still heard by the next account
	engine::StoredSettings::SetInt(ConstStrings::k_accountDelete, 1);
}

void AccountsEnd::ReturnToTitle() {
	Leave();
	engine::Scenes::Get().Load("TitleScreen");
}

}  // namespace game
