#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"
#include "game/core/kinds/Emotion.h"

namespace engine {
class Puppet;
}

namespace game {

// Shows how somebody feels in a bubble over the head. The bubbles are shared: whoever never shows one never has one.
class EntityEmoji : public engine::Component {
public:
	Emotion currentEmotion = Emotion::Angry;

	void ShowEmoji(Emotion emotion);
	void ShowRandomEmoji();                            // one of its own list
	void ShowEmotion() { ShowEmoji(currentEmotion); }  // for clips
	void HideEmoji();
	void HideEmotion() { HideEmoji(); }
	// Others may have its bubble.
	void ReleaseEmoji();
	void Initialize();

	// Forgets all bubbles that nobody has.
	static void CleanPool() { Pool().clear(); }
	static const char* GetRelaventEmojiId(Emotion emotion);

protected:
	void Disabled() override { HideEmoji(); }
	void Destroyed() override { ReleaseEmoji(); }

private:
	static std::vector<engine::Ref<engine::Object>>& Pool();
	static engine::Object& CreateEmoji();

	engine::Ref<engine::Object> currentEmoji;
	engine::Ref<engine::Puppet> _skeletonGraphic;
	engine::Ref<engine::Object> emojiAnchor;
	glm::vec3 anchorOffset{0};
	std::vector<Emotion> emojiList;
	bool isInitialized = false;

	BOOST_DESCRIBE_CLASS(EntityEmoji, (engine::Component), (ShowEmotion, HideEmotion), (),
						 (emojiAnchor, anchorOffset, emojiList))
};

}  // namespace game
