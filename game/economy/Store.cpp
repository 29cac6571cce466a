/*
 * Draws the pages of the store from the rows that StoreSystem holds, and keeps the parts that
 * change up to date. Created wires the buttons and spawns the cards; Enabled refreshes what may
 * have changed while the store was closed, and Frame looks at the boosters about once a second.
 * Cards for boxes, boosters and money remember the index of their row, so those lists must keep
 * their order while the cards live. A purchase checks the line, takes the single turn in
 * `buying_`, hands the index to StoreSystem and, where needed, redraws what it may have changed.
 */
#include "game/economy/Store.h"

#include "engine/base/Clock.h"
#include "engine/base/Console.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "game/account/line/CatalogUtil.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/AwardSystem.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/NotifcationEntity.h"
#include "game/core/StringUtilities.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/ICurrency.h"
#include "game/core/kinds/ShopItems.h"
#include "game/economy/StoreItem.h"
#include "game/economy/StoreOffersUI.h"
#include "game/economy/rewards/LootBoxManager.h"
#include "game/economy/rewards/LootBoxURL.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/UIManager.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

REGISTER_COMPONENT(Store);

namespace {

// Rows for real money are priced in cents.
std::string DisplayPrice(const StoreItemData& row) {
	// A price of 499 gives "$4.99" and 1005 gives "$10.05": the padding to two digits keeps the
	// zero.
	return fmt::format("${}.{:02}", row.storeItemPrice / 100, row.storeItemPrice % 100);
}

// How long a booster lasts.
std::string Duration(const StoreItemData& row) {
	// A row that the catalogue doesn't know, or whose item isn't consumable or has no time, counts
	// as 0 seconds.
	const rules::CatalogItem* item = CatalogUtil::GetCatalogItemById(row.storeItemId);
	const int seconds = item && item->Consumable ? item->Consumable->Seconds.value_or(0) : 0;
	return StringUtilities::GetTimeString(std::chrono::seconds(seconds), "{0}h");
}

// All that a booster of the store raises.
std::string BoostedSprites() {
	std::string sprites;
	for (const char* sprite : {"money", "followers", "experience"}) sprites += StringUtilities::GetSpriteHTML(sprite);
	return sprites;
}

bool IsWhole(const ShopItemBase& item) {
	// Shards beyond what is required still count as whole: with 10 required, 10 or 12 will do and
	// 9 will not.
	return DataContainer::Inventory.GetCustomizationItemShards(item.id) >= item.shardsRequired;
}

// A box would bring nothing new any more.
bool HasAllThatBoxesBring() {
	// Things that missions unlock count as there whatever their shards, or a missing one would
	// keep the boxes on sale.
	const auto isThere = [](const auto& item) {
		return item->customizationLockedCriteria == rules::CustomizationLockedCriteria::MissionUnlockable ||
			   IsWhole(*item);
	};
	// Both the emotes and every slot of the customizations must pass. all_of is true for an empty
	// list, so an empty dictionary doesn't stand in the way.
	return std::ranges::all_of(DataContainer::EmoteDic, isThere) &&
		   std::ranges::all_of(DataContainer::CustomizationDic,
							   [&](const auto& slot) { return std::ranges::all_of(slot.second, isThere); });
}

std::string NameOf(const StoreItemData& row) {
	// Falls back to the row's id when the catalogue has no item or no name for it, so a card isn't
	// left without a text.
	const rules::CatalogItem* item = CatalogUtil::GetCatalogItemById(row.storeItemId);
	return item && !item->DisplayName.empty() ? item->DisplayName : row.storeItemId;
}

}  // namespace

// --- its life

