#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/RefForm.h"
#include "game/core/kinds/Emotion.h"

namespace game {

class NPCEventSpawn;
class NPC_Visibility;
class NpcController;

// While a group is seen, one or two of it show now and then how they feel.
class EmojiOnNPCEvent : public engine::Component {
protected:
	void Created() override;
	void Frame() override;

private:
	engine::Routine Pass();
	engine::Routine HideLater(engine::Ref<NpcController> npc);

	std::vector<Emotion> emotionType;
	engine::Ref<NPC_Visibility> nPC_Visibility;
	engine::Ref<NPCEventSpawn> npcEvent;
	int emotionTime = 5;              // seconds before each round
	float delayShowEmojiTime = 0.2f;  // seconds from one to the next
	float stopEmojiTime = 3;          // seconds that one is shown
	bool active = false;
	engine::RoutineHandle pass_;

	BOOST_DESCRIBE_CLASS(EmojiOnNPCEvent, (engine::Component), (), (),
						 (emotionType, nPC_Visibility, emotionTime, delayShowEmojiTime, stopEmojiTime))
};

}  // namespace game
