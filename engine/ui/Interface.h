#pragma once

#include <glm/glm.hpp>

#include <vector>

#include "engine/scene/World.h"
#include "engine/ui/Box.h"
#include "engine/ui/Painter.h"

namespace engine {

class Canvas;
class Graphic;
class RectTransform;

class InterfaceRenderer;
class Renderer;

// Settles all canvases at the end of each frame, tells what lies under a finger, and draws them over the world.
// Works without a display: the screen is then as large as SetScreen says.
class Interface : public System {
public:
	static Interface& Current() { return World::Current().Use<Interface>(); }
	Interface();
	~Interface() override;

	// In pixels. The safe part is free of notches and rounded corners, measured from the lower left.
	glm::vec2 Screen() const;
	Box SafeArea() const { return safeArea_.value_or(Box{{0, 0}, Screen()}); }
	bool IsUpright() const;
	void SetScreen(const glm::ivec2& size);
	void SetSafeArea(const Box& area) { safeArea_ = area; }

	void LateFrame() override { Settle(); }
	void Settle();
	void Settle(RectTransform& rect);

	// The geometry of everything that is to be seen, in its order.
	const QuadList& Paint();

	// What a finger at a point of the screen meets, the topmost first.
	std::vector<Graphic*> Under(const glm::vec2& point);
	// Switched on for touches by all groups above.
	static bool IsInteractable(const Object& object);

private:
	friend class Canvas;
	friend class RectTransform;

	struct Layer {
		int order;
		QuadList* quads;
	};
	struct Seen {
		Graphic* graphic;
		int order;
	};
	void PrepareOnScreen();
	void DrawOnScreen();
	void PaintLayers();
	void PaintFocus(const RectTransform& rect);
	static int LayerOf(const Object& object);
	void SettleBelow(RectTransform& rect);
	void PaintTree(RectTransform& rect, Painter& painter);
	void FindUnder(RectTransform& rect, const glm::vec2& point, bool clipped, int order, std::vector<Seen>& found);
	void PaintElement(RectTransform& rect, Painter& painter);
	static Box ScreenBox(const RectTransform& rect);
	QuadList& NewLayer(int order);

	std::vector<Ref<Canvas>> canvases_;  // roots and parts alike
	Ref<Renderer> renderer_;
	std::unique_ptr<InterfaceRenderer> drawing_;  // while there is a window
	std::optional<Box> safeArea_;

	QuadList painted_;
	std::vector<std::unique_ptr<QuadList>> lists_;  // kept for their memory
	std::vector<Layer> layers_;
};

}  // namespace engine
