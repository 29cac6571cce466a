/*
 * Writes the object's world position and its anchored position on the screen, renewed every frame.
 * Created makes the two labels that Frame then fills.
 */
#include "game/ui/map/DebugUIPosition.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"

namespace game {

REGISTER_COMPONENT(DebugUIPosition);

void DebugUIPosition::Created() {
	world_ = &AddLine(0);
	rect_ = &AddLine(30);
}

engine::Label& DebugUIPosition::AddLine(float y) {
	// On the root canvas, so the lines don't move with the object they describe.
	engine::Canvas& canvas = engine::RectTransform::Of(Owner())->GetCanvas()->Root();
	engine::Object& line = engine::World::Current().Create("Position", &canvas.Owner());
	auto& rect = line.GetOrAdd<engine::RectTransform>();
	// Anchors and pivot share the lower left corner, so y is simply the height above the bottom
	// edge: 0 for the first line, 30 for the second.
	rect.SetAnchors({0, 0}, {0, 0});
	rect.SetPivot({0, 0});
	rect.SetAnchoredPosition({0, y});
	rect.SetSizeDelta({500, 70});
	auto& label = line.Add<engine::Label>();
	label.SetSize(20);  // each stays on its line
	return label;
}

void DebugUIPosition::Frame() {
	worldPosition = Owner().Position();
	rectPosition = engine::RectTransform::Of(Owner())->AnchoredPosition();
	const auto text = [](const glm::vec3& p) { return fmt::format("({:.2f}, {:.2f}, {:.2f})", p.x, p.y, p.z); };
	world_->SetText("Transform postion : " + text(worldPosition));
	rect_->SetText("Rect postion : " + text(glm::vec3(rectPosition, 0)));
}

}  // namespace game
