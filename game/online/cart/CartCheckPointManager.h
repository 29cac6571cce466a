#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace game::CartMiniGame {

// The track's gates, and which of them the player's own kart has passed in this lap. A lap counts when all were, one
// after the other.
class CartCheckPointManager : public engine::Component {
public:
	static inline engine::Ref<CartCheckPointManager> instance;

	int Count() const;
	// Whether somebody who stands there may just have passed it.
	bool IsAt(int id, const glm::vec3& place) const;
	void CheckPointReached(int id);
	bool CheckPointsCompleted() const { return Passed() == Count(); }
	int Passed() const;
	void ResetCheckPoints() { reached_.clear(); }

protected:
	void Created() override { instance = this; }

private:
	std::vector<bool> reached_;
	BOOST_DESCRIBE_CLASS(CartCheckPointManager, (engine::Component), (), (), ())
};

class CartCheckPoint : public engine::Component {
public:
	int Id = 0;  // its place along the track, from 0

protected:
	void TriggerEntered(engine::Collider& other) override;
	BOOST_DESCRIBE_CLASS(CartCheckPoint, (engine::Component), (Id), (), ())
};

}  // namespace game::CartMiniGame
