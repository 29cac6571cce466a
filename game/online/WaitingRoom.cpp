#include "game/online/WaitingRoom.h"

#include "engine/base/Log.h"
#include "engine/scene/Object.h"
#include "game/online/Outing.h"
#include "game/online/SessionNews.h"

namespace game {

void WaitingRoom::Open() {
	Owner().SetActive(true);
	ShowEntrance();
}

void WaitingRoom::Close() {
	Owner().SetActive(false);
}

engine::Task<bool> WaitingRoom::Enter(const engine::Template& outing, engine::GameMode mode, engine::SessionRoom room) {
	if (outing_) co_return false;
	const engine::Ref<game::Outing> way = &outing.Spawn<game::Outing>();
	outing_ = way;
	engine::Session& session = way->Runner();
	session.PlayerJoined.Add(this, [this] { ShowPlayers(); });
	session.PlayerLeft.Add(this, [this] {
		Later(0, [this] {  // once they are gone
			if (outing_) ShowPlayers();
		});
	});
	session.Ended.Add(this, [this, way] {
		if (outing_ != way) return;
		outing_ = nullptr;
		ShowEntrance();
	});
	ShowConnecting();
	const auto start = session.Start(mode, std::move(room));
	const engine::ShutdownReason reason = co_await start;
	if (reason == engine::ShutdownReason::Ok && way == outing_) co_return true;
	if (way) way->Owner().Destroy();
	if (way != outing_) co_return false;  // the player has changed their mind
	outing_ = nullptr;
	ShowEntrance();
	engine::Log::Info("Shutdown reason {}", engine::EnumName(reason));
	TellWhy(reason);
	co_return false;
}

void WaitingRoom::Leave() {
	const auto outing = std::exchange(outing_, nullptr);
	if (!outing || outing->HasBegun()) return;
	outing->Leave();
	if (outing) outing->Owner().Destroy();
	ShowEntrance();
}

}  // namespace game
