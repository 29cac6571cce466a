#pragma once

#include <memory>
#include <vector>

#include "engine/base/Colour.h"
#include "engine/scene/Component.h"
#include "game/career/PhotoShootColorSelector.h"
#include "game/npc/IPhotoStudio.h"

namespace engine {
class MeshRenderer;
struct Sprite;
}  // namespace engine

namespace game {

// A photo studio far outside the city: whoever shall be photographed is put in front of its coloured backdrop.
class PhotoShootBackgroundSetup : public engine::Component, public IPhotoStudio {
public:
	static inline engine::Ref<PhotoShootBackgroundSetup> Instance;

	// An index outside of the authored colours changes nothing.
	void ChangeColors(int index);
	// Empty when there is nothing to draw with.
	std::shared_ptr<const engine::Sprite> TakeGeneralScreenshot(engine::Object& object);
	std::shared_ptr<const engine::Sprite> TakeScreenShot(engine::Object& npc, RoleSpecificNpc role) override;

protected:
	void Created() override;

private:
	struct BackgroundColors {
		engine::Colour Back{0, 0, 0, 0};
		engine::Colour Small{0, 0, 0, 0};
		engine::Colour Big;
		BOOST_DESCRIBE_CLASS(BackgroundColors, (), (Back, Small, Big), (), ())
	};
	void Aim() const;

	engine::Ref<engine::MeshRenderer> _back;
	engine::Ref<engine::MeshRenderer> _small;
	engine::Ref<engine::MeshRenderer> _big;
	std::vector<BackgroundColors> backgroundColors;
	engine::Asset<PhotoShootColorSelector> _colorSelector;
	engine::Ref<engine::Object> CapturePoint;
	engine::Ref<engine::Object> ObjectPlacement;
	engine::Ref<engine::Object> NpcPlacement;
	int currentColor = 0;

	BOOST_DESCRIBE_CLASS(PhotoShootBackgroundSetup, (engine::Component), (), (),
						 (_back, _small, _big, backgroundColors, _colorSelector, CapturePoint, ObjectPlacement,
						  NpcPlacement))
};

}  // namespace game
