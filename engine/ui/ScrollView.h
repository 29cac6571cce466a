#pragma once

#include "engine/ui/Arranger.h"
#include "engine/ui/PointerHandlers.h"

namespace engine {

class RectTransform;

// A window onto content that is larger than it, moved with a finger or the wheel.
// Positions are parts of the way: 0 at the left or the bottom, 1 at the right or the top.
class ScrollView : public Arranger, public DragHandler, public WheelHandler {
public:
	RectTransform* Content() const { return content; }
	glm::vec2 Position() const;
	void SetPosition(const glm::vec2& position);
	float VerticalPosition() const { return Position().y; }
	void SetVerticalPosition(float part) { SetPosition({Position().x, part}); }
	void SetHorizontalPosition(float part) { SetPosition({part, Position().y}); }

	// How far the content has gone from where reading begins, in units.
	const glm::vec2& Offset() const { return offset_; }
	void SetOffset(const glm::vec2& offset);
	// Just far enough for an element to be seen.
	virtual void Reveal(RectTransform& element);
	glm::vec2 Range() const;  // how far it can go
	bool IsDragged() const { return dragged_; }
	void Stop() { speed_ = glm::vec2(0); }
	// Stops it; false when it stood as good as still.
	bool Catch();

	void Arrange(RectTransform& rect) override;
	bool PlacesChildren() const override { return false; }

	bool WantsDrag(const PointerEvent& event) override;
	void DragBegan(const PointerEvent& event) override;
	void Dragged(const PointerEvent& event) override;
	void DragEnded(const PointerEvent& event) override;
	void WheelTurned(const PointerEvent& event) override;

protected:
	void Frame() override;

	Ref<RectTransform> content;
	bool horizontal = false;
	bool vertical = true;
	BOOST_DESCRIBE_CLASS(ScrollView, (Arranger), (), (content, horizontal, vertical), ())

private:
	glm::vec2 Units(const glm::vec2& pixels) const;
	glm::vec2 offset_{0, 0};
	glm::vec2 speed_{0, 0};  // units a second
	bool dragged_ = false;
	bool returning_ = false;  // on its own way, after a finger let go
};

// Pages side by side, of which one is to be seen. Each child of the content is a page as large as the view.
class Pager : public ScrollView {
public:
	Pager() { horizontal = true, vertical = false; }
	Event<int> OnPageChanged;

	int Page() const { return page; }
	int PageCount() const;
	void GoTo(int number, bool atOnce = false);
	void Next() { GoTo(page + 1); }
	void Previous() { GoTo(page - 1); }

	void Reveal(RectTransform& element) override;
	void Arrange(RectTransform& rect) override;
	void DragEnded(const PointerEvent& event) override;

protected:
	void Frame() override;

private:
	int page = 0;
	bool placed_ = false;
	BOOST_DESCRIBE_CLASS(Pager, (ScrollView), (), (Next, Previous), (page))
};

}  // namespace engine
