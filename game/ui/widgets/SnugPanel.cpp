/*
 * Fits the panel's height to the first active list, late in each frame. A height other than the
 * one set last came from elsewhere and becomes the new upper limit.
 */
#include "game/ui/widgets/SnugPanel.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"

namespace game {

REGISTER_COMPONENT(SnugPanel);

void SnugPanel::LateFrame() {
	auto& panel = *engine::RectTransform::Of(Owner());
	const glm::vec2 size = panel.Size();
	if (size.y != shown_) most_ = size.y;  // as authored, or as it is while the screen is held upright
	const auto list = std::ranges::find_if(lists, [](const auto& each) { return each && each->IsActive(); });
	if (list == lists.end()) return;
	const glm::vec2 view = engine::RectTransform::Of((*list)->Owner())->Size();
	// What surrounds the list plus what its content wants: 800 - 600 + 350 makes 550.
	const float wanted = size.y - view.y + (*list)->Content()->WantedHeight(view.x);
	shown_ = std::clamp(std::ceil(wanted), std::min(least, most_), most_);
	if (shown_ != size.y) panel.SetSize({size.x, shown_});
}

}  // namespace game
