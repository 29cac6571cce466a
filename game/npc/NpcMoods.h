#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/Emotion.h"
#include "game/core/kinds/NpcAction.h"
#include "game/npc/NPCBehavior.h"
#include "game/npc/mood/Stat.h"

namespace game {

class EntityEmoji;
class NPCReactionVFX;
class NpcController;
class Stats;
class SwapRole;

// How a person feels, as one sees and hears it: a mood that breaks out interrupts what they do, and anything may show
// in a bubble over the head and be cried aloud.
class NpcMoods : public engine::Component {
public:
	engine::Ref<Stats> StatsCtrl;
	bool inOverrideRole = false;  // a mood shows
	void Reset();                 // for another life

	// --- in a bubble over the head
	bool CanPlayEmoji = true;
	void PlayEmoji(Emotion emotion);
	void PlayEmoji(Emotion emotion, float factor);  // with that chance, aloud, and in red when it was hit
	void PlayReactionEmoji(float factor);
	void StopEmoji();
	void StopFuming();

	// --- aloud, and with the whole body
	void PlayAudio(Emotion emotion);
	void PlaySurprisedAudio();
	void PlayEmote();

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;

private:
	void StatsCheck(Stat stat, bool isExtraState);
	void HandleStat(bool active, NPCBehavior npcBehavior, NpcAction npcAction, bool isExtraState);
	void HandleStatActive(NPCBehavior npcBehavior, NpcAction npcAction, bool isExtraState);
	void HandleStatInActive(bool isExtraState);
	void HandleClappingStat(bool active);
	void EvaluateAnimStat(bool isExtraState);
	static bool CheckIfEmojiPass(float factor);

	bool CheckNPCStats = true;  // follows its moods
	engine::Ref<NpcController> npc_;
	engine::Ref<EntityEmoji> _entityEmoji;
	engine::Ref<NPCReactionVFX> _nPCReactionVFX;
	engine::Ref<SwapRole> _swapRole;

	BOOST_DESCRIBE_CLASS(NpcMoods, (engine::Component), (), (), (CheckNPCStats))
};

}  // namespace game
