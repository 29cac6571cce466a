#pragma once

#include "engine/session/NetworkBehaviour.h"

namespace engine {

// Keeps an object where its authority has it, moving there evenly, and never faster than such a thing can.
class NetworkTransform : public NetworkBehaviour {
public:
	// Somebody here knows better where the object is between its jumps.
	void LetGo() { free_ = true; }
	void SetFastest(float metresASecond) { fastest_ = metresASecond; }
	float Fastest() const { return fastest_; }
	// Where its authority has it just now; it may be seen some steps behind.
	const glm::vec3& ToldPosition() const { return position_; }
	NETWORKED(position_, rotation_)

protected:
	void Spawned() override;
	void Tick(float seconds) override;
	void StateChanged() override;
	void Frame() override;

private:
	float fastest_ = 8;  // metres a second

	glm::vec3 position_{0};
	glm::quat rotation_{1, 0, 0, 0};
	float untilThere_ = 0;  // seconds
	bool free_ = false;

	BOOST_DESCRIBE_CLASS(NetworkTransform, (NetworkBehaviour), (), (), (fastest_))
};

}  // namespace engine
