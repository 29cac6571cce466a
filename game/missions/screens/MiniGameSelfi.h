#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Picture;
class RectTransform;
class Slider;
}  // namespace engine

namespace game {

// The perfect moment: a marker swings along a bar, and one tap must catch it within the target.
class MiniGameSelfi : public engine::Component {
public:
	// `target` comes back with the result.
	void SetupUI(engine::Object& target) { SetupUI(target, target); }
	// The picture is taken from before the second one, looking back at it.
	void SetupUI(engine::Object& target, engine::Object& cameraPoint);
	void Tap();
	bool Acive = false;                             // it swings
	engine::Event<engine::Object*, bool> OnClick;   // at the tap
	engine::Event<engine::Object*, bool> OnFinish;  // once the result has been seen

protected:
	void Frame() override;

private:
	bool IsCorrect() const;
	engine::Routine ShowResult();
	void CapturePhoto();

	engine::Ref<engine::Slider> slider;
	engine::Ref<engine::RectTransform> circule;
	engine::Ref<engine::Object> game_;
	engine::Ref<engine::Object> takePhotoEffect;
	engine::Ref<engine::Object> successText;
	engine::Ref<engine::Object> failText;
	engine::Ref<engine::Object> showPhotoUI;
	engine::Ref<engine::Picture> imageInFrame;
	engine::Ref<engine::Object> obj;
	engine::Ref<engine::Object> camPos;
	float angleCameraX = 7;      // degrees down
	float offsetCamera = 3.2f;   // metres ahead of the group
	float offsetCameraY = 1.6f;  // metres up
	float speed = 2;             // radians a second
	float circleWidth_ = 0.2f;   // of the bar
	float circlePlace_ = 0.5f;
	float time = 0;
	bool isPressed_ = false;

	BOOST_DESCRIBE_CLASS(MiniGameSelfi, (engine::Component), (Tap), (),
						 (slider, circule, game_, takePhotoEffect, successText, failText, showPhotoUI, imageInFrame,
						  speed, circleWidth_))
};

}  // namespace game
