#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Label;
}

namespace game {

// The countdown on the mission's card: for one task, or for the whole mission.
class MissionTimer : public engine::Component {
public:
	// Empty while there is no card.
	static MissionTimer* OfTheCard() { return ofTheCard_; }

	void TriggerMissionTime(float seconds);  // begins at once
	void SetTimer(float seconds);            // halted or running, as it was
	void PauseTimer(bool isPaused);
	bool IsTimerPaused() const { return _pauseTimer; }
	void ResetMissionTime();  // and out of sight
	float GetTime() const { return timer; }
	std::string GetMissionTime() const;  // 02:05
	// Once, when it has run out.
	engine::Event<> OnTimerFinished;

protected:
	void Created() override { ofTheCard_ = this; }
	void Frame() override;

private:
	void Show();

	static inline engine::Ref<MissionTimer> ofTheCard_;
	engine::Ref<engine::Object> _missionTimerVisuals;
	engine::Ref<engine::Label> missionTimeText;
	float timer = 0;  // seconds left
	bool _pauseTimer = true;

	BOOST_DESCRIBE_CLASS(MissionTimer, (engine::Component), (), (), (_missionTimerVisuals, missionTimeText))
};

}  // namespace game
