/*
 * Keeps one list of layer names for the whole program, in which the index of a name is its layer
 * number and so its bit in a mask.
 */
#include "engine/scene/Layers.h"

#include <string>

#include "engine/base/Log.h"

namespace engine {
namespace {

std::vector<std::string>& Names() {
	static std::vector<std::string> names{"Default"};
	return names;
}

}  // namespace

void Layers::SetNames(std::vector<std::string> names) {
	Names() = std::move(names);
}

int Layers::Number(std::string_view name) {
	const auto found = std::find(Names().begin(), Names().end(), name);
	return found == Names().end() ? -1 : static_cast<int>(found - Names().begin());
}

std::string_view Layers::Name(int layer) {
	return layer >= 0 && layer < static_cast<int>(Names().size())
			   ? std::string_view(Names()[static_cast<std::size_t>(layer)])
			   : std::string_view();
}

uint32_t Layers::Mask(std::initializer_list<std::string_view> names) {
	// Unknown names are logged and add no bit. With the names Default, Ground, House, asking for
	// the last two gives 2 | 4 = 6.
	uint32_t mask = 0;
	for (std::string_view name : names) {
		const int layer = Number(name);
		if (layer < 0)
			Log::Error("No layer is called {}", name);
		else
			mask |= 1u << layer;
	}
	return mask;
}

}  // namespace engine
