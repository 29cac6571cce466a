#pragma once

#include "engine/scene/Component.h"

namespace game {

class NpcController;
class Path;

// Makes somebody wait at the start of a path and run along it once the player has come near: after a moment of panic,
// which the camera shows.
class NpcChase : public engine::Component {
public:
	void Initialize(Path& path);
	void GiveUp();  // was caught, or the mission is over
	engine::Event<> OnStartChase;
	engine::Event<> OnNpcEscaped;

protected:
	void Frame() override;
	void Disabled() override { GiveUp(); }

private:
	void WaitAtStart();
	engine::Routine TakeFright();
	void Run();
	void Escape();
	void ShowNpc(bool npc);

	engine::Ref<NpcController> _npcController;
	engine::Ref<Path> _npcPath;
	float radiusChase = 6;       // metres at which the player is noticed
	float cutsceneDuration = 2;  // seconds
	float walkingDistance_ = 5;  // metres to the start from which they walk there
	bool waits_ = false;
	bool isShown_ = false;  // by the camera
	engine::RoutineHandle fright_;

	BOOST_DESCRIBE_CLASS(NpcChase, (engine::Component), (), (), (radiusChase, cutsceneDuration))
};

}  // namespace game