void Store::Created() {
	exitButton->OnClick.Add(this, &Store::Close);
	// Each tab keeps a copy of its own index, which is also the number of the page it opens.
	for (std::size_t i = 0; i < tabs.size(); ++i)
		tabs[i]->OnClick.Add(this, [this, i] { scrollSnap->GoTo(static_cast<int>(i)); });
	scrollSnap->OnPageChanged.Add(this, &Store::UpdateTabs);
	btn_claimRecycleBox->OnClick.Add(this, [this] { OpenRecycleLoot(); });
	dailyGiftNotification->AddApplication(this);
	GlobalEventSystem::Instance->Listen(GEvent::StoreNotificationEvent, this, &Store::CheckNotifications);
	engine::Console::Add("RotationSample", "Copies a sample of what the title says of the stores that take turns", this,
						 &Store::CreateDummyJsonRSFormat);
	// The Draw methods that spawn cards don't remove earlier ones, so a second call would show
	// them twice; what changes later belongs in the Update methods.
	DrawOffer();
	DrawLootBoxes();
	DrawSkins();
	DrawBoosters();
	DrawResources();
	// Styles the tab of the page that is open already, without waiting for a change of page.
	UpdateTabs(scrollSnap->Page());
}

void Store::Enabled() {
	if (UIManager::Instance) UIManager::Instance->SetPanelState(this);
	// Listened to only while the store is open: Disabled takes it off again, so opening the store
	// twice doesn't leave two listeners.
	GlobalEventSystem::Instance->Listen(GEvent::SkipitUpdated, this, &Store::UpdateSkipits);
	FirebaseAnalyticsClient::LogScreenView("InAppStore");
	UpdateSkipits();
	UpdateLootBoxes();
	UpdateRecycleBoxValues();
	CheckNotifications();
	// Lets the next Frame write the booster texts at once rather than wait out the second left
	// from before.
	nextClock_ = 0;
	FirebaseAnalyticsClient::LogEvent(engine::EnumName(EventName::ViewedMarketplace), true);
}

void Store::Disabled() {
	// The singletons are tested, since any of them may be gone by the time the store is switched
	// off.
	if (GlobalEventSystem::Instance)
		GlobalEventSystem::Instance->RemoveListener(GEvent::SkipitUpdated, this, &Store::UpdateSkipits);
	if (UIManager::Instance) UIManager::Instance->SetPlayerHUDState();
	if (AwardSystem::Instance) AwardSystem::Instance->ShowSpriteEffect();
}

void Store::Frame() {
	// With the last look at 10.2, the next comes in the first frame at 11.2 or later.
	if (engine::Clock::RealNow() < nextClock_) return;
	nextClock_ = engine::Clock::RealNow() + 1;
	UpdateStoreBooster();
}

void Store::Close() {
	Owner().SetActive(false);
}

std::vector<ICurrency*> Store::GetCurrencyContainer() const {
	return currencyBanner->GetAllInChildren<ICurrency>(true);
}

void Store::CheckNotifications() {
	dailyGiftNotification->CheckNotifications();
}

bool Store::HasNotifcation() {
	return StoreSystem::Instance && StoreSystem::Instance->HasNotifcation();
}

// --- the sections

void Store::SnapScrollTo(StoreSection storeSection) {
	// The section's number is used as page and as tab, so StoreSection, the pages and the tabs
	// must share one order. The tabs are restyled here directly rather than when the scroll
	// reports its page.
	scrollSnap->GoTo(static_cast<int>(storeSection), true);
	UpdateTabs(static_cast<int>(storeSection));
}

engine::Selectable* Store::Open() const {
	return tabs[static_cast<std::size_t>(scrollSnap->Page())];
}

engine::Selectable* Store::Neighbour(int step) const {
	// With page 0 open a step of -1 gives -1, and so null: there is no wrapping round at either
	// end. std::ssize keeps the comparison signed.
	const int tab = scrollSnap->Page() + step;
	return tab >= 0 && tab < std::ssize(tabs) ? tabs[static_cast<std::size_t>(tab)].Get() : nullptr;
}

