#pragma once

#include "engine/content/Content.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "engine/ui/SpriteAsset.h"

namespace engine {
class CanvasGroup;
}

namespace game {

// An entry of a list; the entries fade in one after the other.
class BaseCell : public engine::Component {
public:
	void Animate();

protected:
	void Created() override;
	void Enabled() override;
	void Destroyed() override { spriteHandle.Release(); }

	float timeToApear = 0.2f;  // seconds
	engine::Ref<engine::CanvasGroup> _canvasGroup;
	int _id = 0;  // its place in the list
	bool _dataSet = false;
	engine::AssetHandle<engine::Sprite> spriteHandle;  // of a picture that came later

private:
	engine::Routine FadeIn();
	engine::RoutineHandle waiting_;
	engine::Tween fading_;
	BOOST_DESCRIBE_CLASS(BaseCell, (engine::Component), (), (timeToApear), ())
};

}  // namespace game
