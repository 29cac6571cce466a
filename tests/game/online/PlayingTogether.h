#pragma once

#include <gtest/gtest.h>

#include <functional>

#include "server/Server.h"
#include "tests/game/online/RemoteGame.h"

namespace game {

// Several players, each with a whole game, in the same town. Their time passes together.
class PlayingTogether : public testing::Test {
protected:
	// Who have woken up at home and taken the day's gift.
	std::vector<RemoteGame*> Join(const std::vector<std::string>& names);

	void Frames(int count = 1);
	void Wait(double seconds) { Frames(static_cast<int>(seconds * 60)); }
	// False when it hasn't come true in that time.
	bool Until(const std::function<bool()>& holds, double seconds = 30);
	bool UntilSeen(RemoteGame& who, const std::string& name, double seconds = 30);
	void Hold(RemoteGame& who, const std::string& key, double seconds);
	// Steps as in engine/app/Driver.h, one a line, while time passes for all.
	void Play(RemoteGame& who, const std::string& steps);
	// Goes to a place of the city and uses what is there.
	void Use(RemoteGame& who, const std::string& place);
	// By the phone. The list is read anew.
	void OpenFriends(RemoteGame& who, const std::string& tab = "friendsTab");
	void CloseFriends(RemoteGame& who);
	// Finds somebody by what their profile shows.
	void AskToBeFriends(RemoteGame& who, RemoteGame& whom);
	// A popup tells them this; they press OK.
	void ExpectTold(RemoteGame& who, const std::string& message);
	// Back in the city, near the place.
	bool UntilHome(RemoteGame& who, float x, float z);

	int frames = 0;
	server::Server server{{{}, "content/backend", [this] { return Now(); }, 7, true}};
	std::vector<std::unique_ptr<RemoteGame>> games;

private:
	engine::Utc Now() const {
		return *engine::FromIso("2026-01-31T12:00:00Z") + std::chrono::milliseconds(frames * 1000 / 60);
	}
};

}  // namespace game
