#pragma once

#include <glm/glm.hpp>

#include <functional>
#include <string>
#include <string_view>

namespace engine {
class Object;
}

namespace game {

class Mission;
class MissionTask;
class NpcController;
enum class ThrowableType;

// Plays missions as a player would: strikes, throws, picks up, buys and dresses. Only the ways in between take no time.
class MissionPlayer {
public:
	// `wait`: lets the game go on for so many seconds.
	explicit MissionPlayer(std::function<void(double)> wait) : Wait(std::move(wait)) {}

	// Does what there is to do, for at most so many moves; false when that wasn't enough.
	bool Win(Mission& mission, int moves = 150);

	void Go(const glm::vec3& place);
	void Tap(std::string_view key, float seconds = 0.1f);

private:
	void LookAtRewards();
	void GetUp();
	void Do(MissionTask& task);
	NpcController* Somebody(const MissionTask& task);
	void Strike(engine::Object& target);
	void ThrowAt(ThrowableType type, const glm::vec3& target);
	bool Take(ThrowableType type);
	bool PickUp(engine::Object& thing);
	void BuyCar(const std::string& name);
	void SpoilSelfie();
	void HoldOut();
	void UseNear(std::string_view tool, NpcController& npc);

	std::function<void(double)> Wait;
	// Whatever stands in the way of one try, the next one comes from another side.
	struct Side {
		glm::vec3 from;
		std::string_view aim;
	};
	const Side& NextSide();
	void StandBefore(const glm::vec3& target, float distance, const Side& side);

	std::size_t tries_ = 0;
	float way_ = 0;  // around those who are after the player
};

}  // namespace game
