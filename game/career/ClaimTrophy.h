#pragma once

#include <vector>

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/ISoundEntity.h"
#include "rules/Awards.h"

namespace game {

class GenericInteractable;
class PlayerData;
struct EventData;

// The box in the city that holds the titles which the player has reached, but not taken yet.
class ClaimTrophy : public engine::Component, public ISoundEntity {
public:
	void Init(PlayerData& playerData, const rules::LevelAwardContainer& levelAwardContainer);

protected:
	void Created() override;

private:
	void CheckNewTrophy(const EventData& data);
	void AddTitleOf(int level);
	void ActiveBox(bool active);
	engine::Task<> ClaimTrophyTitle();
	engine::Routine ShowTrophyTitle();
	void TestClaim(int level);

	engine::Ref<engine::Object> boxTrophy;
	engine::Ref<engine::Object> vfx;
	float delay = 0.4f;  // seconds from the opening to the reveal
	engine::Ref<GenericInteractable> genericInteractable;
	engine::Ref<PlayerData> playerData_;
	const rules::LevelAwardContainer* levelAwardContainer_ = nullptr;  // the game manager's
	std::vector<rules::Award> awards;                                  // titles, each with its level
	bool haveTrophy = false;
	BOOST_DESCRIBE_CLASS(ClaimTrophy, (engine::Component), (), (), (boxTrophy, vfx, delay))
};

}  // namespace game
