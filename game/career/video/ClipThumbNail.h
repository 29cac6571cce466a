#pragma once

#include "engine/scene/Component.h"
#include "game/career/video/VideoEditor.h"

namespace engine {
class Picture;
}

namespace game {

// A place in the video under edit, with the photo of the clip that is in it.
class ClipThumbNail : public engine::Component {
public:
	void Initialize(const VideoStorage::Photo& photo);
	void ResetThumbnail();

private:
	engine::Ref<engine::Picture> thumbNail;
	BOOST_DESCRIBE_CLASS(ClipThumbNail, (engine::Component), (), (), (thumbNail))
};

}  // namespace game
