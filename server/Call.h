#pragma once

#include "engine/base/DateTime.h"
#include "rules/Messages.h"
#include "server/Player.h"
#include "server/Refusal.h"
#include "server/Registry.h"

#include <map>
#include <memory>
#include <random>
#include <string>
#include <vector>

namespace server {

class Connection;
class Database;
class Title;

// One request being carried out, inside one transaction. Whatever is thrown undoes all of it.
class Call {
public:
	Call(Database& database, const Title& title, Connection& connection, std::mt19937_64& random, engine::Utc now,
		 const std::string& session, bool developer);

	// Who asks, by the session; refused when nobody is signed in.
	Player& Caller();
	void SignIn(int64_t account);
	bool IsSignedIn() const { return caller_ != nullptr; }

	// Somebody else, or the caller; empty when there is no such player.
	Player* Find(const std::string& player);
	Player* Load(int64_t account);

	// Reaches the player's lines once the call has succeeded.
	template <class Payload>
	void Tell(const Player& player, rules::PubSubMessageType type, const Payload& payload) {
		messages_.push_back(
			{player.Id(), engine::ToJsonText(rules::PubSubMessage{type, engine::ToJson(payload), now})});
	}

	// False when the caller has done this too often lately. `what` is a literal.
	bool Spend(std::string_view what, const Allowance& allowance, int amount = 1);
	engine::Utc Next(std::string_view what, const Allowance& allowance);  // when they may again
	// Refused when all who play from the caller's address have brought too much today that is kept for good.
	void Keep(std::size_t bytes);

	// Both included.
	int Draw(int lowest, int highest) { return std::uniform_int_distribution<int>(lowest, highest)(random); }
	float DrawPart() { return std::uniform_real_distribution<float>()(random); }  // 0..1

	// Writes back what changed. Done by the server.
	void Save();
	struct Message {
		std::string player;
		std::string text;
	};
	const std::vector<Message>& Messages() const { return messages_; }

	Database& database;
	const Title& title;
	const Limits& limits;
	Connection& connection;
	std::mt19937_64& random;
	const engine::Utc now;
	const std::string& session;  // the caller's ticket
	const bool developer;        // commands that only a developer may give are granted

private:
	std::map<int64_t, std::unique_ptr<Player>> players_;
	Player* caller_ = nullptr;
	std::vector<Message> messages_;
};

}  // namespace server
