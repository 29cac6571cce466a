/*
 * Signs in a test player and then brings up the store screen. Created subscribes ShowStore before
 * SignIn asks for the login, because the login's event is what leads on to the store.
 */
#include "game/start/InAppStoreDemo.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/account/line/AblyManager.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/profile/PlayerData.h"
#include "game/economy/StoreSystem.h"
#include "game/start/Bootstrap.h"
#include "game/ui/InGameLoadingScreen.h"

namespace game {

REGISTER_COMPONENT(InAppStoreDemo);

void InAppStoreDemo::Created() {
	Bootstrap::Services();
	PlayFabLogin::OnPlayerTestLogin.Add(this, &InAppStoreDemo::ShowStore);
}

void InAppStoreDemo::Started() {
	LoadingScreen->Init();
	Run(SignIn());
}

engine::Routine InAppStoreDemo::SignIn() {
	co_await engine::Seconds(2);
	PlayFabLogin::LoginTest({}, true);
}

void InAppStoreDemo::ShowStore() {
	// The event alone is no proof of a sign-in: without a player, neither the line nor the store's
	// data is set up.
	if (!PlayFabLogin::LoggedInPlayer) return engine::Log::Info("Nobody is signed in yet");
	AblyManager::Init();  // nobody buys without a line
	StoreSystem::Instance->dataProxy = &PlayerData::Current();
	storeUI->SetActive(true);
	engine::Log::Info("Setup store");
}

}  // namespace game
