/*
 * Lets members of a group show random emojis while the group is visible. Frame compares the
 * visibility with `active` and starts or stops the Pass routine only when it changes. Pass goes
 * through the members in rounds and hands each emoji to a HideLater routine, which ends it.
 */
#include "game/npc/events/EmojiOnNPCEvent.h"

#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "game/npc/NpcMoods.h"
#include "game/npc/crowd/NPCEventSpawn.h"
#include "game/npc/crowd/NPC_Visibility.h"

namespace game {

REGISTER_COMPONENT(EmojiOnNPCEvent);

using engine::Random;
using engine::Seconds;

void EmojiOnNPCEvent::Created() {
	npcEvent = Get<NPCEventSpawn>();
}

void EmojiOnNPCEvent::Frame() {
	const bool isSeen = nPC_Visibility && nPC_Visibility->Visible();
	if (isSeen == active) return;
	active = isSeen;
	if (isSeen)
		pass_ = Run(Pass());
	else
		pass_.Stop();
}

engine::Routine EmojiOnNPCEvent::Pass() {
	for (;;) {
		co_await Seconds(emotionTime);
		// Until it is seen anew.
		if (npcEvent->npcs.empty()) co_return;
		// A copy, because the loop waits between members and the group's list may change
		// meanwhile.
		const auto members = npcEvent->npcs;
		int shown = 0;
		for (const auto& npc : members) {
			if (!npc || npc->Life().CurrentGoal != NPCGoal::None) continue;
			if (!emotionType.empty() && Random::Below(2) == 0) {
				npc->Moods->PlayEmoji(Random::Pick(emotionType));
				Run(HideLater(npc));
				if (++shown == 2) break;
			}
			co_await Seconds(delayShowEmojiTime);
		}
	}
}

engine::Routine EmojiOnNPCEvent::HideLater(engine::Ref<NpcController> npc) {
	co_await Seconds(stopEmojiTime);
	// The person may have gone during the wait.
	if (npc) npc->Moods->StopEmoji();
}

}  // namespace game
