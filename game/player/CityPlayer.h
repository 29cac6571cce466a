#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Object.h"

namespace engine {
class Car;
}

namespace game {

class PlayerControllor;

// Who and where the player is in the city that stands now. The city tells it; everybody else asks here.
class CityPlayer {
public:
	static PlayerControllor* Character();
	static engine::Object* Place();  // the character, or the car that it sits in
	static engine::Car* Car();       // the player's own; none without one
	static bool IsInCar();
	static engine::Object* Fan();  // who goes everywhere with them; none in a developer's scene
	static bool HasBegun();
	static inline engine::Event<> Began;  // the city stands, and the player in it

	// Whoever leaves the city for a while is there again where they stood.
	static void WakeUpHere();

	// --- for the city
	static std::optional<glm::vec3> TakeWakeUpPlace() { return std::exchange(wakesUp_, std::nullopt); }
	static void Appear(PlayerControllor& character);
	static void Begin();
	static void SetCar(engine::Car* car);
	static void SetFan(engine::Object* fan) { fan_ = fan; }

private:
	static engine::Ref<PlayerControllor> character_;
	static engine::Ref<engine::Car> car_;
	static inline engine::Ref<engine::Object> fan_;
	static inline bool hasBegun_ = false;
	static inline std::optional<glm::vec3> wakesUp_;
};

}  // namespace game
