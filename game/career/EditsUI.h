#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Label;
class Picture;
}  // namespace engine

namespace rules {
struct EditData;
}

namespace game {

// A reel on which one edit is drawn: it spins until it is told what has come.
class EditsUI : public engine::Component {
public:
	void StartSpinning();
	void ApplyEdit(const rules::EditData& editData);
	void ResetAnimation();

protected:
	void Frame() override;

private:
	void Show(int points);

	engine::Ref<engine::Picture> background;
	engine::Ref<engine::Picture> effectImage;
	engine::Ref<engine::Label> points_;
	bool _isSpinning = false;
	float turns_ = 0;

	BOOST_DESCRIBE_CLASS(EditsUI, (engine::Component), (), (), (background, effectImage, points_))
};

}  // namespace game
