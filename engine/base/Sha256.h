#pragma once

#include <string>
#include <string_view>

namespace engine {

// The digest of the bytes, as 64 hexadecimal digits.
std::string Sha256(std::string_view bytes);

}  // namespace engine
