#pragma once

#include <array>
#include <string>

#include "engine/animation/AnimationClip.h"
#include "engine/scene/Component.h"

namespace engine {
class Animator;
}

namespace game {

// Lets a figure show an emote: its clips take the place of the empty ones in the animator's emote layer.
class Player_Emote : public engine::Component {
public:
	static constexpr int equipCount = 6;  // emotes at hand

	// Fetches it and plays it, always from the first place; what was asked for last is shown.
	engine::Task<> PreviewClip(std::string emoteId, bool haveIdle);
	// With `haveIdle` its second clip follows and goes on until the emote is stopped.
	void PlayEmote(int index, bool haveIdle);
	// 0 silences the emotes.
	void StopEmote(int index);
	bool IsPlaying() const;
	void ReleaseClips();

protected:
	void Created() override;
	void Destroyed() override { ReleaseClips(); }
	void Frame() override;

private:
	using Handle = engine::AssetHandle<engine::AnimationClip>;

	engine::Ref<engine::Animator> animator;
	int layerIndex = 2;
	std::array<Handle, equipCount> op;
	std::array<Handle, equipCount> opIdle;
	int asked_ = 0;
	bool endsByItself_ = false;

	BOOST_DESCRIBE_CLASS(Player_Emote, (engine::Component), (), (), (animator, layerIndex))
};

}  // namespace game
