/*
 * Carries requests that still had no answer from one run of the game into the next, by way of a
 * JSON file. Keep writes down what BackendClient has unsettled. Settle, after the next sign-in,
 * sends it again under the new session, waits for the answers and only then removes the file.
 */
#include "game/account/line/LeftDeeds.h"

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "game/account/line/BackendClient.h"
#include "game/account/line/PlayFabLogin.h"

namespace game {

namespace {

struct LeftDeed {
	rules::protocol::Request request;
};
BOOST_DESCRIBE_STRUCT(LeftDeed, (), (request))

std::filesystem::path File() {
	return PlayFabLogin::OwnFile("Unsettled.json");
}

std::vector<LeftDeed> Read() {
	const auto text = engine::Files::Read(File());
	if (!text) return {};
	try {
		return engine::ParseJson<std::vector<LeftDeed>>(*text);
	} catch (const engine::JsonError& error) {
		engine::Log::Error("What was left unsettled can't be read: {}", error.what());
		return {};
	}
}

}  // namespace

void LeftDeeds::Keep() {
	// Without a sign-in the file stays as it is: it may still hold what an earlier run left.
	if (!PlayFabLogin::LoggedInPlayer) return;
	std::vector<LeftDeed> left;
	for (auto& deed : BackendClient::Get().Unsettled()) {
		deed.session.clear();  // it is as good as the account
		left.push_back({std::move(deed)});
	}
	if (left.empty())
		engine::Files::Remove(File());
	else
		engine::Files::Keep(File(), engine::ToJsonText(left));
}

engine::Task<bool> LeftDeeds::Settle() {
	const std::vector<LeftDeed> left = Read();
	std::vector<engine::Task<>> answers;
	for (const auto& [deed] : left) {
		const engine::TaskSource<> answer;
		BackendClient::Get().AskAgain(deed, PlayFabLogin::LoggedInPlayer->SessionTicket,
									  [answer] { answer.Succeed(); });
		answers.push_back(answer.GetTask());
	}
	const engine::Task<> all = engine::All(std::move(answers));
	co_await all;
	// Removed only after the wait, so that a game closed in the meantime finds the requests again.
	engine::Files::Remove(File());
	co_return !left.empty();
}

}  // namespace game
