#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/ISoundEntity.h"

namespace game {

class PlayerControllor;
class PlayerData;

// Celebrates a new level at the player's place, and pays what the level brings.
class LevelUpReward : public engine::Component, public ISoundEntity {
public:
	// From now on: levels reached before are never paid.
	void SetPlayerDataProxy(PlayerData& playerData, PlayerControllor* player);
	engine::Task<> PlayLevelUpVFX();

protected:
	void Created() override;
	void Destroyed() override;

private:
	engine::Task<> OnPlayerLevelChanged(int playerLevel);

	std::string levelUpVFXKey = "LevelUpVFX";
	float delayBeforeVFX = 1.5f;  // seconds
	int delayAfterVFX = 1;        // seconds
	engine::Ref<PlayerControllor> playerControllor;
	engine::Ref<PlayerData> playerDataProxy;
	engine::Ref<engine::Object> levelUpVFX;  // made when it is first needed
	int lastLevelClaimed = 0;
	BOOST_DESCRIBE_CLASS(LevelUpReward, (engine::Component), (), (), (levelUpVFXKey, delayBeforeVFX, delayAfterVFX))
};

}  // namespace game
