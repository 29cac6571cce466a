#include "game/online/Gathering.h"

#include "engine/scene/Object.h"
#include "engine/session/Session.h"
#include "engine/ui/LocalizedText.h"
#include "game/online/hide/SessionManager.h"

namespace game {

namespace {

constexpr float SecondsToBegin = 10;  // for whoever wants to leave, and for a host who has gone for a tea

}  // namespace

bool Gathering::CanBegin(const engine::Session& session) {
	return session.IsMaster() && static_cast<int>(session.Players().size()) >= SessionManager::MinimumPlayerNumber;
}

bool Gathering::MustBegin(const engine::Session& session) {
	return CanBegin(session) && session.SecondsFull() >= SecondsToBegin;
}

void Gathering::Tell(engine::LocalizedText& hint, const engine::Session& session) {
	const float full = session.SecondsFull();
	hint.SetVariable("N", static_cast<int>(std::ceil(std::max(0.f, SecondsToBegin - full))));
	hint.SetKey(full > 0 ? "GameBeginsIn" : session.IsMaster() ? "Running" : "HostBegins");
	hint.Owner().SetActive(full > 0 || !CanBegin(session));
}

}  // namespace game
