/*
 * Gives a person a floating bubble the first time one is needed and plays the animation that fits
 * the emotion. ShowEmoji goes through Initialize, which takes a bubble from the shared pool, or
 * makes one if none is left, and ties it to this head. HideEmoji keeps the bubble for the next
 * time, while ReleaseEmoji puts it back for others.
 */
#include "game/npc/mood/EntityEmoji.h"

#include "engine/animation/Puppet.h"
#include "engine/base/Random.h"
#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "game/player/FollowLocation.h"

namespace game {

REGISTER_COMPONENT(EntityEmoji);

const char* EntityEmoji::GetRelaventEmojiId(Emotion emotion) {
	switch (emotion) {
		case Emotion::Angry:
		case Emotion::Cool: return "Angry-Emoji";
		case Emotion::Sad: return "Crying-Emoji";
		case Emotion::Swear: return "Cursing-Emoji";
		case Emotion::Scared: return "Scared-Emoji";
		case Emotion::Laughing: return "Laughing-Emoji";
		case Emotion::Disgust: return "Disgust-Emoji";
		case Emotion::ThumbsUP: return "ThumbsUp-Emoji";
		case Emotion::ThumbsDown: return "ThumbsDown-Emoji";
		// Happy leaves the switch for the return below, which also serves a value that no case
		// names.
		case Emotion::Happy: break;
	}
	return "Happy-Emoji";
}

std::vector<engine::Ref<engine::Object>>& EntityEmoji::Pool() {
	static std::vector<engine::Ref<engine::Object>> waiting;
	return waiting;
}

engine::Object& EntityEmoji::CreateEmoji() {
	return engine::Content::Load<engine::Template>("EmojiBubble").Spawn();
}

void EntityEmoji::Initialize() {
	// A bubble can have gone together with somebody else's scene.
	if (isInitialized && currentEmoji) return;
	currentEmoji = nullptr;
	// Bubbles destroyed while they waited are empty references by now: they are dropped one by one
	// until a live one turns up or the pool runs out.
	while (!currentEmoji && !Pool().empty()) {
		currentEmoji = Pool().back();
		Pool().pop_back();
	}
	if (!currentEmoji) currentEmoji = &CreateEmoji();
	// It stays apart from the head over which it floats: whoever turns or goes would take it along.
	currentEmoji->SetActive(false);
	_skeletonGraphic = currentEmoji->GetInChildren<engine::Puppet>(true);
	auto* follows = currentEmoji->GetInChildren<FollowLocation>(true);
	// Set anew each time, since a pooled bubble still follows the head of whoever had it before.
	follows->Target = emojiAnchor ? emojiAnchor.Get() : &Owner();
	follows->Offset = anchorOffset;
	isInitialized = true;
}

void EntityEmoji::ShowEmoji(Emotion emotion) {
	Initialize();
	currentEmotion = emotion;
	currentEmoji->SetActive(true);
	_skeletonGraphic->SetAnimation(0, GetRelaventEmojiId(emotion), false);
}

void EntityEmoji::ShowRandomEmoji() {
	if (!emojiList.empty()) ShowEmoji(engine::Random::Pick(emojiList));
}

void EntityEmoji::HideEmoji() {
	if (currentEmoji) currentEmoji->SetActive(false);
}

void EntityEmoji::ReleaseEmoji() {
	HideEmoji();
	isInitialized = false;
	if (currentEmoji) Pool().push_back(currentEmoji);
	currentEmoji = nullptr;
}

}  // namespace game