engine::Object* Store::PageOf(const engine::Selectable& tab) const {
	// Finds the tab by its address and takes the page with the same index, so `tab` has to be one
	// of `tabs`.
	const auto button = std::ranges::find(tabs, &tab, &engine::Ref<engine::Button>::Get);
	return scrollSnap->Content()->Owner().Child(static_cast<int>(button - tabs.begin()));
}

void Store::UpdateTabs(int page) {
	Get<engine::FocusArea>()->first = tabs.at(static_cast<std::size_t>(page));  // a key doesn't lead away from the page
	engine::Focus::Current().FollowTab(*tabs.at(static_cast<std::size_t>(page)));
	for (std::size_t i = 0; i < tabs.size(); ++i) {
		const bool chosen = static_cast<int>(i) == page;
		tabs[i]->Get<engine::Picture>()->SetStyle(chosen ? "tab.chosen" : "tab");
		tabs[i]->Owner().GetInChildren<engine::Label>()->SetStyle(chosen ? "tab.chosen" : "tab");
	}
}

StoreItem& Store::AddCard(engine::Object* section, const StoreItemData& row, std::string_view sprite) {
	StoreItem& item = card->Spawn<StoreItem>(section);
	// The id stays with the card so that UpdateStoreBooster can tell which one is running.
	item.itemId = row.storeItemId;
	// Without a sprite the item's id serves as the picture's address. The empty banner text hides
	// the banner until a section sets one.
	return item.SetupCard(NameOf(row), sprite.empty() ? row.storeItemId : sprite).SetBannerValue("");
}

void Store::DrawOffer() {
	const std::vector<StoreItemData>& rows = StoreSystem::Instance->offerStore;
	// Only the first row is offered. No row, or an id the catalogue lacks, leaves `bundle` null;
	// then `open` is false and the bundle isn't read below.
	const rules::CatalogItem* bundle = rows.empty() ? nullptr : CatalogUtil::GetCatalogItemById(rows[0].storeItemId);
	const bool open = bundle && !DataContainer::Inventory.HasStoreBundle();
	storeOffersUI->Owner().SetActive(open);
	noOffer->SetActive(!open);
	if (open) storeOffersUI->SetOffersData(*bundle, DisplayPrice(rows[0]));
}

void Store::DrawLootBoxes() {
	const std::vector<StoreItemData>& rows = StoreSystem::Instance->lootBoxStore;
	for (int i = 0; i < static_cast<int>(rows.size()); ++i) {
		const StoreItemData& row = rows[static_cast<std::size_t>(i)];
		// The action holds the index and not the row; PurchaseLootboxItem looks the row up again
		// in lootBoxStore.
		StoreItem& box = AddCard(lootBoxes, row).SetItemValueText("").SetButtonAction([this, i] { CallBuyLootBox(i); });
		box.Get<LootBoxURL>()->SetupLootBoxURL(row);
		// Pushed in the order of the rows, because UpdateLootBoxes pairs card i with row i.
		_boxCards.push_back(&box);
	}
	UpdateLootBoxes();
}

void Store::DrawSkins() {
	for (const StoreItemData& row : StoreSystem::Instance->skinsStore) {
		const auto item = DataContainer::GetCustomizationData(row.storeItemId);
		if (!item) continue;
		StoreItem& skin = AddCard(_cusContainer, row, item->spriteId);
		skin.SetupCard(item->name, item->spriteId).SetItemValueText("").SetItemType(*item);
		// Owned comes first, so a skin the player has shows no price. Then a price in game money
		// is shown grouped with its sprite, and the rest show the row's price in dollars. Both
		// prices are tags that replace the button.
		if (IsWhole(*item))
			skin.SetPriceLocalizedString(LocalizationKeys::Instance().Owned).SetPurchasable(false);
		else if (item->price > 0)
			skin.SetPriceTag(fmt::format("{} {}", StringUtilities::Grouped(item->price),
										 StringUtilities::GetSpriteHTML(HtmlSprites::money)),
							 "InYourWardrobe");
		else
			skin.SetPriceTag(DisplayPrice(row));
	}
}

