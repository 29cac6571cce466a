#pragma once

#include <array>

#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/LayerMask.h"

namespace engine {
class Camera;
}

namespace game {

class FadingObject;
class ObjectDitherHandle;

// Keeps the player, or the car, and the street around in sight: buildings between them and the camera become
// see-through.
class FadeBlockingObject : public engine::Component {
public:
	// Does nothing before it has somebody to look at.
	void SetPlayer(engine::Object* character);
	void SetCar(engine::Object* car) { playerCar = car; }
	void ChangeTargetToPlayerCar();
	void ChangeTargetToPlayerCharacter();

	bool InCar = false;
	float playerSpeed = 0;    // of the car
	int playerDirection = 0;  // of the car: 1 forwards, -1 backwards, 0 at rest

	static ObjectDitherHandle* GetDitherObjectFromHit(const engine::Hit& hit);
	static FadingObject* GetFadingObjectFromHit(const engine::Hit& hit);

protected:
	void Created() override;
	void Frame() override;

private:
	void CollectBlockingObjects();
	void LookBeside(const glm::vec3& side);
	void LookAt(const glm::vec3& place);
	void LookAhead();
	void LookAround();
	bool IsFree(const glm::vec3& direction, float distance) const;
	void LookFrom(const glm::vec3& origin, const glm::vec3& direction, float distance);
	using Handles = std::vector<engine::Ref<ObjectDitherHandle>>;
	void Meet(const glm::vec3& origin, const glm::vec3& direction, float distance, Handles& met);

	engine::Ref<engine::Object> player;  // whom it keeps in sight now
	engine::Ref<engine::Object> playerCharacter;
	engine::Ref<engine::Object> playerCar;
	engine::Ref<engine::Camera> playerCamera;
	engine::LayerMask layerMask;
	float playerOffset = 4.5f;  // metres that are kept free on each side, on foot and in the car
	float carOffset = 10;
	float carSpeedDistance = 25;  // metres ahead of a fast car
	float currentOffcet = 0;

	// A building blocks once it was met in two frames.
	Handles currentBlockingObjectsDither;
	Handles newBlockingObjectsDither;
	std::array<engine::Hit, 10> hits;

	// What stands nearer than the player, all over the picture. One column is looked through in each frame.
	static constexpr std::size_t Columns = 12, Rows = 7;
	std::array<std::array<Handles, Rows>, Columns> before_;
	std::size_t column_ = 0;

	BOOST_DESCRIBE_CLASS(FadeBlockingObject, (engine::Component), (), (),
						 (playerCamera, layerMask, playerOffset, carOffset, carSpeedDistance))
};

}  // namespace game
