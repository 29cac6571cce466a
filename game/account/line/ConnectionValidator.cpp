#include "game/account/line/ConnectionValidator.h"

#include "game/account/line/AblyManager.h"
#include "game/account/line/BackendClient.h"
#include "game/account/line/LineTrouble.h"

namespace game {

bool ConnectionValidator::IsPlayerConnected() {
	// What was begun comes first: nobody shall pay for the same thing twice.
	return AblyManager::IsPlayerConnected() && BackendClient::Get().WhyUnsettled() == BackendClient::Delay::None;
}

bool ConnectionValidator::Require(DialogAction again) {
	if (IsPlayerConnected()) return true;
	const DialogAction leave(again, [] {});
	Tell(std::move(again), leave);
	return false;
}

engine::Task<bool> ConnectionValidator::Wait(const engine::Referable& asker) {
	const engine::TaskSource<bool> answer;
	if (IsPlayerConnected())
		answer.Succeed(true);
	else
		Tell({&asker, [answer] { answer.Succeed(true); }}, {&asker, [answer] { answer.Succeed(false); }});
	return answer.GetTask();
}

// Whoever waits already for something to be settled is told at once.
void ConnectionValidator::Tell(DialogAction again, DialogAction leave) {
	LineTrouble& trouble = *LineTrouble::Instance;
	const bool isNew = BackendClient::Get().WhyUnsettled() == BackendClient::Delay::None;
	isNew ? trouble.WaitForConnection(std::move(again), std::move(leave)) : trouble.OnConnectionFailed(leave, leave);
}

}  // namespace game
