#pragma once

#include "engine/scene/Component.h"

namespace game {

// Makes a person whom the scene has placed by hand one of the crowd, once the city is ready.
class NpcSetPlayer : public engine::Component {
protected:
	void Started() override;

private:
	void SetPlayer();

	BOOST_DESCRIBE_CLASS(NpcSetPlayer, (engine::Component), (), (), ())
};

}  // namespace game
