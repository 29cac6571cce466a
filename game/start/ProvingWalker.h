#pragma once

#include "engine/content/Template.h"
#include "engine/input/ActionMap.h"
#include "engine/scene/Component.h"

namespace engine {
class Animator;
class CharacterMover;
}  // namespace engine

namespace game {

class Pickable;

// The figure that a person moves over the proving ground: walks, runs, hops, strikes, throws balls, carries things
// and takes the car.
class ProvingWalker : public engine::Component {
public:
	// From the clips of its blows.
	void ActivateHitBox();
	void ThrowBall();

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;
	void Frame() override;

private:
	void Walk(const glm::vec2& way, bool runs);
	void Hop();
	bool BoardCar();
	bool TakeThing();
	void LetGo(engine::ActionMap& player);

	float walkSpeed_ = 1.7f;  // m/s
	float runSpeed_ = 5;
	float hopSpeed_ = 4.2f;  // upwards
	float blow_ = 60;        // newton seconds
	engine::Asset<engine::Template> ball_;

	std::optional<engine::ActionMaps> input_;
	engine::Ref<engine::CharacterMover> mover_;
	engine::Ref<engine::Animator> animator_;
	engine::Ref<Pickable> thing_;  // in the hands
	glm::vec3 velocity_{0};
	float rising_ = 0;  // m/s, while it hops
	bool hops_ = false;

	BOOST_DESCRIBE_CLASS(ProvingWalker, (engine::Component), (ActivateHitBox, ThrowBall), (),
						 (walkSpeed_, runSpeed_, hopSpeed_, blow_, ball_))
};

}  // namespace game
