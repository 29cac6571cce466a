#pragma once

#include "game/career/studio/StudioUpgradePanel.h"

namespace game {

// Fills a panel with what the rows of a reward table bring. The info dialogs tell the levels, and only name what a
// result would show in numbers.
class StudioUpgradeCards {
public:
	StudioUpgradeCards(StudioUpgradePanel& panel, const StudioUpgrades& keys, const rules::StudioTable& table,
					   bool isInfo)
		: panel_(panel), keys_(keys), table_(table), isInfo_(isInfo) {}

	// A row is known by the level before it.
	void SetUpgradePanelData(int levelIndex);
	// The next rows after a level; with a milestone only every so many-th.
	void SetUpgradePanelInfo(int typeLevel, int range, int milestone);

private:
	struct Card {  // what all kinds of cards need to know
		const rules::StudioFloat& reward;
		std::vector<std::string> keys;
		const char* icon;
		int levelIndex;
	};
	void SetStudioUpgradeData(const Card& card);
	void SetTeamUpgradeData(const Card& card);
	void SetEditorUpgradeData(const Card& card);
	void AddCheckIn(const Card& card);
	void AddMeetAndGreet(const Card& card);
	void AddCash(const Card& card);
	void AddDrawChances(const Card& card);
	// Of a number that rises from row to row.
	void AddIncrement(const Card& card, int before);
	void TellLevel(StudioUpgradeField& field, int levelIndex) const;
	int GetOldValue(const Card& card, int defaultValue) const;

	StudioUpgradePanel& panel_;
	const StudioUpgrades& keys_;
	const rules::StudioTable& table_;
	bool isInfo_;
};

}  // namespace game
