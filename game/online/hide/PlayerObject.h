#pragma once

#include <string>
#include <vector>

#include "engine/session/NetworkBehaviour.h"

namespace game {

enum class Team { None, Hunter, Hider };
BOOST_DESCRIBE_ENUM(Team, None, Hunter, Hider)

// Somebody who plays hide-and-seek, from the first round to the last. Their character is there for one round only.
class PlayerObject : public engine::NetworkBehaviour {
public:
	static std::vector<PlayerObject*> All();  // by their numbers
	static PlayerObject* Of(int player);      // null once they have left
	static std::string NameOf(int player);
	static int LocalPlayer();  // their number; 0 outside of a game

	int Player() const;
	bool IsFree() const { return CurrentTeam == Team::Hider && Alive; }
	bool IsCaught() const { return CurrentTeam == Team::Hider && !Alive; }

	std::string Nickname;  // told once
	Team CurrentTeam = Team::None;
	bool Alive = false;  // in this round, and not caught yet
	engine::Json WriteState() const override;
	void ReadState(const engine::Json& state) override;

	void Rpc_SetNickname(const std::string& nick);

protected:
	void Spawned() override;
	bool Accepts(std::string_view method, int player) const override;

private:
	BOOST_DESCRIBE_CLASS(PlayerObject, (engine::NetworkBehaviour), (Rpc_SetNickname), (), ())
};

}  // namespace game
