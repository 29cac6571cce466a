#pragma once

namespace game {

// The first code of the game that runs.
class Bootstrap {
public:
	// Makes the services that live as long as the program, in the order in which they need each other. Does nothing
	// when a developer starts from another scene than "Bootstrap".
	static void BeginProcess();
	// The same from any scene, for tests and for developers' scenes.
	static void Services();
};

}  // namespace game
