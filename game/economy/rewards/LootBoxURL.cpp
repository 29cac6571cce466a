/*
 * Connects the info button of a loot box to an explanation of its contents. SetupLootBoxURL
 * prepares the click: an address from the store row opens in the browser, and without one
 * ShowChances fills a page from the backend's box table, spawned with the object that WholeScreen
 * finds.
 */
#include "game/economy/rewards/LootBoxURL.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Focus.h"
#include "engine/ui/LocalizedText.h"
#include "engine/window/Browser.h"
#include "game/account/line/BackendTable.h"
#include "game/ui/popups/ReadingPage.h"
#include "rules/Tables.h"

namespace game {

REGISTER_COMPONENT(LootBoxURL);

void LootBoxURL::SetupLootBoxURL(const StoreItemData& row) {
	const bool hasAddress = row.customData.is_object() && row.customData.contains("URL");
	const std::string address = hasAddress ? row.customData["URL"].get<std::string>() : "";
	lootBoxInfoButton->Owner().SetActive(true);
	// Drops the handler of an earlier setup, so a second call doesn't make one click open two
	// things.
	lootBoxInfoButton->OnClick.RemoveAll(this);
	lootBoxInfoButton->OnClick.Add(this, [this, address, box = row.storeItemId] {
		address.empty() ? ShowChances(box) : engine::Browser::Open(address);
	});
}

// A panel within it may have no room for a page.
engine::Object* LootBoxURL::WholeScreen() const {
	// Overwritten at each enabled focus area on the way up, so the outermost one wins; without any
	// the result is null.
	const engine::FocusArea* whole = nullptr;
	for (const engine::Object* each = &Owner(); each; each = each->Parent()) {
		const auto* screen = each->Get<engine::FocusArea>();
		if (screen && screen->IsEnabled()) whole = screen;
	}
	return whole ? &whole->Owner() : nullptr;
}

void LootBoxURL::ShowChances(const std::string& box) {
	const auto boxes = ReadBackendTable<std::vector<rules::LootBoxSystemData>>("lootBoxes.json");
	const auto tier = engine::EnumFromName<rules::Tier>(box);
	const auto data = std::ranges::find(boxes, tier, &rules::LootBoxSystemData::lootboxTier);
	if (data == boxes.end()) return;
	engine::LocalizedText& text = page->Spawn<ReadingPage>(WholeScreen()).Show(box + "Box", "BoxChances");
	// Equal limits give a single number: 5 and 5 become "5", 5 and 10 become "5–10".
	const auto range = data->leastShards == data->mostShards
						   ? std::to_string(data->leastShards)
						   : fmt::format("{}–{}", data->leastShards, data->mostShards);
	text.SetVariable("N", data->itemsCount);
	// The g format drops trailing zeros: 70.0 becomes "70", 2.5 stays "2.5".
	text.SetVariable("C", fmt::format("{:g}", data->commonDropRate));
	text.SetVariable("R", fmt::format("{:g}", data->rareDropRate));
	text.SetVariable("L", fmt::format("{:g}", data->legendaryDropRate));
	text.SetVariable("S", range);
}

}  // namespace game
