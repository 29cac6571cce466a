#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Component.h"
#include "game/npc/mood/Effector.h"

namespace game {

struct StatNode {
	Stat stat = Stat::Dance;
	float _value = 0;  // 0..1
	bool activeEffect = false;

	float Value() const { return _value; }
	void SetValue(float value) { _value = value < 0 ? 0 : value > 1 ? 1 : value; }
};
BOOST_DESCRIBE_STRUCT(StatNode, (), (stat, _value, activeEffect))

// How near a person is to dancing, raging, shouting or clapping. Music and the like add to a stat; one that is full
// breaks out for a while. What the person then does is up to those who listen.
class Stats : public engine::Component {
public:
	engine::Event<Stat, bool> OnStateActivationChange;  // whether its effect has begun or ended

	bool HasStat(Stat stat) const;
	// Seconds that the mood lasts if this fills the stat.
	void AddStatValue(Stat stat, float value, float duration);
	void SetStatValue(Stat stat, float value);
	// Each answers whether the person has such a stat at all.
	bool GetStateValue(Stat stat, float& value) const;
	bool CheckIfStateIsActive(Stat stat, bool& active) const;

	void ActivateStats(Stat stat);
	void DeactivateStats(Stat stat, bool callAction);
	void DeactivateStats(int index, Stat stat, bool callAction);
	void DeactivateAllStats(Stat expextStat, bool callAction);
	void DeactivateAllStats(bool callAction);

	void UpdateStats();

	bool GetEffector(Stat targetStat, Effector*& effector) const;
	// Neither begun nor kept yet.
	std::unique_ptr<Effector> AddEffector(Stat affectedStat, float duration);

private:
	const StatNode* Find(Stat stat) const;
	StatNode* Find(Stat stat) { return const_cast<StatNode*>(std::as_const(*this).Find(stat)); }
	void RemoveEffector(Stat stat);

	std::vector<StatNode> _stats;
	std::vector<std::unique_ptr<Effector>> effectors;
	std::vector<std::unique_ptr<Effector>> ended_;  // kept until the step is over, one of them may be at work

	BOOST_DESCRIBE_CLASS(Stats, (engine::Component), (), (), (_stats))
};

}  // namespace game
