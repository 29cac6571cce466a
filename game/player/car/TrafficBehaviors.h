#pragma once

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"

namespace engine {
class AudioSource;
class TrafficCar;
}  // namespace engine

namespace game {

class EntityEmoji;

// Whoever sits in a car of the traffic gets bored in a queue, and shows it. A player who gets in the way hears its
// brakes, and then its horn.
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
	void HeedPlayer();

	engine::Ref<engine::TrafficCar> _vehicleComponent;
	engine::Ref<EntityEmoji> _entityEmoji;
	engine::Ref<engine::AudioSource> horn_;
	engine::Asset<engine::SoundClip> brakes_;
	bool Stopped = false;
	float heldUp_ = 0;         // seconds, by the player
	float boardLevel = 0;      // seconds of waiting since the last bubble
	float emojiThreshold = 3;  // seconds until the next
	bool showingEmoji = false;
	float emojiDuration = 3;  // seconds
	BOOST_DESCRIBE_CLASS(TrafficBehaviors, (engine::Component), (), (), (brakes_, emojiThreshold, emojiDuration))
};

}  // namespace game
