/*
 * Scans the raw text once with a stack of member counts, one for each open bracket, and stops at
 * the first bound exceeded.
 */
#include "engine/base/JsonBounds.h"

#include <vector>

namespace engine {

bool JsonBounds::Hold(std::string_view text) const {
	std::vector<int> members;  // of what is open
	for (std::size_t i = 0; i < text.size(); ++i) {
		switch (text[i]) {
			case '"':
				for (++i; i < text.size() && text[i] != '"'; ++i)
					if (text[i] == '\\') ++i;
				break;
			case '[':
			case '{':
				// Members are counted by their commas, so the count starts at one: [1,2,3] has two
				// commas and counts three.
				members.push_back(1);
				if (static_cast<int>(members.size()) > deepest) return false;
				break;
			case ']':
			case '}':
				if (!members.empty()) members.pop_back();
				break;
			case ',':
				if (!members.empty() && ++members.back() > mostMembers) return false;
				break;
			default: break;
		}
	}
	return true;
}

}  // namespace engine
