#pragma once

#include <glm/glm.hpp>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace game {

class PlayerControllor;

// Where the blows of others arrive, and the player's own begin.
class Player_Hit : public engine::Component {
public:
	// By the person with this id.
	void TakeHit(const glm::vec3& point, const std::string& npcId);
	// A blow from there at whatever that is. Whether it was a person who felt it.
	bool Strike(engine::Collider& other, const glm::vec3& from);
	// Turns to the nearest that a blow can mean, if there is something.
	bool FaceTarget();
	void CreateHitEffect(const glm::vec3& point) const;

protected:
	void Created() override;

private:
	engine::Asset<engine::Template> hitParticle;
	engine::Ref<PlayerControllor> _playerControllor;
	BOOST_DESCRIBE_CLASS(Player_Hit, (engine::Component), (), (), (hitParticle))
};

}  // namespace game
