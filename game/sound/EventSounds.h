#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"
#include "game/core/events/GEvent.h"

namespace game {

// What is heard, wherever the player is, when something happens that nobody else makes a sound of: doors, for one.
class EventSounds : public engine::Component {
protected:
	void Enabled() override;
	void Disabled() override;

private:
	struct Entry {
		GEvent event = GEvent::RideCar;
		engine::Asset<engine::SoundClip> clip;
		float volume = 1;
		BOOST_DESCRIBE_CLASS(Entry, (), (event, clip, volume), (), ())
	};
	void Hear(GEvent event);

	std::vector<Entry> sounds;
	BOOST_DESCRIBE_CLASS(EventSounds, (engine::Component), (), (), (sounds))
};

}  // namespace game
