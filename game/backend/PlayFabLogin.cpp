/*
 * Signs a guest in with an id kept on this machine, and holds the session for later calls. The
 * player's id is kept twice, in LoggedInPlayer and in RequestsBase, and sign-in, log-out and the
 * cleaner change both together.
 */
#include "game/backend/PlayFabLogin.h"

#include <random>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/StoredSettings.h"
#include "game/backend/PlayFabBridge.h"
#include "game/core/Statics.h"
#include "rules/Requests.h"

namespace game {

using namespace rules::protocol;

namespace {

constexpr const char* EnvironmentKey = "envFileContent";

const Statics::Cleaner cleaner([] {
	PlayFabLogin::LoggedInPlayer.reset();
	rules::RequestsBase::signedInPlayer.clear();
});

}  // namespace

PlayFabAuthenticationContext PlayFabLogin::GetPlayFabAuthenticationContext() {
	// Before the sign-in the context is empty, so callers get no error from here.
	if (!LoggedInPlayer) return {};
	return {LoggedInPlayer->EntityToken, LoggedInPlayer->SessionTicket, LoggedInPlayer->Entity.Id,
			LoggedInPlayer->Entity.Type, LoggedInPlayer->PlayFabId};
}

std::string PlayFabLogin::GetPlayerName(const std::string& name) {
	std::size_t end = name.size();
	for (int characters = 0; characters < 3 && end > 0; ++characters) {
		// Steps back over whole UTF-8 characters, not bytes: of "Anna#é7" it drops 7, the two
		// bytes of é, and #, which leaves "Anna". A name of three characters or fewer comes out
		// empty.
		do --end;
		while (end > 0 && (name[end] & 0xC0) == 0x80);  // inside a character
	}
	return name.substr(0, end);
}

std::string PlayFabLogin::GetDeviceId() {
	const auto file = engine::Files::DataFolder() / "device";
	// An empty file counts as no id, and a new one is made.
	if (const auto stored = engine::Files::Read(file); stored && !stored->empty()) return *stored;

	std::random_device random;
	std::string id;
	// Four numbers of eight hex digits each, with leading zeros, so that the id always has 32
	// characters.
	for (int i = 0; i < 4; ++i) id += fmt::format("{:08x}", random());
	// An id that couldn't be written isn't handed out: the next start would make another, and the
	// player would be a different guest.
	if (!engine::Files::Write(file, id)) {
		engine::Log::Error("GetDeviceId failed");
		return {};
	}
	return id;
}

engine::Task<bool> PlayFabLogin::Login() {
	engine::StoredSettings::Delete(EnvironmentKey);
	try {
		const LoginWithCustomId request{GetDeviceId(), true, ""};
		SetupLoggedinPlayer(co_await PlayFabBridge::AsyncPlayFabMethod(request));
	} catch (const std::exception& error) {
		engine::Log::Error("{}", error.what());
		co_return false;
	}
	co_return true;
}

void PlayFabLogin::Logout() {
	if (!LoggedInPlayer) return;
	// Nobody waits for it: a session that can't be ended now is of no use to anybody.
	BackendClient::Get().Send(
		"LogOut", engine::Json::object(), LoggedInPlayer->SessionTicket, [](const engine::Json&) {},
		[](const Error&) {});
	// Only now, as the request above still needed the ticket.
	LoggedInPlayer.reset();
	rules::RequestsBase::signedInPlayer.clear();
}

void PlayFabLogin::SetupLoggedinPlayer(const LoginResult& result) {
	const auto& locations = result.payload.profile.locations;
	// The first location stands for the player's; a profile may have none.
	LoggedInPlayer = PlayerInfo{result.entity, result.entityToken, result.playFabId, result.sessionTicket,
								locations.empty() ? std::nullopt : std::optional(locations.front())};
	rules::RequestsBase::signedInPlayer = result.playFabId;
}

}  // namespace game
