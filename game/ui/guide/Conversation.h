#pragma once

#include <string>
#include <vector>

#include "engine/sound/SoundClip.h"
#include "engine/ui/SpriteAsset.h"
#include "game/core/kinds/Sounds.h"

namespace game {

struct DialogSpeaker {
	int id = 0;
	std::string name;
	std::vector<engine::Asset<engine::Sprite>> images;     // portraits
	std::vector<engine::Asset<engine::SoundClip>> murmur;  // syllables, one of them every few letters
	float pitch = 1;                                       // of the voice
};
BOOST_DESCRIBE_STRUCT(DialogSpeaker, (), (id, name, images, murmur, pitch))

struct Dialog {
	static constexpr int Reply = -1;

	std::string text;   // its key
	int speakerId = 0;  // by its place in the list; Reply: the player's own words
	int imageIndex = 0;
	bool makeSound = false;
	Sounds sound{};
};
BOOST_DESCRIBE_STRUCT(Dialog, (), (text, speakerId, imageIndex, makeSound, sound))

// What people say to the player, line by line. The first line is a speaker's.
class Conversation {
public:
	int LineCount() const { return static_cast<int>(dialogs.size()); }
	bool IsReply(int currentDialog) const { return Line(currentDialog).speakerId == Dialog::Reply; }
	const std::string& GetCurrentDialogText(int currentDialog) const { return Line(currentDialog).text; }
	// None when the speaker has no portraits.
	const engine::Sprite* GetCurrentSpeakerSprite(int currentDialog) const;
	const DialogSpeaker& Speaker(int currentDialog) const;
	bool PlaySound(int conversationId, Sounds& soundToPlay) const;

private:
	const Dialog& Line(int index) const { return dialogs.at(static_cast<std::size_t>(index)); }

	std::vector<DialogSpeaker> speakers;
	std::vector<Dialog> dialogs;
	BOOST_DESCRIBE_CLASS(Conversation, (), (), (), (speakers, dialogs))
};

}  // namespace game

template <>
struct engine::AssetKind<game::Conversation> : engine::RecordAsset<game::Conversation> {
	static constexpr auto Name = "conversation";
};
