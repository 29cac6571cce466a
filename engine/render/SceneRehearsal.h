#pragma once

#include <compare>
#include <set>

#include "engine/render/ScenePainter.h"

namespace engine {

enum class Surface;

// Draws one of each sort of thing that a world consists of, where nobody sees it: see Backstage. It shares nothing with
// the world, so the world can go on meanwhile.
class SceneRehearsal {
public:
	SceneRehearsal(const std::vector<DrawItem>& items, const Daylight& daylight, const DrawView& view, int shadowPixels,
				   bool softShadows);

	void Run() const;

private:
	// As far as drivers tell things apart.
	struct Sort {
		Surface surface;
		bool hasPicture, hasBones;
		auto operator<=>(const Sort&) const = default;
	};
	std::set<Sort> sorts_;
	std::shared_ptr<const Daylight> daylight_;
	DrawView view_;
	int shadowPixels_;
	bool softShadows_;
};

}  // namespace engine
