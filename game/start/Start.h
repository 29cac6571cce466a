#pragma once

#include "engine/base/Ref.h"

namespace game {

// The way into the game, whoever runs the program around it. The line to the backend must be there by then.
class Start : public engine::Referable {
public:
	// Loads the first scene; the game's services are made as soon as it is in.
	Start();
	// Names the layers, forgets earlier games and lets players meet; enough for a scene that stands alone.
	static void Prepare();

private:
	void SceneLoaded(const std::string& name);
};

}  // namespace game
