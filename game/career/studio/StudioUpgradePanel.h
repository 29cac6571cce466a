/*
 * Declares the panel that shows upgrade cards, for results and previews alike. Setup sets the
 * headings, the Spawn methods add cards to the container, and Close ends the panel's life. An
 * action left with SetOnCloseCallBack is carried out once on closing, which is how a cash reward
 * gets paid.
 */
#pragma once

#include <functional>

#include "game/career/studio/StudioUpgradeField.h"
#include "game/career/studio/StudioUpgradeKeys.h"
#include "game/core/kinds/IUpgradeMsg.h"

namespace game {

// Tells in cards what an upgrade has brought, or what the next ones bring.
class StudioUpgradePanel : public engine::Component {
public:
	StudioUpgradePanel& Setup(const StudioUpgrades& studioUpgrade, int level);

	StudioUpgradeField& SpawnTextCard(const std::string& text, std::string_view sprite);
	StudioUpgradeField& SpawnTextLocalCard(std::string_view key, std::string_view sprite = {});
	StudioUpgradeField& SpawnSingleCard(std::string_view key, std::string_view sprite, float value,
										const std::string& extra);
	StudioUpgradeField& SpawnMultipleIncrementCard(std::string_view key, std::string_view sprite,
												   const std::vector<IUpgradeMsg::Increment>& values,
												   const std::string& extra);
	StudioUpgradeField& SpawnIncrementCard(std::string_view key, std::string_view sprite, float oldValue,
										   float newValue, const std::string& extra);
	void AddSpace(float height);

	// Holds one action at a time; a second call replaces the first without running it.
	void SetOnCloseCallBack(std::function<void()> action) { onClose = std::move(action); }
	void Close();

protected:
	// Being disabled counts as closing, so a pending reward is still paid when the panel goes away
	// without its Close being called directly.
	void Disabled() override { Close(); }

private:
	engine::Ref<engine::LocalizedText> header;
	engine::Ref<engine::LocalizedText> secondHeader;
	engine::Ref<engine::Object> container;
	engine::Asset<engine::Template> studioUpradePrefab;
	std::function<void()> onClose;
	BOOST_DESCRIBE_CLASS(StudioUpgradePanel, (engine::Component), (Close), (),
						 (header, secondHeader, container, studioUpradePrefab))
};

}  // namespace game
