/*
 * Places an element's children in rows, columns or grids, and tells how much room they need.
 * Arranging and measuring both start from ArrangedChildren, so they agree on who takes part. In a
 * line, each child's wish along it is gathered as a Place, and the places are then shared out
 * evenly, shrunk or grown to fill the room. Widths are settled before heights, since a child's
 * height may depend on its width. A change to how room is given out in Arrange has to be matched
 * in the measuring methods.
 */
#include "engine/ui/LayoutGroup.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/RectTransform.h"

namespace engine {

REGISTER_COMPONENT(RowLayout);
REGISTER_COMPONENT(ColumnLayout);
REGISTER_COMPONENT(GridLayout);

// Children that are switched off, have no rectangle or ignore the layout take no part, and leave
// no gap either.
std::vector<RectTransform*> LayoutGroup::ArrangedChildren() const {
	std::vector<RectTransform*> children;
	children.reserve(Owner().Children().size());
	for (const auto& child : Owner().Children()) {
		RectTransform* rect = child->IsSwitchedOn() ? RectTransform::Of(*child) : nullptr;
		if (rect && !rect->IgnoresLayout()) children.push_back(rect);
	}
	return children;
}

namespace {

// A child's claim along the line. Shrink and Grow write the length it gets back into wanted.
struct Place {
	float wanted;
	float least;
	float grows;
};

// Who is larger than all that must fit gives way first; texts that are short stay whole.
void Shrink(std::vector<Place>& places, float room) {
	// Halves its way to the largest level at which all fit, when none may exceed its least by more
	// than that level. For 100 and 40 with a least of 0 in a room of 100 it nears 60, so the
	// places become 60 and 40.
	float level = 0;
	for (const Place& place : places) level = std::max(level, place.wanted - place.least);
	float lower = 0;
	for (int i = 0; i < 24; ++i) {
		const float middle = (lower + level) * 0.5f;
		float sum = 0;
		for (const Place& place : places) sum += place.least + std::min(place.wanted - place.least, middle);
		(sum > room ? level : lower) = middle;
	}
	// Takes the lower bound, which was found to fit. If even the least lengths are too much, it is
	// still 0, and the line runs over.
	for (Place& place : places) place.wanted = place.least + std::min(place.wanted - place.least, lower);
}

// Shares out what is left by weight: 100 and 50 in a room of 300 leave 150, which weights of 1 and
// 2 turn into 150 and 150. Without weights nothing grows, and the alignment decides where the
// spare room lies.
void Grow(std::vector<Place>& places, float room) {
	float shares = 0;
	for (const Place& place : places) {
		shares += place.grows;
		room -= place.wanted;
	}
	if (shares <= 0) return;
	for (Place& place : places) place.wanted += room * place.grows / shares;
}

}  // namespace

void LineLayout::Arrange(RectTransform& rect) {
	const int axis = GoesDown() ? 1 : 0;
	std::vector<RectTransform*> children = ArrangedChildren();
	if (children.empty()) return;
	if (reversed) std::reverse(children.begin(), children.end());
	const glm::vec2 inner = rect.Size() - glm::vec2(padding.Across(), padding.Down());
	const int across = 1 - axis;
	const float room = inner[axis] - spacing * static_cast<float>(children.size() - 1);

	const auto element = [](RectTransform* child) { return child->Wishes(); };
	const auto isSized = [&](RectTransform* child, int side) { return child->AsksForSize(side); };

	std::vector<Place> places;
	std::vector<float> widths;  // across the line
	float total = 0;
	for (RectTransform* child : children) {
		const LayoutElement* wish = element(child);
		float width = 0;
		if (axis == 1) {
			// In a column the width comes first, as the height is asked for with it. A child that
			// asks for its own width keeps it, even beyond the inner width.
			width = stretch && !isSized(child, 0) ? inner.x : std::min(child->WantedWidth(), std::max(inner.x, 0.0f));
			if (isSized(child, 0)) width = child->WantedWidth();
		}
		const float wanted = axis == 0 ? child->WantedWidth() : child->WantedHeight(width);
		const float least = wish ? (axis == 0 ? wish->minWidth : wish->minHeight) : -1;
		const float grows = wish ? (axis == 0 ? wish->flexibleWidth : wish->flexibleHeight) : -1;
		const bool yields = axis == 0 && !isSized(child, 0);
		// In a row, a child with neither a least width nor a size of its own may shrink to 0.
		// Without a least length, the others keep what they want, as do all heights in a column.
		places.push_back({wanted, least >= 0 ? std::min(least, wanted) : yields ? 0 : wanted, std::max(grows, 0.0f)});
		widths.push_back(width);
		total += wanted;
	}
	if (share) {
		// Equal parts of the room, whatever the children want.
		for (Place& place : places) place.wanted = room / static_cast<float>(places.size());
	} else if (total > room) {
		Shrink(places, room);
	} else {
		Grow(places, room);
	}

	// Counted anew, now with the gaps, since the lengths have changed.
	total = spacing * static_cast<float>(children.size() - 1);
	for (const Place& place : places) total += place.wanted;
	const glm::vec2 side = PlaceOf(alignment);  // 0..1 from the lower left
	// A column begins at the top while side.y counts from the bottom, hence the reversal. With 200
	// inside and 120 used, a centred line begins 40 after the padding.
	const float start = axis == 0 ? side.x : 1 - side.y;
	float at = (axis == 0 ? padding.left : padding.top) + (inner[axis] - total) * start;
	for (std::size_t i = 0; i < children.size(); ++i) {
		RectTransform* child = children[i];
		glm::vec2 size(0);
		size[axis] = places[i].wanted;
		if (axis == 0) {
			// Asked for with the final width, as a text that was made narrower may need more
			// lines.
			size.y = stretch && !isSized(child, 1) ? inner.y : child->WantedHeight(size.x);
		} else {
			size.x = widths[i];
		}
		glm::vec2 from(0);
		const float besides = inner[across] - size[across];
		if (axis == 0) {
			from = {at, padding.bottom + besides * side.y};
		} else {
			// Here at counts down from the top, but rectangles count up from the bottom: in a
			// height of 200, a child 30 high at 10 begins at 160.
			from = {padding.left + besides * side.x, rect.Size().y - at - size.y};
		}
		child->PlaceAt({from, from + size});
		at += size[axis] + spacing;
	}
}

float LineLayout::MeasureHeight(RectTransform&, float width) {
	return GoesDown() ? ColumnHeight(width) : RowHeight(width);
}

float LineLayout::RowWidth() const {
	const auto children = ArrangedChildren();
	// Counting at least one child keeps the unsigned subtraction from wrapping around in an empty
	// row.
	float sum = padding.Across() + spacing * static_cast<float>(std::max<std::size_t>(children.size(), 1) - 1);
	float widest = 0;
	for (RectTransform* child : children) {
		sum += child->WantedWidth();
		widest = std::max(widest, child->WantedWidth());
	}
	if (!share) return sum;
	const auto count = static_cast<float>(children.size());
	// Equal parts must suit the widest child: 30, 50 and 40 with gaps of 10 need 170 besides the
	// padding, not 140.
	return padding.Across() + widest * count + spacing * std::max(count - 1, 0.0f);
}

// Gives out the width among the children first, then takes the highest at the widths they get. An
// empty row is as high as its padding.
float LineLayout::RowHeight(float width) const {
	std::vector<Place> places;
	const auto children = ArrangedChildren();
	const float room =
		width - padding.Across() - spacing * static_cast<float>(std::max<std::size_t>(children.size(), 1) - 1);
	float total = 0;
	for (RectTransform* child : children) {
		const LayoutElement* wish = child->Wishes();
		const float wanted = child->WantedWidth();
		places.push_back({wanted, child->AsksForSize(0) ? wanted : std::clamp(wish ? wish->minWidth : 0, 0.0f, wanted),
						  wish ? std::max(wish->flexibleWidth, 0.0f) : 0});
		total += wanted;
	}
	if (share) {
		for (Place& place : places) place.wanted = room / static_cast<float>(places.size());
	} else if (total > room) {
		Shrink(places, room);
	} else {
		Grow(places, room);
	}
	float height = 0;
	for (std::size_t i = 0; i < children.size(); ++i)
		height = std::max(height, children[i]->WantedHeight(places[i].wanted));
	return padding.Down() + height;
}

float LineLayout::ColumnWidth() const {
	float width = 0;
	for (RectTransform* child : ArrangedChildren()) width = std::max(width, child->WantedWidth());
	return padding.Across() + width;
}

float LineLayout::ColumnHeight(float width) const {
	const auto children = ArrangedChildren();
	const float inner = width - padding.Across();
	float sum = padding.Down() + spacing * static_cast<float>(std::max<std::size_t>(children.size(), 1) - 1);
	float highest = 0;
	for (RectTransform* child : children) {
		const bool full = stretch && !child->AsksForSize(0);
		const float height = child->WantedHeight(full ? inner : std::min(child->WantedWidth(), inner));
		sum += height;
		highest = std::max(highest, height);
	}
	if (!share) return sum;
	const auto count = static_cast<float>(children.size());
	// With equal parts, the highest child sets the height of all.
	return padding.Down() + highest * count + spacing * std::max(count - 1, 0.0f);
}

int GridLayout::ColumnsIn(float width) const {
	if (columns > 0) return columns;
	// The last column has no gap after it, so one is added to the width before dividing: 320 with
	// cells of 100 and gaps of 10 gives 330 / 110 = 3. The 0.01 keeps rounding from losing a
	// column that just fits.
	return std::max(1, static_cast<int>((width - padding.Across() + spacing + 0.01f) / (cellSize.x + spacing)));
}

float GridLayout::CellWidthIn(float width) const {
	if (!widen) return cellSize.x;
	const auto count = static_cast<float>(ColumnsIn(width));
	// Three columns in 350 with gaps of 10 become 110 wide each.
	return (width - padding.Across() - spacing * (count - 1)) / count;
}

void GridLayout::Arrange(RectTransform& rect) {
	const auto children = ArrangedChildren();
	const int inRow = ColumnsIn(rect.Size().x);
	const glm::vec2 cell(CellWidthIn(rect.Size().x), cellSize.y);
	const float below = rowSpacing < 0 ? spacing : rowSpacing;
	// Rounds up, so that a row that isn't full counts: 7 children in threes take 3 rows.
	const int rows = (static_cast<int>(children.size()) + inRow - 1) / inRow;
	const auto used = [&](int count, float size, float gap) {
		return static_cast<float>(count) * size + static_cast<float>(std::max(count - 1, 0)) * gap;
	};
	const glm::vec2 side = PlaceOf(alignment);
	// Aligns by the columns in use: two children in a grid of four are centred as a pair.
	const int widest = std::min(inRow, static_cast<int>(children.size()));
	const float left = padding.left + (rect.Size().x - padding.Across() - used(widest, cell.x, spacing)) * side.x;
	const float top = padding.top + (rect.Size().y - padding.Down() - used(rows, cell.y, below)) * (1 - side.y);
	for (int i = 0; i < static_cast<int>(children.size()); ++i) {
		// From the right, the order within a row is mirrored, so a last row that isn't full also
		// begins at the right.
		const int column = startCorner == Anchor::TopRight ? widest - 1 - i % inRow : i % inRow;
		const glm::vec2 from(left + static_cast<float>(column) * (cell.x + spacing),
							 rect.Size().y - top - static_cast<float>(i / inRow) * (cell.y + below) - cell.y);
		children[static_cast<std::size_t>(i)]->PlaceAt({from, from + cell});
	}
}

// Without a fixed number of columns it asks for room for all children in one row, and for one cell
// when there are none.
float GridLayout::MeasureWidth(RectTransform&) {
	const auto count =
		static_cast<float>(columns > 0 ? columns : std::max<int>(1, static_cast<int>(ArrangedChildren().size())));
	return padding.Across() + count * cellSize.x + (count - 1) * spacing;
}

float GridLayout::MeasureHeight(RectTransform&, float width) {
	const int inRow = ColumnsIn(width);
	const auto rows = static_cast<float>((static_cast<int>(ArrangedChildren().size()) + inRow - 1) / inRow);
	const float below = rowSpacing < 0 ? spacing : rowSpacing;
	// The maximum keeps an empty grid from counting a gap of less than zero.
	return padding.Down() + rows * cellSize.y + std::max(rows - 1, 0.0f) * below;
}

}  // namespace engine
