#pragma once

#include "engine/input/ActionMap.h"

namespace game {

// All that the player's hands can do in the city, action by action. Nothing is read until its map is enabled.
class GameInput {
	engine::ActionMaps asset_ = engine::ActionMaps::Load("GameInput");  // before those that look into it

public:
	GameInput() = default;
	GameInput(const GameInput&) = delete;
	GameInput& operator=(const GameInput&) = delete;

	struct PlayerActions {
		engine::ActionMap& map;
		engine::Action& Movement = map["Movement"];
		engine::Action& Run = map["Run"];
		engine::Action& Attack = map["Attack"];
		engine::Action& Pick = map["Pick"];
		engine::Action& Drop = map["Drop"];
		engine::Action& Ride = map["Ride"];
		engine::Action& Interact = map["Interact"];
		engine::Action& Emote = map["Emote"];
		engine::Action& Aim = map["Aim"];
		engine::Action& Click = map["Click"];
		engine::ActionMap& Get() const { return map; }
	};
	struct CarActions {
		engine::ActionMap& map;
		engine::Action& Movement = map["Movement"];
		engine::Action& Gas = map["Gas"];
		engine::Action& Reverse = map["Reverse"];
		engine::Action& Exit = map["Exit"];
		engine::Action& Brake = map["Brake"];
		engine::Action& Reset = map["Reset"];  // back to the street
		engine::ActionMap& Get() const { return map; }
	};

	PlayerActions Player{asset_["Player"]};
	CarActions Car{asset_["Car"]};
	engine::ActionMap& UI{asset_["UI"]};

	// By its map and name: "Player/Pick".
	const engine::Action& Find(std::string_view action) const {
		const std::size_t slash = action.find('/');
		return asset_[action.substr(0, slash)][action.substr(slash + 1)];
	}

	void Enable() { asset_.Enable(); }
	void Disable() { asset_.Disable(); }
};

}  // namespace game
