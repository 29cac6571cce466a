#pragma once

#include <filesystem>

#include "engine/sound/Samples.h"

namespace engine {

// What is heard of the game while it is played in stepped time; written into a file at its end.
class Recording {
public:
	explicit Recording(std::filesystem::path file);
	~Recording();
	// To what the last frame has brought.
	void Listen(double seconds);

private:
	std::filesystem::path file_;
	Samples heard_{2, {}};
};

}  // namespace engine
