#pragma once

#include <string>

namespace engine {

// The country of the language and region that this device is set to: two capitals, or empty when it names none.
std::string DeviceCountry();
// The language alone: "ar".
std::string DeviceLanguage();

}  // namespace engine
