#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace game {

class NPCEventSpawn;
class NpcController;

// What a person does together with others, such as quarrelling or taking a picture of all of them. A blow at one stops
// them all, and the last one back on its feet starts them again.
class NpcCompany : public engine::Component {
public:
	// --- with whom
	void AddConectedNPC(NpcController* other);
	void StopListenForNPC();
	const std::vector<engine::Ref<NpcController>>& RelatedNPC() const { return relatedNPC; }
	bool IsAlone() const { return relatedNPC.empty(); }
	NPCEventSpawn* NpcEvent() const { return npcEvent; }
	void Join(NPCEventSpawn& event);
	void Leave();
	void Reset();  // for another life

	// --- all at once
	void StopRole();
	void EnableRole();
	void BackToActivity();
	void LoseTouch() { ReadyToParticipate = inActivity = false; }  // a blow sees to that
	bool IsInActivity() const { return inActivity; }

	// --- a picture that the player may walk into
	void SetInEvent(bool leads) { inEvent = leads; }
	bool IsInEvent() const { return inEvent; }
	bool CheckPlayerSelfie();

protected:
	void Created() override;
	void Disabled() override { StopListenForNPC(); }

private:
	bool IsPlayerInSelfieRange() const;
	bool IsPlayerWithinSelfieAngle() const;

	engine::Ref<NpcController> npc_;
	engine::Ref<NPCEventSpawn> npcEvent;
	std::vector<engine::Ref<NpcController>> relatedNPC;
	bool ReadyToParticipate = false;
	bool inActivity = false;
	bool inEvent = false;

	BOOST_DESCRIBE_CLASS(NpcCompany, (engine::Component), (), (), ())
};

}  // namespace game
