#pragma once

#include <functional>

#include "engine/scene/Component.h"

namespace game {

// Where somebody waits to be chased. Tells when the player comes near, and then when the one who waited has got away.
class ChaseStartPoint : public engine::Component {
public:
	engine::Event<> OnPlayerEntered;
	engine::Event<ChaseStartPoint*> OnNpcExit;
	void SetNpc(engine::Object& runner) { npc = &runner; }
	std::function<bool()> IsPlayerReady = [] { return true; };  // nobody else has come, however near
	void NoticePlayer();                                        // also from afar

protected:
	void Frame() override;

private:
	engine::Ref<engine::Object> npc;
	float radius_ = 4;         // metres
	float radiusChase = 1.5f;  // how much further it reaches once the player is there
	bool isPlayerEntered = false;

	BOOST_DESCRIBE_CLASS(ChaseStartPoint, (engine::Component), (), (), (radius_, radiusChase))
};

}  // namespace game
