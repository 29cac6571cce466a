/*
 * Shows many items with few cells: Arrange finds the rows in sight from the scroll offset, hands
 * cells that went out of sight to items that came in, and places them in a grid. The source gives
 * the count and fills the cells; it is held by a plain pointer, so sourceLife_ is asked before
 * each use. ReloadData only sets a flag for the next Arrange.
 */
#include "engine/ui/RecyclingList.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/RectTransform.h"

namespace engine {

REGISTER_COMPONENT(RecyclingList);

void RecyclingList::SetSource(ListSource* source) {
	source_ = source;
	sourceLife_ = LifeWatch(dynamic_cast<Referable*>(source));
	ReloadData();
}

void RecyclingList::ReloadData() {
	reload_ = true;
}

void RecyclingList::RefreshCells() {
	if (!source_ || sourceLife_.IsGone()) return;
	// A copy, because the source's code runs inside the loop and may change cells_.
	const std::vector<Cell> cells = cells_;
	for (const Cell& each : cells) {
		if (each.object && each.index >= 0) source_->RefreshCell(*each.object, each.index);
	}
}

void RecyclingList::ShowItem(int index) {
	const float height = cellSize.y + spacing;
	// Whole division gives the row: item 7 of 3 columns is in row 2.
	SetOffset({0, std::clamp(static_cast<float>(index / std::max(columns, 1)) * height, 0.0f, Range().y)});
}

Object* RecyclingList::CellOf(int index) const {
	for (const Cell& each : cells_) {
		if (each.index == index) return each.object;
	}
	return nullptr;
}

Object& RecyclingList::NewCell() {
	Object& made = sample ? sample->Copy(&content->Owner()) : cell->Spawn(&content->Owner());
	made.SetActive(true);
	return made;
}

void RecyclingList::Arrange(RectTransform& rect) {
	if (!content || !source_ || sourceLife_.IsGone() || (!cell && !sample)) return;
	if (sample && sample->IsSwitchedOn()) sample->SetActive(false);
	if (reload_) {
		count_ = std::max(source_->GetItemCount(), 0);
		// At -1 every cell is free, so each item in sight is filled again.
		for (Cell& each : cells_) each.index = -1;
		reload_ = false;
	}

	const float inner = rect.Size().x - padding.Across();
	const auto across = static_cast<float>(columns);
	// 320 inside, 3 columns and a spacing of 10 give (320 - 20) / 3 = 100.
	const glm::vec2 size(cellSize.x > 0 ? cellSize.x : (inner - spacing * (across - 1)) / across, cellSize.y);
	const float step = size.y + spacing;
	const float height = padding.Down() + static_cast<float>(RowCount()) * step - (count_ > 0 ? spacing : 0);
	content->SetAnchors({0, 1}, {0, 1});
	content->SetSizeDelta({rect.Size().x, height});
	ScrollView::Arrange(rect);

	const int firstRow = std::max(0, static_cast<int>(std::floor((Offset().y - padding.top) / step)));
	// One row more, since a view of 300 with steps of 100 touches 4 rows when scrolled partway.
	const int rows = static_cast<int>(std::ceil(rect.Size().y / step)) + 1;
	const int first = firstRow * columns;
	const int end = std::min(count_, (firstRow + rows) * columns);

	const auto isSeen = [&](int index) { return index >= first && index < end; };
	std::erase_if(cells_, [](const Cell& each) { return !each.object; });
	std::vector<int> missing;
	for (int index = first; index < end; ++index) {
		// A hidden cell keeps its index, so an item that returns before its cell is reused needs
		// no SetCell.
		if (!CellOf(index)) missing.push_back(index);
	}
	for (const int index : missing) {
		auto free = std::find_if(cells_.begin(), cells_.end(), [&](const Cell& each) { return !isSeen(each.index); });
		if (free == cells_.end()) {
			cells_.push_back({&NewCell(), -1});
			free = std::prev(cells_.end());
		}
		free->index = index;
		const Ref<Object> object = free->object;
		if (!object->IsSwitchedOn()) object->SetActive(true);
		source_->SetCell(*object, index);
	}
	const float fullHeight = std::max(height, rect.Size().y);
	for (const Cell& each : cells_) {
		if (!each.object) continue;
		if (each.object->IsSwitchedOn() != isSeen(each.index)) each.object->SetActive(isSeen(each.index));
		if (!isSeen(each.index)) continue;
		RectTransform& place = each.object->GetOrAdd<RectTransform>();
		// Rows run down while y runs up: with a full height of 500, no padding, cells of 100 and
		// steps of 110, row 1 spans 290 to 390.
		const glm::vec2 at(padding.left + static_cast<float>(each.index % columns) * (size.x + spacing),
						   fullHeight - padding.top - static_cast<float>(each.index / columns) * step - size.y);
		place.PlaceAt({at, at + size});
	}
}

}  // namespace engine
