#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace game {

// The water around the city; its surface is where its object is. Whatever falls in splashes. Nobody drowns: the player,
// and the player's car, are on the nearest street again after a moment, however they came to be below the ground.
class Sea : public engine::Component {
protected:
	void Frame() override;
	void TriggerEntered(engine::Collider& other) override;

private:
	struct Bather {
		float since = 0;  // seconds
		bool IsThereTooLong(const engine::Object* who, float surface);
	};
	glm::vec3 Shore(const glm::vec3& place) const;

	engine::Asset<engine::Template> splash;
	glm::vec2 city{0};  // size of the ground that it surrounds, in metres
	Bather player_;
	Bather car_;

	BOOST_DESCRIBE_CLASS(Sea, (engine::Component), (), (), (splash, city))
};

}  // namespace game
