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

private:
	engine::Routine LookOut();
	void Welcome(engine::Object& player);

	engine::Asset<engine::Template> point;  // of interest, which goes along with the player
	engine::Ref<engine::Object> player_;
	BOOST_DESCRIBE_CLASS(PlayerOnMap, (engine::Component), (), (), (point))
};

}  // namespace game
