#pragma once

#include <glm/glm.hpp>

#include "engine/scene/Component.h"
#include "game/core/kinds/ISoundEntity.h"
#include "game/ui/guide/Conversation.h"

namespace engine {
class AudioSource;
class Picture;
}  // namespace engine

namespace game {

class DialogUI;

// Plays one conversation, line by line; the player can't walk off meanwhile. A tap hurries a line, the next one turns
// the page; the player's own replies wait for their button. It goes on while the game's clock stands still: whoever
// begins to speak then lies over the menu that stopped it.
class DialogManager : public engine::Component, public ISoundEntity {
public:
	engine::Event<> OnDialogFinished;

	void StartConversation(const Conversation& newConversation);
	// The one that it holds, for those who write them.
	void TestConversation() { StartConversation(*conversation); }
	engine::Asset<Conversation> conversation;

	void NextDialog();
	void Tap();
	void ApplyDialogData();

	void OpenDialog();
	void SetPosition(const glm::vec2& dialogPosition);
	// Dims the game behind the box.
	void EnableBackground(bool enabled);

	bool disableTouchSkip = false;  // taps do nothing

protected:
	void Created() override;
	void Frame() override;

private:
	engine::Routine SayFirstLine();
	void ShowReply();
	void LeadKeysTo(engine::Object& control);
	void Murmur(char32_t letter);
	bool IsOver() const;

	int currentDialogIndex = 0;
	engine::Ref<DialogUI> dialogBox;
	engine::Ref<engine::Object> playerButton;
	engine::Ref<engine::Picture> backgroundImage;
	engine::Ref<engine::Object> turnsPage;  // shown when a tap leads on
	engine::Ref<engine::AudioSource> voice;
	float touchDelayTimer = 0;  // seconds in which taps don't count

	const Conversation* played_ = nullptr;
	int lettersToSyllable_ = 0;

	BOOST_DESCRIBE_CLASS(DialogManager, (engine::Component),
						 (conversation, disableTouchSkip, TestConversation, NextDialog, Tap), (),
						 (dialogBox, playerButton, backgroundImage, turnsPage, voice))
};

}  // namespace game
