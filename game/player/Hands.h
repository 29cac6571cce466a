#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/IPickable.h"
#include "game/core/kinds/IUsable.h"

namespace game {

class PlayerControllor;

// Where in the player's hands a thing goes, and the pose that fits it.
class Hands : public engine::Component {
public:
	engine::Object& AnchorFor(const IPickable& item) const;
	void SetUsableAnimation(IUsable& usable, bool active);
	// Of whatever they hold.
	void EndPose();

protected:
	void Created() override;

private:
	engine::Ref<engine::Object> _holdPosition;  // in the right hand
	engine::Ref<engine::Object> _holdPositionLeft;
	engine::Ref<PlayerControllor> _playerControllor;

	BOOST_DESCRIBE_CLASS(Hands, (engine::Component), (), (), (_holdPosition, _holdPositionLeft))
};

}  // namespace game
