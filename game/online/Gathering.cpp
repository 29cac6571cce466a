/*
 * Decides from the session's own timers when a gathering may or must turn into a game, and words
 * the hint that goes with it. Nothing is stored here, so the countdown and the decision rest on
 * the same SecondsLeft.
 */
#include "game/online/Gathering.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Object.h"
#include "engine/session/Session.h"
#include "engine/ui/LocalizedText.h"
#include "game/account/line/BackendClient.h"
#include "game/online/hide/SessionManager.h"

namespace game {

namespace {

constexpr float SecondsToBegin = 10;  // for whoever wants to leave
constexpr float LongestWait = 90;     // seconds, for somebody else to come

// Whoever could begin may have gone for a tea.
float SecondsLeft(const engine::Session& session) {
	// A session full for 4 s has 10 - 4 = 6 s left; one with free places, unchanged for 85 s, has
	// 90 - 85 = 5.
	return session.SecondsFull() > 0 ? SecondsToBegin - session.SecondsFull()
									 : LongestWait - session.SecondsUnchanged();
}

bool AreEnough(const engine::Session& session) {
	return static_cast<int>(session.Players().size()) >= SessionManager::MinimumPlayerNumber;
}

}  // namespace

bool Gathering::CanBegin(const engine::Session& session) {
	return session.IsMaster() && AreEnough(session);
}

bool Gathering::MustBegin(const engine::Session& session) {
	return CanBegin(session) && SecondsLeft(session) <= 0;
}

bool Gathering::CanOthersCome() {
	return !BackendClient::Get().Name().empty();
}

void Gathering::Tell(engine::LocalizedText& hint, const engine::Session& session) {
	const float left = SecondsLeft(session);
	// With free places the countdown shows only for the last 10 s, after 80 quiet ones.
	const bool counts = AreEnough(session) && left <= SecondsToBegin;
	hint.SetVariable("N", static_cast<int>(std::ceil(std::max(0.f, left))));
	hint.SetKey(counts                ? session.SecondsFull() > 0 ? "GameBeginsIn" : "BeginsIn"
				: !session.IsMaster() ? "HostBegins"
				: CanOthersCome()     ? "Running"
									  : "NobodyCanCome");
	// Hidden only from a host who has enough players and no countdown yet.
	hint.Owner().SetActive(counts || !CanBegin(session));
}

}  // namespace game
