/*
 * Splits comma-separated text into rows of cells and reads cells as text or whole numbers. Quotes
 * have no special meaning, so a comma always ends a cell.
 */
#include "game/customization/Rows.h"

#include <charconv>
#include <stdexcept>

namespace game {
namespace {

template <class Use>
void Split(std::string_view text, char at, Use use) {
	// Empty pieces are kept: "a,,b," gives "a", "", "b" and "", so later columns don't shift.
	for (;;) {
		const std::size_t end = text.find(at);
		use(text.substr(0, end));
		if (end == std::string_view::npos) return;
		text.remove_prefix(end + 1);
	}
}

}  // namespace

Rows::Rows(std::string_view text) {
	bool header = true;
	Split(text, '\n', [&](std::string_view line) {
		if (line.ends_with('\r')) line.remove_suffix(1);
		if (line.empty()) return;
		// The first line that isn't empty is taken as the header and dropped.
		if (std::exchange(header, false)) return;
		Row& row = rows_.emplace_back();
		Split(line, ',', [&row](std::string_view cell) { row.cells.emplace_back(cell); });
	});
}

const std::string& Rows::Row::Text(std::size_t column) const {
	if (column > cells.size())
		throw std::runtime_error(fmt::format("a row of {} cells has no column {}", cells.size(), column));
	return cells[column - 1];
}

int Rows::Row::Number(std::size_t column) const {
	const std::string& text = Text(column);
	int number = 0;
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
	// The number must fill the whole cell: "12x", " 12" and values too large for int all throw.
	if (error != std::errc() || end != text.data() + text.size())
		throw std::runtime_error("\"" + text + "\" is no whole number");
	return number;
}

}  // namespace game
