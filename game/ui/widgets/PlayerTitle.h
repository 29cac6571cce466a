#pragma once

namespace engine {
class LocalizedText;
}

namespace game {

struct PlayerTitle {
	// By its place in the table of levels; empty and false for whoever has none.
	static bool Show(engine::LocalizedText& text, int playerTitleIndex);
};

}  // namespace game
