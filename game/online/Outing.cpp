/*
 * Carries a session's object from its waiting room to another scene and back to the city, by
 * listening to the session's events. Begin only asks for the scene; begun_ turns true when the
 * first scene begins, so a session that ends earlier loads no city.
 */
#include "game/online/Outing.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/core/LoadingManager.h"
#include "game/online/ConnectionManager.h"
#include "game/online/SessionNews.h"
#include "game/player/CityPlayer.h"
#include "game/player/controls/Controls.h"

namespace game {

REGISTER_COMPONENT(Outing);

void Outing::Created() {
	Owner().KeepAcrossScenes();
	runner_ = &Owner().GetOrAdd<engine::Session>();
	runner_->SceneBegins.Add(this, [this] {
		// Scenes that begin later in the same session find begun_ true already, so waking up and
		// leaving the lobby happen once.
		if (std::exchange(begun_, true)) return;
		CityPlayer::WakeUpHere();
		Controls::Current().Sit(Controls::Seat::Away);
		if (ConnectionManager::Instance) ConnectionManager::Instance->LeaveLobbyForGame();
	});
	runner_->SceneLoaded.Add(this, [this] { Arrived(); });
	runner_->Ended.Add(this, [this](engine::ShutdownReason reason) {
		TellWhy(reason);
		Return();
	});
}

void Outing::Begin(const std::string& scene) {
	// Only the master gets past this, and only until the first scene has begun.
	if (begun_ || !runner_->IsMaster()) return;
	runner_->CloseToNewPlayers();
	runner_->LoadScene(scene, engine::Scenes::Mode::Alone);
}

void Outing::Leave() {
	runner_->Shutdown();
}

void Outing::Return() {
	Owner().Destroy();
	if (begun_) LevelLoading::LoadingManager::Instance().LoadScenes(*city_, LevelLoading::LoadingVisual::Icon);
}

}  // namespace game
