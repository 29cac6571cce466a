#pragma once

#include "engine/scene/Component.h"

namespace engine {
class AudioSource;
class TrafficCar;
}  // namespace engine

namespace game {

class EntityEmoji;

// Whoever sits in a car of the traffic gets bored in a queue, and shows it. A player who stands in the way is hooted
// at.
class TrafficBehaviors : public engine::Component {
public:
	void ShowEmoji();

protected:
	void Created() override;
	void Frame() override;
	void Disabled() override;

private:
	void CheckIfStopped();
	engine::Routine Sulk();
	void Hoot();

	engine::Ref<engine::TrafficCar> _vehicleComponent;
	engine::Ref<EntityEmoji> _entityEmoji;
	engine::Ref<engine::AudioSource> horn_;
	bool Stopped = false;
	float heldUp_ = 0;         // seconds, by the player
	float boardLevel = 0;      // seconds of waiting since the last bubble
	float emojiThreshold = 3;  // seconds until the next
	bool showingEmoji = false;
	float emojiDuration = 3;  // seconds
	BOOST_DESCRIBE_CLASS(TrafficBehaviors, (engine::Component), (), (), (emojiThreshold, emojiDuration))
};

}  // namespace game
