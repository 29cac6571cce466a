/*
 * Keeps at most one current Outing while players gather and passes on what its session reports.
 * StartGame spawns it and listens before starting, while LeaveRoom lets go of it. A callback from
 * an outing that is no longer current changes nothing here.
 */
#include "game/online/FusionBootStrap.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "game/online/Outing.h"

namespace game {

REGISTER_COMPONENT(FusionBootStrap);

engine::Task<> FusionBootStrap::StartGame(const engine::Template& outing, engine::GameMode mode,
										  engine::SessionRoom room) {
	if (_networkRunner) co_return;
	const engine::Ref<Outing> way = &outing.Spawn<Outing>();
	_networkRunner = way;
	engine::Session& session = way->Runner();
	session.PlayerJoined.Add(this, [this] { OnPlayerNumberChanged(); });
	session.PlayerLeft.Add(this, [this] {
		Later(0, [this] {  // once they are gone
			if (_networkRunner) OnPlayerNumberChanged();
		});
	});
	// The reference is cleared before OnSessionEnded, so a listener may call StartGame again at
	// once.
	session.Ended.Add(this, [this, way] {
		if (_networkRunner != way) return;
		_networkRunner = nullptr;
		OnSessionEnded();
	});
	const auto start = session.Start(mode, std::move(room));
	const engine::ShutdownReason reason = co_await start;
	if (reason == engine::ShutdownReason::Ok && way == _networkRunner) co_return;
	if (way) way->Owner().Destroy();
	if (way != _networkRunner) co_return;
	_networkRunner = nullptr;
	engine::Log::Info("Shutdown reason {}", engine::EnumName(reason));
	OnStartGameFailed(reason);
}

void FusionBootStrap::LeaveRoom() {
	// Let go first, so that an end which Leave brings about isn't reported as OnSessionEnded.
	const auto outing = std::exchange(_networkRunner, nullptr);
	if (!outing || outing->HasBegun()) return;
	outing->Leave();
	if (outing) outing->Owner().Destroy();
}

}  // namespace game
