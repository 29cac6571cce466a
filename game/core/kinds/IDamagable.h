#pragma once

namespace engine {
class Object;
}

namespace game {

// Whatever feels it when it is hit, be it by a fist or by an apple.
class IDamagable {
public:
	virtual ~IDamagable() = default;
	virtual void Damage(engine::Object& attacker) = 0;
};

}  // namespace game
