#pragma once

#include <filesystem>
#include <initializer_list>
#include <string>

namespace game {

// What proves to the backend who somebody is: a random hexadecimal number, made when it is first asked for, and kept in
// private files that all say the same. Never for the log.
class KeptSecret {
public:
	// Empty when it can't be read or kept.
	static std::string Get(std::initializer_list<std::filesystem::path> files, std::size_t letters);
};

}  // namespace game
