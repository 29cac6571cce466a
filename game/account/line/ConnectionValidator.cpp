#include "game/account/line/ConnectionValidator.h"

#include "game/account/line/AblyManager.h"
#include "game/account/line/BackendClient.h"
#include "game/account/line/LineTrouble.h"

namespace game {

bool ConnectionValidator::IsPlayerConnected() {
	// What was begun comes first: nobody shall pay for the same thing twice.
	return AblyManager::IsPlayerConnected() && BackendClient::Get().WhyUnsettled() == BackendClient::Delay::None;
}

bool ConnectionValidator::Require(std::function<void()> again) {
	if (IsPlayerConnected()) return true;
	Tell(std::move(again), [] {});
	return false;
}

engine::Task<bool> ConnectionValidator::Wait() {
	const engine::TaskSource<bool> answer;
	if (IsPlayerConnected())
		answer.Succeed(true);
	else
		Tell([answer] { answer.Succeed(true); }, [answer] { answer.Succeed(false); });
	return answer.GetTask();
}

// Whoever waits already for something to be settled is told at once.
void ConnectionValidator::Tell(std::function<void()> again, std::function<void()> leave) {
	LineTrouble& trouble = *LineTrouble::Instance;
	const bool isNew = BackendClient::Get().WhyUnsettled() == BackendClient::Delay::None;
	isNew ? trouble.WaitForConnection(std::move(again), std::move(leave))
		  : trouble.OnConnectionFailed(std::move(again), std::move(leave));
}

}  // namespace game
