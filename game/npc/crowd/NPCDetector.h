#pragma once

#include "engine/scene/Component.h"

namespace game {

class Location;

// Fills a location when the player comes into it and empties it when the player has left.
class NPCDetector : public engine::Component {
public:
	engine::Ref<engine::Object> Player;

protected:
	void Frame() override;

private:
	void Fill(Location& location);

	BOOST_DESCRIBE_CLASS(NPCDetector, (engine::Component), (), (), ())
};

}  // namespace game
