/*
 * Each method opens one popup with fixed sample content through the DialogMenuMaster, which must
 * exist by then. Conversations differ: they are loaded by a typed name and played in a speech box
 * spawned for them.
 */
#include "game/start/DialogMenuTest.h"

#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/InputField.h"
#include "engine/ui/SpriteAsset.h"
#include "game/core/StringUtilities.h"
#include "game/ui/guide/DialogManager.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(DialogMenuTest);

constexpr const char* Title = "hello";
constexpr const char* Message = "Welcome to the game";

void DialogMenuTest::OpenSingleDialog() {
	DialogMenuMaster::Instance->OpenDialogSingleOption(Title, Message);
}

void DialogMenuTest::OpenDoubleDialog() {
	DialogMenuMaster::Instance->OpenDialogDoubleOption(Title, Message, {}, {}, "mashy", "lala");
}

void DialogMenuTest::OpenDoubleImage() {
	// Shares no ownership: the pointer has no owner to count, so it never deletes the sprite. The
	// testImage asset has to keep it alive while the dialog shows it.
	const std::shared_ptr<const engine::Sprite> image(std::shared_ptr<void>(), testImage.Get());  // the asset stays
	DialogMenuMaster::Instance->OpenDialogWithImage(Title, Message, image);
}

void DialogMenuTest::OpenDialogRewards() {
	// Rewards are written as a kind, a colon and an amount.
	DialogMenuMaster::Instance->OpenDialogRewards(Title, Message, {"Gems:30", "Money:500"});
}

void DialogMenuTest::OpenDialogMissionInfo() {
	DialogMenuMaster::Instance->OpenMissionInf(Title, Message, 500, 100);
}

void DialogMenuTest::OpenDialogPrice() {
	// The callback opens the single dialog, which makes it visible that the choice came through.
	DialogMenuMaster::Instance->OpenDialPay(Title, Message, {this, &DialogMenuTest::OpenSingleDialog},
											StringUtilities::Price(20, HtmlSprites::gems), 0);
}

void DialogMenuTest::OpenConversation() {
	const std::string& name = conversationName->Text();
	// Declared outside the try block, since it is used after the load has succeeded.
	engine::Asset<Conversation> conversation;
	try {
		conversation = engine::Asset<Conversation>(name);
	} catch (const engine::ContentError& fault) {
		// A name that cannot be loaded shows up as the title, with the reason below it.
		return DialogMenuMaster::Instance->OpenDialogSingleOption(name, fault.what());
	}
	DialogManager& box = speech->Spawn<DialogManager>();
	// Connected before the conversation starts, so that even one that ends at once removes its
	// box. The lambda refers to the spawned component itself, which outlives this function.
	box.OnDialogFinished.Add(&box, [&box] { box.Owner().Destroy(); });
	box.conversation = conversation;
	box.TestConversation();
}

}  // namespace game
