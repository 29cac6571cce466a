#pragma once

#include "game/npc/mood/Stat.h"

namespace game {

class Stats;

// A mood that has broken out, for as long as it lasts.
class Effector {
public:
	virtual ~Effector() = default;

	Stat targetStat = Stat::Dance;
	float duration = 0;  // seconds left
	bool Finished() const { return duration <= 0; }

	virtual void OnEnter() {}
	virtual void OnExit() {}
	virtual void OnTick() {}
	void Tick();
};

// Switches its stat's mood on and off again.
class MoodEffect : public Effector {
public:
	void OnEnter() override;
	void OnExit() override;

protected:
	MoodEffect(Stat stat, float duration, Stats& stats) : stats_(&stats) {
		targetStat = stat;
		this->duration = duration;
	}

private:
	Stats* stats_;  // which keeps this effect
};

struct DanceEffect : MoodEffect {
	DanceEffect(float duration, Stats& stats) : MoodEffect(Stat::Dance, duration, stats) {}
};
struct FrustrationEffect : MoodEffect {
	FrustrationEffect(float duration, Stats& stats) : MoodEffect(Stat::Frustration, duration, stats) {}
};
struct AnnoyEffect : MoodEffect {
	AnnoyEffect(float duration, Stats& stats) : MoodEffect(Stat::Annoyed, duration, stats) {}
};
struct ClappingEffect : MoodEffect {
	ClappingEffect(float duration, Stats& stats) : MoodEffect(Stat::Clapping, duration, stats) {}
};

}  // namespace game
