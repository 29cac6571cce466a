#pragma once

#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "game/career/video/VideoEditor.h"

namespace engine {
class Label;
class Picture;
}  // namespace engine

namespace game {

// A clip in the storage: its photo and what it brings. A tap puts it into the video or takes it out.
class Clip : public engine::Component {
public:
	void Initialize(int clip, const rules::VideoEditorMissionData& data, const VideoStorage::Photo& photo);
	void SetSelectedState(bool selected);
	bool IsSelected() const { return _isSelected; }
	int Index() const { return clip_; }

private:
	void ToggleSelection();

	engine::Ref<engine::Picture> _thumbnailImage;
	engine::Ref<engine::Picture> _borderImage;
	engine::Ref<engine::Label> _followersText;
	engine::Ref<engine::Label> _moneyText;
	int clip_ = 0;
	bool _isSelected = false;

	BOOST_DESCRIBE_CLASS(Clip, (engine::Component), (), (), (_thumbnailImage, _borderImage, _followersText, _moneyText))
};

}  // namespace game
