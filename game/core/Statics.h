#pragma once

#include <functional>

namespace game {

// State that belongs to no object, and so outlives the world: whoever keeps some says here how it becomes as new.
//   static const Statics::Cleaner dataContainerCleaner([] { DataContainer::CleanUp(); });   in the .cpp
class Statics {
public:
	static void OnNewGame(std::function<void()> clean);
	// Before another game begins in the same program, as every test does.
	static void NewGame();

	struct Cleaner {
		explicit Cleaner(std::function<void()> clean) { OnNewGame(std::move(clean)); }
	};
};

}  // namespace game
