#pragma once

#include <string>
#include <string_view>

#include "engine/base/Ref.h"
#include "game/player/Walker.h"
#include "game/player/car/Chauffeur.h"

namespace engine {
class Object;
}

namespace game {

class GenericInteractable;
class Mission;
class MissionTask;
class WearSpecificClothesTask;
enum class Equipments;

// Plays missions as a player does who follows the arrow: walks, strikes, throws, picks up, buys and dresses, by the
// controls and buttons.
class MissionPlayer : public engine::Referable {
public:
	// `wait`: lets the game go on for so many seconds.
	explicit MissionPlayer(const std::function<void(double)>& wait);

	// Does what there is to do until the mission is over, for at most so many seconds of game; says whether it is won.
	bool Win(Mission& mission, double seconds = 600);

	void StrikeSomebody();
	void UseDoor();  // out of the house, or into it
	void Tap(std::string_view key, float seconds = 0.1f);

private:
	void LookAtRewards();
	void Do(MissionTask& task);
	void Meet(const MissionTask& task, engine::Object& person);
	bool Go(const glm::vec3& place, float within = 0.5f) { return walker_.GoTo(place, within); }
	void Drive(const MissionTask& task, const engine::Object& place);
	void Strike(engine::Object& target);
	void ThrowAt(engine::Object& target);  // what the hands hold
	bool PickUp(engine::Object& thing);
	void EmptyHands();
	void Buy(Equipments thing);
	void BuyCar(const std::string& name);
	void Open(const GenericInteractable& place);
	void Dress(const WearSpecificClothesTask& task);
	void SpoilSelfie(const engine::Object& place);
	void HoldOut();
	void UseNear(engine::Object& person);

	std::function<void(double)> Wait;
	Walker walker_;
	Chauffeur chauffeur_;
	double time_ = 0;
	int throws_ = 0;
};

}  // namespace game
