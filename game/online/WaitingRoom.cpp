/*
 * Leads players from an entrance through connecting to a list of who is there, and back to the
 * entrance when a session ends or fails to start. Derived screens draw these states; the
 * bootstrap's events and Enter and Leave choose between them.
 */
#include "game/online/WaitingRoom.h"

#include "engine/scene/Object.h"
#include "game/online/Outing.h"
#include "game/online/SessionNews.h"

namespace game {

void WaitingRoom::Created() {
	starter_ = &Owner().GetOrAdd<FusionBootStrap>();
	starter_->OnPlayerNumberChanged.Add(this, [this] { ShowPlayers(); });
	starter_->OnSessionEnded.Add(this, [this] { ShowEntrance(); });
	starter_->OnStartGameFailed.Add(this, [this](engine::ShutdownReason reason) {
		ShowEntrance();
		TellWhy(reason);
	});
}

void WaitingRoom::Open() {
	Owner().SetActive(true);
	ShowEntrance();
}

void WaitingRoom::Close() {
	Owner().SetActive(false);
}

void WaitingRoom::Enter(const engine::Template& outing, engine::GameMode mode, engine::SessionRoom room) {
	// A second press does nothing while there is already a runner.
	if (starter_->NetworkRunner()) return;
	ShowConnecting();
	starter_->StartGame(outing, mode, std::move(room));
}

void WaitingRoom::Leave() {
	// Must be read before LeaveRoom, which may take the runner away.
	const bool waited = starter_->NetworkRunner() && !starter_->NetworkRunner()->HasBegun();
	starter_->LeaveRoom();
	if (waited) ShowEntrance();
}

}  // namespace game
