/*
 * Keeps a person's stats and the effects running for them. AddStatValue fills a stat; a full one
 * is emptied and gets an effect, whose OnEnter comes back to ActivateStats and tells the
 * listeners. UpdateStats counts the effects down and ends those whose time is up through OnExit,
 * which comes back to DeactivateStats. Effects taken out early wait in ended_ until the end of
 * UpdateStats.
 */
#include "game/npc/mood/Stats.h"

#include "engine/scene/ClassInfo.h"

namespace game {

REGISTER_COMPONENT(Stats);

const StatNode* Stats::Find(Stat stat) const {
	for (const StatNode& node : _stats) {
		if (node.stat == stat) return &node;
	}
	return nullptr;
}

bool Stats::HasStat(Stat stat) const {
	return Find(stat);
}

void Stats::AddStatValue(Stat stat, float value, float duration) {
	StatNode* node = Find(stat);
	if (!node) return;
	// SetValue cuts the sum at 1 and the rest is lost: 0.7 and 0.5 make 1, so the mood breaks out
	// and the stat starts again from 0.
	node->SetValue(node->Value() + value);
	if (node->Value() < 1) return;
	node->SetValue(0);
	// A mood that is already running gets a fresh effect with the new duration. The old one goes
	// without OnExit, so activeEffect stays true and the listeners are not told again.
	RemoveEffector(stat);
	auto effect = AddEffector(stat, duration);
	Effector& begun = *effect;
	// Kept before it begins: whoever hears of it may end it at once.
	effectors.push_back(std::move(effect));
	begun.OnEnter();
}

void Stats::SetStatValue(Stat stat, float value) {
	if (StatNode* node = Find(stat)) node->SetValue(value);
}

bool Stats::GetStateValue(Stat stat, float& value) const {
	const StatNode* node = Find(stat);
	value = node ? node->Value() : 0;
	return node;
}

bool Stats::CheckIfStateIsActive(Stat stat, bool& active) const {
	const StatNode* node = Find(stat);
	active = node && node->activeEffect;
	return node;
}

void Stats::ActivateStats(Stat stat) {
	for (StatNode& node : _stats) {
		if (node.stat != stat || node.activeEffect) continue;
		node.activeEffect = true;
		return OnStateActivationChange(stat, true);
	}
}

// Leaves the effect in effectors: a running effect calls this from its OnExit, and UpdateStats
// drops it afterwards.
void Stats::DeactivateStats(Stat stat, bool callAction) {
	for (StatNode& node : _stats) {
		if (node.stat != stat || !node.activeEffect) continue;
		node.activeEffect = false;
		if (callAction) OnStateActivationChange(stat, false);
		return;
	}
}

void Stats::DeactivateStats(int index, Stat stat, bool callAction) {
	StatNode& node = _stats[static_cast<std::size_t>(index)];
	if (node.stat != stat || !node.activeEffect) return;
	node.activeEffect = false;
	// Ended from outside, the effect goes too. Its OnExit does not run, so the listeners hear of
	// the end once at most.
	RemoveEffector(stat);
	if (callAction) OnStateActivationChange(stat, false);
}

void Stats::DeactivateAllStats(Stat expextStat, bool callAction) {
	for (std::size_t i = 0; i < _stats.size(); ++i) {
		if (_stats[i].stat != expextStat) DeactivateStats(static_cast<int>(i), _stats[i].stat, callAction);
	}
}

void Stats::DeactivateAllStats(bool callAction) {
	for (std::size_t i = 0; i < _stats.size(); ++i) DeactivateStats(static_cast<int>(i), _stats[i].stat, callAction);
}

void Stats::UpdateStats() {
	for (std::size_t i = effectors.size(); i-- > 0;) {
		if (i >= effectors.size()) continue;  // the one before ended others with it
		Effector& effect = *effectors[i];
		effect.Tick();
		if (!effect.Finished()) continue;
		effect.OnExit();
		// Sought by address and not by index, because listeners called from OnExit may have
		// changed the list.
		std::erase_if(effectors, [&](const auto& kept) { return kept.get() == &effect; });
	}
	ended_.clear();
}

bool Stats::GetEffector(Stat targetStat, Effector*& effector) const {
	effector = nullptr;
	for (const auto& running : effectors) {
		if (running->targetStat != targetStat) continue;
		effector = running.get();
		return true;
	}
	return false;
}

std::unique_ptr<Effector> Stats::AddEffector(Stat affectedStat, float duration) {
	switch (affectedStat) {
		case Stat::Dance: return std::make_unique<DanceEffect>(duration, *this);
		case Stat::Frustration: return std::make_unique<FrustrationEffect>(duration, *this);
		case Stat::Annoyed: return std::make_unique<AnnoyEffect>(duration, *this);
		case Stat::Clapping: return std::make_unique<ClappingEffect>(duration, *this);
	}
	return nullptr;
}

void Stats::RemoveEffector(Stat stat) {
	const auto found = std::find_if(effectors.begin(), effectors.end(),
									[&](const auto& effect) { return effect->targetStat == stat; });
	if (found == effectors.end()) return;
	ended_.push_back(std::move(*found));
	effectors.erase(found);
}

}  // namespace game
