#pragma once

#include "engine/ui/Arranger.h"
#include "engine/ui/Box.h"

namespace engine {

// Lays out the children of its element one after the other. Switched off, it leaves them where they are.
class LayoutGroup : public Arranger {
public:
	void SetSpacing(float value) { spacing = value; }
	void SetChildAlignment(Anchor value) { alignment = value; }

protected:
	std::vector<RectTransform*> ArrangedChildren() const;

	Margins padding;
	float spacing = 0;
	Anchor alignment = Anchor::TopLeft;
	BOOST_DESCRIBE_CLASS(LayoutGroup, (Arranger), (), (padding, spacing, alignment), ())
};

// Children beside each other or below each other.
class LineLayout : public LayoutGroup {
public:
	void Arrange(RectTransform& rect) override;
	float MeasureWidth(RectTransform&) override { return GoesDown() ? ColumnWidth() : RowWidth(); }
	float MeasureHeight(RectTransform& rect, float width) override;

protected:
	virtual bool GoesDown() const = 0;

	bool stretch = true;  // children take all the room across the line
	bool share = false;   // children share the room along the line equally
	bool reversed = false;
	BOOST_DESCRIBE_CLASS(LineLayout, (LayoutGroup), (), (stretch, share, reversed), ())

private:
	float RowWidth() const;
	float RowHeight(float width) const;
	float ColumnWidth() const;
	float ColumnHeight(float width) const;
};

class RowLayout : public LineLayout {
public:
	RowLayout() { alignment = Anchor::Left; }

private:
	bool GoesDown() const override { return down; }
	bool down = false;  // below each other after all, where the screen is too narrow
	BOOST_DESCRIBE_CLASS(RowLayout, (LineLayout), (), (), (down))
};

class ColumnLayout : public LineLayout {
	bool GoesDown() const override { return true; }
	BOOST_DESCRIBE_CLASS(ColumnLayout, (LineLayout), (), (), ())
};

// Children of one size in rows.
class GridLayout : public LayoutGroup {
public:
	// Upper left or upper right.
	void SetStartCorner(Anchor corner) { startCorner = corner; }

	void Arrange(RectTransform& rect) override;
	float MeasureWidth(RectTransform& rect) override;
	float MeasureHeight(RectTransform& rect, float width) override;

private:
	int ColumnsIn(float width) const;
	float CellWidthIn(float width) const;
	glm::vec2 cellSize{100, 100};
	int columns = 0;        // 0: as many as fit
	bool widen = false;     // cells take the whole width together
	float rowSpacing = -1;  // less than 0: the same as between columns
	Anchor startCorner = Anchor::TopLeft;
	BOOST_DESCRIBE_CLASS(GridLayout, (LayoutGroup), (), (), (cellSize, columns, widen, rowSpacing, startCorner))
};

}  // namespace engine
