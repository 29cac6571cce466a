/*
 * Makes the random choices that tasks ask for when they are randomized. Most are plain draws that
 * leave nothing behind, but the role-specific people are also kept in roleSpecificNpcData, which
 * the mission takes over at the end.
 */
#include "game/missions/TaskRandomizer.h"

#include "game/account/profile/GameManager.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/MissionTask.h"

namespace game {
namespace {

constexpr int PaintGunLevel = 21;

}  // namespace

Area TaskRandomizer::GenerateRandomArea() {
	// Any comes up half the time, a particular place otherwise.
	return engine::Random::Below(2) ? GenerateRandomEventArea() : Area::Any;
}

Area TaskRandomizer::GenerateRandomEventArea() {
	static constexpr std::array Areas{Area::Park, Area::FoodStreet, Area::ToolsStore, Area::CarDealerShip,
									  Area::PlayerHouse};
	return engine::Random::Pick(Areas);
}

ThrowableType TaskRandomizer::GenerateThrowableType() {
	static constexpr std::array Types{ThrowableType::Apple, ThrowableType::Ball,      ThrowableType::Box,
									  ThrowableType::Book,  ThrowableType::Egg,       ThrowableType::Coffee,
									  ThrowableType::Pie,   ThrowableType::IceBucket, ThrowableType::Paint};
	return engine::Random::Pick(Types);
}

IUsable::UsableType TaskRandomizer::GenerateUseableType() {
	const bool both = GameManager::Instance->PlayerData.playerLevel >= PaintGunLevel;
	// Below the level it is the drum without a draw; from level 21 on, both are equally likely.
	return both && engine::Random::Below(2) ? IUsable::UsableType::PaintGun : IUsable::UsableType::Drum;
}

int TaskRandomizer::GenerateChaseTargetPath() {
	return engine::Random::Below(MissionItemsHolder::MissionPathCount());
}

const RoleSpecificNpcData& TaskRandomizer::GenerateRoleSpecificNpcData() {
	constexpr int Roles = static_cast<int>(engine::EnumValues<RoleSpecificNpc>().size());
	RoleSpecificNpcData& npc = roleSpecificNpcData.emplace_back();
	// The new entry already counts in the size, so the first is R_0 and ids follow the order in
	// the list.
	npc.id = fmt::format("R_{}", roleSpecificNpcData.size() - 1);
	// Starts at 1, so the role with value 0 is never drawn.
	npc.roleSpecificNpc = static_cast<RoleSpecificNpc>(engine::Random::Range(1, Roles));
	return npc;
}

void TaskRandomizer::GenerateRandomTimer(MissionTask& task, float min, float max, bool forceRandomTimer) {
	// When forced, no coin is tossed. A task without a timer gets a limit of 0.
	task.requiresTimer = forceRandomTimer || engine::Random::Below(2);
	task.TimeLimit = task.requiresTimer ? engine::Random::Range(min, max) : 0;
}

}  // namespace game
