#pragma once

#include "engine/session/NetworkBehaviour.h"

namespace engine {

// Keeps an object where its authority has it, moving there softly.
class NetworkTransform : public NetworkBehaviour {
public:
	// At once, everywhere.
	void Teleport(const glm::vec3& position, const glm::quat& rotation);
	// Somebody here knows better where the object is between its jumps.
	void LetGo() { free_ = true; }
	NETWORKED(position_, rotation_, jumps_)

protected:
	void Spawned() override;
	void Tick(float seconds) override;
	void StateChanged() override;
	void Frame() override;

private:
	glm::vec3 position_{0};
	glm::quat rotation_{1, 0, 0, 0};
	int jumps_ = 0;
	int jumped_ = 0;  // as this peer knows it
	bool free_ = false;

	BOOST_DESCRIBE_CLASS(NetworkTransform, (NetworkBehaviour), (), (), ())
};

}  // namespace engine
