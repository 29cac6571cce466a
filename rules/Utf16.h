#pragma once

#include <string>
#include <string_view>

namespace rules {

// Texts in the 16-bit units in which names are measured. Bytes that are no UTF-8 become U+FFFD.
std::u16string ToUtf16(std::string_view text);
std::string FromUtf16(std::u16string_view units);

}  // namespace rules
