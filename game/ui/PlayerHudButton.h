#pragma once

#include "engine/content/Content.h"
#include "engine/scene/Component.h"

namespace engine {
class Picture;
struct Sprite;
}  // namespace engine

namespace game {

// A button over the city that the introduction unlocks in its time.
class PlayerHudButton : public engine::Component {
public:
	void SetLocked();
	void SetUnlocked();

private:
	void SetOpen(bool open);

	engine::Ref<engine::Picture> lockedImage;
	engine::Ref<engine::Picture> ButtonImage;
	engine::Asset<engine::Sprite> activeSprite;
	engine::Asset<engine::Sprite> inactiveSprite;
	bool forceHide = false;  // a locked one isn't there at all
	BOOST_DESCRIBE_CLASS(PlayerHudButton, (engine::Component), (SetLocked, SetUnlocked), (),
						 (lockedImage, ButtonImage, activeSprite, inactiveSprite, forceHide))
};

}  // namespace game
