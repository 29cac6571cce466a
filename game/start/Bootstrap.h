#pragma once

namespace game {

// The first code of the game that runs.
class Bootstrap {
public:
	// Makes the services that live as long as the program, in the order in which they need each other. Does nothing
	// when a developer starts from another scene than "Bootstrap".
	static void BeginProcess();
};

}  // namespace game
