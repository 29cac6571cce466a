/*
 * Keeps a list of effects on the player's object and answers which one holds now. BeginOnPlayer
 * adds an entry and returns it as a handle; the same handle switches that entry or ends it. The
 * queries go by the first active entry in the order of adding.
 */
#include "game/npc/mood/PlayerEffector.h"

#include "engine/scene/ClassInfo.h"
#include "game/player/CityPlayer.h"
#include "game/player/PlayerControllor.h"

namespace game {

REGISTER_COMPONENT(PlayerEffector);

PlayerEffector::Entry PlayerEffector::BeginOnPlayer(const EffectData& data) {
	// A copy of its own, so that two tasks with equal data still have separate entries: they are
	// told apart by pointer.
	const auto entry = std::make_shared<EffectData>(data);
	CityPlayer::Character()->Owner().GetOrAdd<PlayerEffector>().AddEffectArea(entry);
	return entry;
}

void PlayerEffector::EndOnPlayer(Entry& entry) {
	PlayerControllor* player = CityPlayer::Character();
	if (auto* effector = entry && player ? player->Get<PlayerEffector>() : nullptr) effector->RemoveEffectedArea(entry);
	// The handle is emptied even without a player, so ending it twice does nothing more.
	entry.reset();
}

void PlayerEffector::RemoveEffectedArea(const Entry& data) {
	std::erase(effectedAreas, data);
	if (effectedAreas.empty())
		Destroy();
	else
		effectedAreas.front()->isActive = true;
}

bool PlayerEffector::IsAreaEffected(Area area) const {
	const EffectData* active = Active();
	return active && (active->area == Area::Any || active->area == area);
}

std::optional<EffectType> PlayerEffector::GetEffectType() const {
	const EffectData* active = Active();
	return active ? std::optional(active->effectType) : std::nullopt;
}

const EffectData* PlayerEffector::Active() const {
	for (const Entry& entry : effectedAreas) {
		if (entry->isActive) return entry.get();
	}
	return nullptr;
}

void PlayerEffector::Switch(const Entry& data, bool on) {
	const auto found = std::find(effectedAreas.begin(), effectedAreas.end(), data);
	if (found != effectedAreas.end()) (*found)->isActive = on;
}

}  // namespace game
