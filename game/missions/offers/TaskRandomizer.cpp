/*
 * Makes the random choices for missions: areas, things, paths, roles and timers. Throwables are
 * first filtered through MissionItemsHolder, and the tools to use depend on the player's level.
 * Only GenerateRoleSpecificNpcData keeps what it draws, in roleSpecificNpcData; the others return
 * a value or fill in the task.
 */
#include "game/missions/offers/TaskRandomizer.h"

#include "game/account/profile/GameManager.h"
#include "game/account/profile/PlayerData.h"
#include "game/missions/MissionItemsHolder.h"
#include "game/missions/MissionTask.h"

namespace game {
namespace {

constexpr int PaintGunLevel = 21;

}  // namespace

Area TaskRandomizer::GenerateRandomArea() {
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
	std::vector<ThrowableType> possible;
	std::ranges::copy_if(Types, std::back_inserter(possible), [](ThrowableType type) {
		return MissionItemsHolder::CanBeHad(MissionItemsHolder::ConvertToEquipments(type));
	});
	// Apple stands in when the filter leaves nothing, since there would be no entry to pick.
	return possible.empty() ? ThrowableType::Apple : engine::Random::Pick(possible);
}

Equipments TaskRandomizer::GenerateItemEquipment() {
	using enum Equipments;
	static constexpr std::array Items{Apple, Bannana, Box,  Paint,  IceBucket,    Book,    Coffee,
									  Pie,   Egg,     Ball, Trophy, OilContainer, BoomBox, PaintGun};
	return engine::Random::Pick(Items);
}

// The level track says from when on there are which tools.
bool TaskRandomizer::UseableItemTaskRequirementCheck() {
	const auto& levels = GameManager::Instance->levelAwardContainer.awards;
	// The level is capped by the length of the list: at level 12 the first 12 entries are
	// searched, at level 60 with 50 entries all 50.
	const auto reached = std::min(levels.size(), static_cast<std::size_t>(PlayerData::Current().playerLevel));
	const auto isTool = [](const rules::Award& award) { return award.awardType == rules::AwardType::Tools; };
	return std::any_of(levels.begin(), levels.begin() + static_cast<std::ptrdiff_t>(reached), [&](const auto& level) {
		return isTool(level.award) || std::ranges::any_of(level.extraAwardData, isTool);
	});
}

IUsable::UsableType TaskRandomizer::GenerateUseableType() {
	const bool both = PlayerData::Current().playerLevel >= PaintGunLevel;
	// Below level 21 this is the Drum without a draw.
	return both && engine::Random::Below(2) ? IUsable::UsableType::PaintGun : IUsable::UsableType::Drum;
}

int TaskRandomizer::GenerateChaseTargetPath() {
	return engine::Random::Below(MissionItemsHolder::MissionPathCount());
}

// Whom the player can knock down.
RoleSpecificNpc TaskRandomizer::GenerateRole() {
	constexpr int Roles = static_cast<int>(engine::EnumValues<RoleSpecificNpc>().size());
	// Starting at 1 leaves out the role with value 0. A Bouncer is drawn again until another role
	// comes.
	const auto role = static_cast<RoleSpecificNpc>(engine::Random::Range(1, Roles));
	return role == RoleSpecificNpc::Bouncer ? GenerateRole() : role;
}

const RoleSpecificNpcData& TaskRandomizer::GenerateRoleSpecificNpcData() {
	RoleSpecificNpcData& npc = roleSpecificNpcData.emplace_back();
	// The new entry is already counted, so the first is R_0 and the second R_1. The reference
	// returned points into the vector, and a later call can move the entries, so use or copy it
	// before that.
	npc.id = fmt::format("R_{}", roleSpecificNpcData.size() - 1);
	npc.roleSpecificNpc = GenerateRole();
	return npc;
}

void TaskRandomizer::GenerateRandomTimer(MissionTask& task, float min, float max, bool forceRandomTimer) {
	task.requiresTimer = forceRandomTimer || engine::Random::Below(2);
	// Without a timer the limit becomes 0, whatever it was before.
	task.TimeLimit = task.requiresTimer ? engine::Random::Range(min, max) : 0;
}

}  // namespace game
