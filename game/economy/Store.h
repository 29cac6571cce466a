/*
 * Declares the store's panel and the state it keeps. The Draw methods fill the sections from
 * Created, and the Update methods rewrite what changes afterwards. For the tab row, Open,
 * Neighbour and PageOf translate between tabs and pages by index. The purchase routines are tasks
 * that share one guard, so that one of them runs at a time.
 */
#pragma once

#include <vector>

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/ui/TabRow.h"
#include "game/core/IApplication.h"
#include "game/core/INotifier.h"
#include "game/core/OneAtATime.h"
#include "game/core/kinds/IPanelState.h"
#include "game/core/kinds/StoreSection.h"
#include "game/economy/StoreSystem.h"

namespace engine {
class Button;
class Label;
class Pager;
class Slider;
}  // namespace engine

namespace game {

class NotifcationEntity;
class StoreItem;
class StoreOffersUI;

// The store: a page for each section, from offers to packs of money and gems.
class Store : public engine::Component,
			  public engine::TabRow,
			  public IApplication,
			  public IPanelState,
			  public INotifier {
public:
	void SnapScrollTo(StoreSection storeSection);
	void Close();

	// --- for those who explain it
	engine::Button* ExitButton() const { return exitButton; }
	// The enum's value is the index into `tabs`, so a new section must be put at the same place in
	// both.
	engine::Button* DailyToggle() const { return tabs[static_cast<std::size_t>(StoreSection::DailyGift)]; }
	engine::Object* EnergyCard() const { return energyCard; }
	engine::Button* EnergyCardFreeButton() const { return energyCardFreeButton; }

	std::vector<ICurrency*> GetCurrencyContainer() const override;
	engine::Object* Parent() const override { return &Owner(); }
	bool HasNotifcation() override;
	engine::Selectable* Open() const override;
	engine::Selectable* Neighbour(int step) const override;
	engine::Object* PageOf(const engine::Selectable& tab) const override;

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;
	void Frame() override;

private:
	// Returns the spawned card so that the caller can go on with its setters.
	StoreItem& AddCard(engine::Object* section, const StoreItemData& row, std::string_view sprite = {});
	void DrawOffer();
	void DrawLootBoxes();
	void DrawSkins();
	void DrawBoosters();
	void DrawResources();

	void UpdateTabs(int page);
	void UpdateSkipits();
	void UpdateLootBoxes();
	void CheckNotifications();
	void UpdateStoreBooster();
	void UpdateRecycleBoxValues();

	void OpenDialogGemsToCash(int id);
	engine::Task<> CallBuyLootBox(int id);
	engine::Task<> CallBuyMoney(int id);
	engine::Task<> CallBuyBooster(int id);
	engine::Task<> OpenRecycleLoot();
	// Forwards to the static method, so that the console command can be bound to this object like
	// the other handlers.
	void CreateDummyJsonRSFormat() { StoreSystem::CreateDummyJsonRSFormat(); }

	engine::Ref<engine::Pager> scrollSnap;
	// In the order of the pages and of StoreSection, since one index serves for all three.
	std::vector<engine::Ref<engine::Button>> tabs;
	engine::Ref<engine::Button> exitButton;
	engine::Asset<engine::Template> card;
	engine::Ref<engine::Object> currencyBanner;
	engine::Ref<NotifcationEntity> dailyGiftNotification;  // on the tab of what is free
	engine::Ref<engine::Label> skippitsCountString;

	engine::Ref<StoreOffersUI> storeOffersUI;
	engine::Ref<engine::Object> noOffer;

	// From here to `gems`: the objects under which AddCard puts the cards of each section.
	engine::Ref<engine::Object> lootBoxes;
	engine::Ref<engine::Object> _cusContainer;
	engine::Ref<engine::Object> boosters;
	engine::Ref<engine::Object> money;
	engine::Ref<engine::Object> gems;

	engine::Ref<engine::Label> recyclableCount;
	engine::Ref<engine::Label> recycleBoxvalue;
	engine::Ref<engine::Button> btn_claimRecycleBox;
	engine::Ref<engine::Slider> sl_RecycleBoxProgress;
	engine::Ref<engine::Object> recycleBoxShine;

	// Card i belongs to row i of lootBoxStore; UpdateLootBoxes relies on it to find the price.
	std::vector<engine::Ref<StoreItem>> _boxCards;
	// Card i belongs to row i of boostersStore.
	std::vector<engine::Ref<StoreItem>> _boostCards;
	engine::Ref<engine::Object> energyCard;
	engine::Ref<engine::Button> energyCardFreeButton;
	// Shared by all kinds of purchase: a box can't be bought while a booster still waits for its
	// answer.
	OneAtATime buying_;
	double nextClock_ = 0;  // real time at which the texts that count down are written again

	// Boost.Describe knows members by the names listed here, so a renamed field must be renamed
	// here too. The lists of cards, the guard and the clock are left out, being state of the
	// running store.
	BOOST_DESCRIBE_CLASS(Store, (engine::Component), (SnapScrollTo, Close), (),
						 (scrollSnap, tabs, exitButton, card, currencyBanner, dailyGiftNotification,
						  skippitsCountString, storeOffersUI, noOffer, lootBoxes, _cusContainer, boosters, money, gems,
						  recyclableCount, recycleBoxvalue, btn_claimRecycleBox, sl_RecycleBoxProgress, recycleBoxShine,
						  energyCard, energyCardFreeButton))
};

}  // namespace game
