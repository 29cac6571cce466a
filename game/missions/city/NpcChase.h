#pragma once

#include <functional>

#include "engine/scene/Component.h"

namespace game {

class ChaseStartPoint;
class NpcController;
class Path;

// Makes somebody wait at the start of a path and run along it once the player has come near. The camera shows their
// panic and how they get away; then the chase begins.
class NpcChase : public engine::Component {
public:
	void Initialize(Path& path);
	std::function<bool()> IsPlayerReady = [] { return true; };  // nobody else frightens them
	void GiveUp();                                              // was caught, or the mission is over
	engine::Event<> OnStartChase;
	engine::Event<> OnNpcEscaped;

protected:
	void Frame() override;
	void Disabled() override { GiveUp(); }

private:
	void WaitAtStart();
	void FeelBlow();
	engine::Routine TakeFright();
	void Run();
	void StartChase();
	void LeaveStart();
	void Escape();
	void ShowNpc(bool npc);

	engine::Ref<NpcController> _npcController;
	engine::Ref<Path> _npcPath;
	float cutsceneDuration = 2;  // seconds
	float runSpeed_ = 3.2f;      // m/s: whoever runs after them, and walks when out of breath, gains on them
	float walkingDistance_ = 5;  // metres to the start from which they walk there
	bool isShown_ = false;       // by the camera
	bool runs_ = false;
	bool waits_ = false;  // for a player who is with friends
	engine::Ref<ChaseStartPoint> start_;
	engine::RoutineHandle fright_;

	BOOST_DESCRIBE_CLASS(NpcChase, (engine::Component), (), (), (cutsceneDuration))
};

}  // namespace game
