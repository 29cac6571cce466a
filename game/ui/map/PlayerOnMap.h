#pragma once

#include "engine/content/Content.h"
#include "engine/scene/Component.h"

namespace engine {
class Template;
}

namespace game {

// Waits for the player to come into the city; from then on the map shows them.
class PlayerOnMap : public engine::Component {
protected:
	void Enabled() override;
	void Frame() override;

private:
	engine::Routine LookOut();

	engine::Asset<engine::Template> point;  // of interest
	engine::Ref<engine::Object> player_;
	engine::Ref<engine::Object> point_;
	BOOST_DESCRIBE_CLASS(PlayerOnMap, (engine::Component), (), (), (point))
};

}  // namespace game
