#pragma once

#include <string>
#include <string_view>

#include "engine/base/Ref.h"
#include "game/player/Walker.h"

namespace engine {
class Object;
}

namespace game {

class GenericInteractable;
class Mission;
class MissionTask;
class NpcController;
enum class Equipments;
enum class ThrowableType;

// Plays missions as a player does: walks, strikes, throws, picks up, buys and dresses, by the controls and buttons.
class MissionPlayer : public engine::Referable {
public:
	// `wait`: lets the game go on for so many seconds.
	explicit MissionPlayer(const std::function<void(double)>& wait);

	// Does what there is to do until the mission is over, for at most so many seconds of game; says whether it is won.
	bool Win(Mission& mission, double seconds = 600);

	void StrikeSomebody();
	void Tap(std::string_view key, float seconds = 0.1f);

private:
	void LookAtRewards();
	void Do(MissionTask& task);
	bool Go(const glm::vec3& place, float within = 0.5f) { return walker_.GoTo(place, within); }
	void UseDoor();
	void Search();
	void Chase(const MissionTask& task);
	NpcController* Somebody(const MissionTask& task);
	void Strike(engine::Object& target);
	void ThrowAt(ThrowableType type, engine::Object& target);
	bool Take(ThrowableType type);
	bool PickUp(engine::Object& thing);
	void EmptyHands();
	void Buy(Equipments thing);
	void BuyCar(const std::string& name);
	void Open(const GenericInteractable& place);
	void SpoilSelfie();
	void HoldOut();
	void UseNear(std::string_view tool, NpcController& npc);

	std::function<void(double)> Wait;
	Walker walker_;
	double time_ = 0;
	std::size_t tries_ = 0;  // what didn't work at one place may at the next
};

}  // namespace game
