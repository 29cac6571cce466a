#pragma once

#include "engine/base/Ref.h"

namespace game {

// The way into the game, whoever runs the program around it. The line to the backend must be there by then.
class Start : public engine::Referable {
public:
	// Names the layers, and loads the first scene; the game's services are made as soon as it is in.
	Start();

private:
	void SceneLoaded(const std::string& name);
};

}  // namespace game
