#pragma once

namespace game {

// A pooled thing that has something to prepare, once, when its copy is made.
class Iinit {
public:
	virtual ~Iinit() = default;
	virtual void Init() = 0;
};

}  // namespace game