void Store::DrawBoosters() {
	const std::vector<StoreItemData>& rows = StoreSystem::Instance->boostersStore;
	for (int i = 0; i < static_cast<int>(rows.size()); ++i) {
		const StoreItemData& row = rows[static_cast<std::size_t>(i)];
		StoreItem& booster = AddCard(boosters, row);
		// A value of 50 reads "+50%" before the sprites. Price and duration aren't set here, since
		// UpdateStoreBooster below writes them for all these cards.
		booster.SetItemValueText(fmt::format("+{}% {}", row.storeItemValue, BoostedSprites()))
			.SetButtonAction([this, i] { CallBuyBooster(i); });
		_boostCards.push_back(&booster);
	}
	UpdateStoreBooster();
}

void Store::DrawResources() {
	StoreSystem& store = *StoreSystem::Instance;
	for (int i = 0; i < static_cast<int>(store.moneyStore.size()); ++i) {
		const StoreItemData& row = store.moneyStore[static_cast<std::size_t>(i)];
		AddCard(money, row)
			.SetItemValue(row.storeItemValue, HtmlSprites::money)
			.SetItemPrice(row.storeItemPrice, HtmlSprites::gems)
			.SetButtonAction([this, i] { OpenDialogGemsToCash(i); });
	}
	// Gems and skipits share the `gems` section, in that order. Both cost real money, so their
	// cards get a price tag in place of a button.
	for (const auto& [rows, sprite] :
		 {std::pair{&store.gemsStore, HtmlSprites::gems}, std::pair{&store.skipits, HtmlSprites::SkipIts}}) {
		for (const StoreItemData& row : *rows)
			AddCard(gems, row).SetItemValue(row.storeItemValue, sprite).SetPriceTag(DisplayPrice(row));
	}
}

// --- what changes

void Store::UpdateLootBoxes() {
	const bool hasAll = HasAllThatBoxesBring();
	const std::vector<StoreItemData>& rows = StoreSystem::Instance->lootBoxStore;
	for (std::size_t i = 0; i < _boxCards.size(); ++i) {
		_boxCards[i]->SetPurchasable(!hasAll);
		if (hasAll)
			_boxCards[i]->SetPriceLocalizedString("HasAllOfBox");
		else
			_boxCards[i]->SetItemPrice(rows[i].storeItemPrice, HtmlSprites::gems);
	}
}

void Store::UpdateSkipits() {
	skippitsCountString->SetText(std::to_string(PlayerData::Current().SkipIts()));
}

// One at a time: while a booster runs, its card tells for how long, and the others wait.
void Store::UpdateStoreBooster() {
	const auto& active = DataContainer::storeBooster;
	// No booster, or one without an end, leaves zero, and so nothing counts as running.
	const auto left =
		active && active->Expiration ? *active->Expiration - engine::Clock::UtcNow() : engine::Utc::duration(0);
	const bool running = left > engine::Utc::duration(0);
	const std::vector<StoreItemData>& rows = StoreSystem::Instance->boostersStore;
	for (std::size_t i = 0; i < _boostCards.size() && i < rows.size(); ++i) {
		StoreItem& booster = *_boostCards[i];
		// `running` is tested first: it can't be true unless `active` holds a booster, so ItemId
		// is read only then.
		const bool isActive = running && booster.itemId == active->ItemId;
		booster.SetPurchasable(!running);
		// Every card gets its price first, so one whose booster has run out loses the claimed text
		// again; the running card overwrites it below.
		booster.SetItemPrice(rows[i].storeItemPrice, HtmlSprites::gems);
		if (!isActive) {
			booster.SetBannerValue(Duration(rows[i]));
			continue;
		}
		booster.SetPriceLocalizedString(LocalizationKeys::Instance().BoostClaimedText);
		booster.SetBannerValue(
			StringUtilities::GetTimeString(std::chrono::duration_cast<std::chrono::seconds>(left), "{0:D1}h {1:D2}m"));
	}
}

