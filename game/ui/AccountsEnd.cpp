#include "game/ui/AccountsEnd.h"

#include "engine/base/StoredSettings.h"
#include "engine/scene/Scenes.h"
#include "engine/session/Session.h"
#include "game/account/line/AblyManager.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/services/NotificationManager.h"
#include "game/core/ConstStrings.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/sound/SoundManager.h"

namespace game {

void AccountsEnd::Leave() {
	AblyManager::Dispose();
	PlayFabLogin::Logout();
	if (SoundManager::Instance) SoundManager::Instance->ClearSoundManager();
	GlobalEventSystem::Instance->ClearListener();
	NotificationManager::Init();  // what friends want is still heard by the next account
	engine::StoredSettings::SetInt(ConstStrings::k_accountDelete, 1);
}

void AccountsEnd::ReturnToTitle() {
	Leave();
	// Where a session ends by itself the way leads back to the city.
	for (auto* session : engine::World::Current().FindAll<engine::Session>()) {
		session->Ended.Clear();
		session->Owner().Destroy();
	}
	engine::Scenes::Get().Load("TitleScreen");
}

}  // namespace game
