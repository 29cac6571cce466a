#pragma once

#include "engine/scene/Component.h"

namespace game {

// How a task that is played for points runs out of time: every success gives some back, and whoever keeps the time
// full makes it run faster.
struct ScoreTimerData {
	float timerThreshold = 10;            // seconds when full
	float timerReplinish = 3;             // seconds for a success
	float timerDecrease = 1;              // so much real time takes a second away
	float timerMaxDecreaseAmount = 0.5f;  // the least that becomes of it
	float timerDecreaseAmount = 0.1f;     // less each time that it is full
};
BOOST_DESCRIBE_STRUCT(ScoreTimerData, (),
					  (timerThreshold, timerReplinish, timerDecrease, timerMaxDecreaseAmount, timerDecreaseAmount))

// The bar on the mission's card that drains while the player scores.
class MissionScoreTimer : public engine::Component {
public:
	static MissionScoreTimer* OfTheCard() { return ofTheCard_; }

	void SetScoreTimerValues(const ScoreTimerData& values);  // full, and waits
	void StartTimer() { isMissionStarted = true; }
	void ReplinishTime();
	void ResetMissionTime();
	float GetTime() const { return timer; }
	float FullTime() const { return values_.timerThreshold; }
	std::string GetMissionTime() const;  // whole seconds
	engine::Event<> OnTimerFinished;

protected:
	void Created() override { ofTheCard_ = this; }
	void Frame() override;

private:
	static inline engine::Ref<MissionScoreTimer> ofTheCard_;
	ScoreTimerData values_;
	float timer = 0;  // seconds left
	float _timerDecrease = 1;
	static constexpr float Grace = 0.3f;  // seconds after a success in which nothing drains
	float _cooldown = Grace;
	bool isMissionStarted = false;

	BOOST_DESCRIBE_CLASS(MissionScoreTimer, (engine::Component), (), (), ())
};

}  // namespace game
