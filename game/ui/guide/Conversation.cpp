/*
 * Answers questions about single lines of a conversation; an index outside the lists throws
 * std::out_of_range.
 */
#include "game/ui/guide/Conversation.h"

namespace game {

REGISTER_ASSET(Conversation);

const DialogSpeaker& Conversation::Speaker(int currentDialog) const {
	// Not for replies: their speakerId of -1 turns into a huge index, so callers check IsReply
	// first.
	return speakers.at(static_cast<std::size_t>(Line(currentDialog).speakerId));
}

const engine::Sprite* Conversation::GetCurrentSpeakerSprite(int currentDialog) const {
	const DialogSpeaker& speaker = Speaker(currentDialog);
	if (speaker.images.empty()) return nullptr;
	return speaker.images.at(static_cast<std::size_t>(Line(currentDialog).imageIndex)).Get();
}

bool Conversation::PlaySound(int conversationId, Sounds& soundToPlay) const {
	const Dialog& line = Line(conversationId);
	soundToPlay = line.makeSound ? line.sound : Sounds{};
	return line.makeSound;
}

}  // namespace game
