#pragma once

#include <functional>

#include "engine/content/Template.h"
#include "engine/ui/Box.h"
#include "engine/ui/ScrollView.h"

namespace engine {

// Who knows what a list shows.
class ListSource {
public:
	virtual ~ListSource() = default;
	virtual int GetItemCount() = 0;
	// A cell comes into view, or shows another item than before.
	virtual void SetCell(Object& cell, int index) = 0;
	// Its item may have changed.
	virtual void RefreshCell(Object& cell, int index) { SetCell(cell, index); }
};

// A scroll view of any number of rows that keeps only as many cells as can be seen. Cells are copies of a template or
// of an element in the content, all of one size.
class RecyclingList : public ScrollView {
public:
	void SetSource(ListSource* source);
	// The number of items, or what stands behind all of them, has changed.
	void ReloadData();
	void RefreshCells();
	void ShowItem(int index);

	int RowCount() const { return (count_ + columns - 1) / std::max(columns, 1); }
	int CellCount() const { return static_cast<int>(cells_.size()); }
	// The cell that shows an item now; null while it is out of sight.
	Object* CellOf(int index) const;

	void Arrange(RectTransform& rect) override;

private:
	struct Cell {
		Ref<Object> object;
		int index = -1;
	};
	Object& NewCell();

	Asset<Template> cell;
	Ref<Object> sample;          // in place of a template: an element of the content to copy
	glm::vec2 cellSize{0, 100};  // a width of 0 takes its share of the whole
	float spacing = 0;
	Margins padding;
	int columns = 1;

	ListSource* source_ = nullptr;
	LifeWatch sourceLife_;
	int count_ = 0;
	std::vector<Cell> cells_;
	bool reload_ = true;

	BOOST_DESCRIBE_CLASS(RecyclingList, (ScrollView), (), (ReloadData),
						 (cell, sample, cellSize, spacing, padding, columns))
};

}  // namespace engine