void Store::UpdateRecycleBoxValues() {
	const int shards = DataContainer::recycleShards;
	const int most = DataContainer::maxRecycleShards;
	// With 250 shards and 100 to a box there are 2 boxes, the slider stands at 50 and the text
	// reads "50/100". maxRecycleShards mustn't be 0, as it is the divisor.
	const int boxes = shards / most;
	recyclableCount->SetText(fmt::format("x{}", boxes));
	btn_claimRecycleBox->SetInteractable(boxes > 0);
	recycleBoxShine->SetActive(boxes > 0);
	sl_RecycleBoxProgress->SetBounds(0, static_cast<float>(most));
	sl_RecycleBoxProgress->SetWithoutNotify(static_cast<float>(shards % most));
	recycleBoxvalue->SetText(fmt::format("{}/{}", shards % most, most));
}

// --- buying

void Store::OpenDialogGemsToCash(int id) {
	if (!ConnectionValidator::Require(this, &Store::OpenDialogGemsToCash, id)) return;
	const StoreItemData& row = StoreSystem::Instance->moneyStore[static_cast<std::size_t>(id)];
	if (!PlayerData::Current().CanAffordGems(row.storeItemPrice))
		return UIManager::OpenDialogInsufficientCurrency(rules::AwardType::Gem);
	// Nothing is bought yet: the dialog gets CallBuyMoney with the same index, and the turn is
	// taken there, so an open dialog doesn't hold up other purchases.
	DialogMenuMaster::Instance->OpenDialogGemsToCash(
		LocalizationKeys::Instance().ConfirmPurchase, {this, &Store::CallBuyMoney, id},
		StringUtilities::Price(row.storeItemPrice, HtmlSprites::gems), StringUtilities::Grouped(row.storeItemValue));
}

engine::Task<> Store::CallBuyLootBox(int id) {
	if (!ConnectionValidator::Require(this, &Store::CallBuyLootBox, id)) co_return;
	// The turn lasts until the routine ends, across the await. A second press meanwhile gets an
	// empty turn and leaves without buying.
	const OneAtATime::Turn turn = buying_.Take();
	if (!turn) co_return;
	co_await StoreSystem::Instance->PurchaseLootboxItem(id);
	// The box may have brought the last missing piece, which closes all the box cards, or shards,
	// which move the recycle box.
	UpdateLootBoxes();
	UpdateRecycleBoxValues();
}

engine::Task<> Store::CallBuyMoney(int id) {
	// The line was checked before the dialog opened, so here only the turn is taken.
	const OneAtATime::Turn turn = buying_.Take();
	if (!turn) co_return;
	co_await StoreSystem::Instance->PurchaseMoney(id);
}

engine::Task<> Store::CallBuyBooster(int id) {
	if (!ConnectionValidator::Require(this, &Store::CallBuyBooster, id)) co_return;
	const OneAtATime::Turn turn = buying_.Take();
	if (!turn) co_return;
	co_await StoreSystem::Instance->PurchaseBoost(id);
	// Shows the new booster at once instead of at the next look from Frame.
	UpdateStoreBooster();
}

engine::Task<> Store::OpenRecycleLoot() {
	if (!ConnectionValidator::Require(this, &Store::OpenRecycleLoot)) co_return;
	const OneAtATime::Turn turn = buying_.Take();
	if (!turn) co_return;
	{
		// The screen is covered only while the box is opened; the block ends the cover before the
		// counts are written again.
		const InGameLoadingScreen::Cover cover;
		co_await LootBoxManager::OpenLootBox(rules::Tier::Recycle, {});
	}
	// Redrawn whether or not the box opened, from the shards that DataContainer holds by now.
	UpdateRecycleBoxValues();
}

}  // namespace game
