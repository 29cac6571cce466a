/*
 * Finds a check-in's boost in the first row that holds the team's level.
 */
#include "rules/Tables.h"

namespace rules {

int BoosterRangeValue::Of(const std::vector<BoosterRangeValue>& rows, int teamLevel, int place) {
	for (std::size_t i = 0; i < rows.size(); ++i) {
		const BoosterRangeValue& row = rows[i];
		// With rows 1 to 5 and 5 to 10, levels 5 and 12 both take the second.
		if (row.minLevel > teamLevel || (i + 1 < rows.size() && teamLevel >= row.maxLevel)) continue;
		return place >= 0 && place < static_cast<int>(row.values.size()) ? row.values[static_cast<std::size_t>(place)]
																		 : 0;
	}
	return 0;
}

}  // namespace rules
