#pragma once

#include "engine/content/Content.h"
#include "engine/scene/Component.h"

namespace engine {
struct Sprite;
}

namespace game {

// Opens one popup of a kind, for those who work on their look.
class DialogMenuTest : public engine::Component {
public:
	void OpenSingleDialog();
	void OpenDoubleDialog();
	void OpenDoubleImage();
	void OpenDialogRewards();
	void OpenDialogMissionInfo();

private:
	engine::Asset<engine::Sprite> testImage;
	BOOST_DESCRIBE_CLASS(DialogMenuTest, (engine::Component),
						 (OpenSingleDialog, OpenDoubleDialog, OpenDoubleImage, OpenDialogRewards,
						  OpenDialogMissionInfo),
						 (), (testImage))
};

}  // namespace game
