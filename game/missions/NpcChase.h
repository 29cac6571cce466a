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

private:
	engine::Routine TakeFright();
	void Run();
	void Escape();
	void ShowNpc(bool npc);

	engine::Ref<NpcController> _npcController;
	engine::Ref<Path> _npcPath;
	float radiusChase = 6;       // metres at which the player is noticed
	float cutsceneDuration = 2;  // seconds
	bool waits_ = false;

	BOOST_DESCRIBE_CLASS(NpcChase, (engine::Component), (), (), (radiusChase, cutsceneDuration))
};

}  // namespace game
