/*
 * Builds the upgrade panel from its headings and spawned cards, and runs a stored action when it
 * closes. The numeric cards all start from SpawnTextLocalCard and add values to it, and the card
 * is returned so that the caller can add to it.
 */
#include "game/career/studio/StudioUpgradePanel.h"

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/RectTransform.h"

namespace game {

REGISTER_COMPONENT(StudioUpgradePanel);

StudioUpgradePanel& StudioUpgradePanel::Setup(const StudioUpgrades& studioUpgrade, int level) {
	header->SetKey(studioUpgrade.levelUpKey);
	// The second heading is optional; a panel without one does not show the level here.
	if (secondHeader) {
		secondHeader->SetKey(studioUpgrade.levelKey);
		secondHeader->SetVariable("LV", level);
	}
	return *this;
}

StudioUpgradeField& StudioUpgradePanel::SpawnTextCard(const std::string& text, std::string_view sprite) {
	auto& card = studioUpradePrefab->Spawn<StudioUpgradeField>(container);
	card.SetIcon(sprite);
	card.SetPlainTitle(text);
	return card;
}

StudioUpgradeField& StudioUpgradePanel::SpawnTextLocalCard(std::string_view key, std::string_view sprite) {
	auto& card = studioUpradePrefab->Spawn<StudioUpgradeField>(container);
	// Cards without a sprite, such as those for draw chances, leave the icon untouched.
	if (!sprite.empty()) card.SetIcon(sprite);
	card.SetTitle(key);
	return card;
}

StudioUpgradeField& StudioUpgradePanel::SpawnSingleCard(std::string_view key, std::string_view sprite, float value,
														const std::string& extra) {
	StudioUpgradeField& card = SpawnTextLocalCard(key, sprite);
	// The empty old value hides the arrow. The format drops trailing zeros, so 20 with "%" reads
	// "20%", but keeps six significant digits: 1234567 would read "1.23457e+06".
	card.AddValue("", fmt::format("{:g}{}", value, extra));
	return card;
}

StudioUpgradeField& StudioUpgradePanel::SpawnMultipleIncrementCard(std::string_view key, std::string_view sprite,
																   const std::vector<IUpgradeMsg::Increment>& values,
																   const std::string& extra) {
	StudioUpgradeField& card = SpawnTextLocalCard(key, sprite);
	for (const auto& [before, now] : values)
		card.AddValue(fmt::format("{:g}{}", before, extra), fmt::format("{:g}{}", now, extra));
	return card;
}

StudioUpgradeField& StudioUpgradePanel::SpawnIncrementCard(std::string_view key, std::string_view sprite,
														   float oldValue, float newValue, const std::string& extra) {
	// A single change is a list of one pair, so both kinds of card share their formatting.
	return SpawnMultipleIncrementCard(key, sprite, {{oldValue, newValue}}, extra);
}

void StudioUpgradePanel::AddSpace(float height) {
	engine::Object& space = engine::World::Current().Create("EmptySpace", container);
	space.Add<engine::RectTransform>().SetSize({10, height});
}

void StudioUpgradePanel::Close() {
	// Empties onClose before running the action. Should the action or the destruction below lead
	// back here through Disabled, it cannot run twice.
	if (const auto action = std::exchange(onClose, {})) action();
	Owner().Destroy();
}

}  // namespace game
