#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/content/TextAsset.h"

namespace game {

// Comma-separated text without its header: rows of cells.
class Rows {
public:
	struct Row {
		std::vector<std::string> cells;

		std::size_t Count() const { return cells.size(); }
		// Counted from 1, as people count columns. Throws std::runtime_error when there is no such cell.
		const std::string& Text(std::size_t column) const;
		int Number(std::size_t column) const;  // throws for anything else
		bool IsOne(std::size_t column) const { return Text(column) == "1"; }
		template <class E>
		E Named(std::size_t column) const {
			for (const E value : engine::EnumValues<E>())
				if (engine::EnumName(value) == Text(column)) return value;
			throw std::runtime_error("unknown name \"" + Text(column) + "\"");
		}
	};

	explicit Rows(std::string_view text);
	// No text, no rows.
	explicit Rows(const engine::Asset<engine::TextAsset>& asset)
		: Rows(asset ? std::string_view(asset->text) : std::string_view()) {}

	auto begin() const { return rows_.begin(); }
	auto end() const { return rows_.end(); }

private:
	std::vector<Row> rows_;
};

}  // namespace game
