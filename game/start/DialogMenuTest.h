#pragma once

#include "engine/content/Content.h"
#include "engine/scene/Component.h"

namespace engine {
class InputField;
class Template;
struct Sprite;
}  // namespace engine

namespace game {

// Opens one popup of a kind, for those who work on their look, and conversations for those who write them.
class DialogMenuTest : public engine::Component {
public:
	void OpenSingleDialog();
	void OpenDoubleDialog();
	void OpenDoubleImage();
	void OpenDialogRewards();
	void OpenDialogMissionInfo();
	void OpenDialogPrice();
	void OpenConversation();

private:
	engine::Asset<engine::Sprite> testImage;
	engine::Asset<engine::Template> speech;
	engine::Ref<engine::InputField> conversationName;
	BOOST_DESCRIBE_CLASS(DialogMenuTest, (engine::Component),
						 (OpenSingleDialog, OpenDoubleDialog, OpenDoubleImage, OpenDialogRewards, OpenDialogMissionInfo,
						  OpenDialogPrice, OpenConversation),
						 (), (testImage, speech, conversationName))
};

}  // namespace game
