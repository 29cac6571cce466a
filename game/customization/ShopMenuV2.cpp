/*
 * Runs the avatar shop from setup to closing. SetupShop takes the shop and the avatar manager,
 * fills the grids and connects the figure; until then Enabled only hides texts. A chosen item
 * comes in through ItemSelected, which either equips it or prepares the buy button, and
 * BuySelected leads from there through the purchase to EquipItemFlow. These steps share the last
 * selected item, the running click and the turn for buying. Close hides the menu at once, but
 * clears the grids and saves only when pending loads are done.
 */
#include "game/customization/ShopMenuV2.h"

#include "engine/scene/ClassInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Focus.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScrollView.h"
#include "game/account/line/DataContainer.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/NotifcationEntity.h"
#include "game/core/NotificationMaster.h"
#include "game/core/StringUtilities.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/core/kinds/IPlayersFigure.h"
#include "game/customization/AvatarCustomizationLoad.h"
#include "game/customization/AvatarManager.h"
#include "game/customization/Avatar_AnimListen.h"
#include "game/customization/CustomizationShop.h"
#include "game/customization/ShopGrid.h"
#include "game/economy/Purchase.h"
#include "game/sound/MusicSystem.h"
#include "game/ui/ItemTypeUI.h"
#include "game/ui/UIManager.h"
#include "game/ui/guide/IndicatorSystem.h"
#include "game/ui/guide/TutorialIndicator.h"
#include "game/ui/popups/DialogMenuMaster.h"
#include "game/ui/tabs/TabController.h"
#include "game/ui/widgets/RotateObject.h"

namespace game {

REGISTER_COMPONENT(ShopMenuV2);

using rules::CustomizationLockedCriteria;

// Setting it up

void ShopMenuV2::SetupShop(CustomizationShop& customizationShop, AvatarManager& avatarManager) {
	shop = &customizationShop;
	_avatarManager = &avatarManager;
	Initialize();
}

void ShopMenuV2::Initialize() {
	InitializeShopGrid();
	SpawnAvatar();
	shop->LoadAvatarCurrentCustomization(*_avatarManager->Avatar());
	// Set last, since Enabled takes it as the sign that shop, grids and figure can be used.
	_initialized = true;
}

void ShopMenuV2::InitializeShopGrid() {
	const AvatarCustomizationLoad& loader = *shop->AvatarCustomizationLoad;
	for (ShopGrid* grid : Owner().GetAllInChildren<ShopGrid>(true)) {
		grids_.emplace_back(grid);
		std::vector<engine::Colour> colours;
		// Only skin and hair get a palette. For other slots the list stays empty, and their cells
		// show pictures.
		if (grid->GetSlot() == Slot::Skin) colours = loader.SkinPalette().colors;
		if (grid->GetSlot() == Slot::HairColor) colours = loader.HairPalette().colors;
		grid->Initialize(*shop, *this, shop->Items[grid->GetSlot()], std::move(colours));
	}
	GlobalEventSystem::Instance->Listen(GEvent::NewCustomizationOpened, this, &ShopMenuV2::OnShardsChanged);
	shop->EquipNewItem.Add(this, &ShopMenuV2::OnEquipped);
}

void ShopMenuV2::SpawnAvatar() {
	AvatarCustomizationController& figure = *_avatarManager->Avatar();
	if (auto* listener = figure.Get<Avatar_AnimListen>())
		shop->EquipNewItem.Add(listener, &Avatar_AnimListen::OnEquipItem);
	shop->CustomizationController = &figure;
	_rotator->SetRotationObject(&figure.Owner());
}

// Opening

void ShopMenuV2::Created() {
	_tabController->CloseAllTabs();
	SetNotifications();
	CheckNotifications();
}

void ShopMenuV2::OpenShopMenu() {
	Owner().SetActive(true);
	if (MusicSystem::Instance) MusicSystem::Instance->OverrideLayers(MusicLayers::Spacey);
	GlobalEventSystem::Instance->CallEvent(GEvent::CustomizationShopOpened);
}

void ShopMenuV2::Enabled() {
	HideNotices();
	HideItemData();
	if (!_initialized) return;
	_avatarManager->Open();
	const std::shared_ptr<ShopItem> pointedAt = shop->SpecifytItem();
	// The tab is opened before PointAt starts, which looks for the item's cell in the grid of that
	// tab. With nothing to point at, tab 0 opens.
	_tabController->OpenTab(pointedAt ? GetTabIndex(pointedAt->cusType) : 0);
	if (pointedAt) Run(PointAt(pointedAt));
	shop->LoadAvatarCurrentCustomization(*_avatarManager->Avatar());
	ShowEquipped();
	_avatarManager->TurnToFront().StandIn(*_avatarPosition);
}

// Choosing

void ShopMenuV2::StartClickItem(engine::Routine routine) {
	// Stopping the earlier click also stops its last step, so it can't free the exit button while
	// the new click is still running.
	click_.Stop();
	exitButton->SetInteractable(false);
	// Menu and click are passed as parameters, not captured: a coroutine keeps its parameters,
	// while the captures would be gone with the lambda when this method returns.
	const auto answer = [](ShopMenuV2& menu, engine::Routine click) -> engine::Routine {
		co_await std::move(click);
		menu.exitButton->SetInteractable(true);
	};
	click_ = Run(answer(*this, std::move(routine)));
}

void ShopMenuV2::ItemSelected(const std::shared_ptr<ShopItem>& item, bool isForce) {
	// Done before CheckNotifications at the end, so that the badges are asked again with this item
	// no longer new.
	DataContainer::Inventory.RemoveNewCustomizationsData(item->id);
	HideNotices();
	ShowItem(*item);
	// Keys buy with a second press on the piece that is tried on; a finger may slip.
	const bool isMeant = _lastSelectedItem == item && engine::Focus::Current().IsShown();
	// Stored only after isMeant has compared it with the item before; the other way round, a first
	// press would already count as the second.
	_lastSelectedItem = item;
	// In the tutorial even items that aren't owned are put on. Outside it, isForce skips the check
	// for ownership and leads to the buy button.
	if ((!isForce && shop->CheckIfItemOwned(*item)) || shop->isTutorial) {
		_lootBoxUI->SetActive(false);
		EquipItemFlow(*item);
	} else {
		_lootBoxUI->SetActive(true);
		if (!isForce && shop->LastClash() != Slot{}) ReHighlight();
		ShowBuyButton(*item);
		// Comes after ShowBuyButton, because Buy switches the button off for the time of the
		// purchase and ShowBuyButton could switch it on again.
		if (isMeant && !isForce) BuySelected();
	}
	CheckNotifications();
}

void ShopMenuV2::ShowItem(const ShopItem& item) {
	const bool isColour = item.cusType == Slot::Skin || item.cusType == Slot::HairColor;
	_clothName->Owner().SetActive(!isColour);
	_itemTypeUI->Owner().SetActive(!isColour);
	if (isColour) return;
	_clothName->SetKey(item.name);
	_itemTypeUI->SetData(item.customizationCategory, item.cusType);
}

void ShopMenuV2::ShowBuyButton(const ShopItem& item) {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	const CustomizationLockedCriteria lock = shop->CheckIfItemLocked(item);
	// An item that awaits a level shows the notice in place of the button. The notice stays until
	// HideNotices, which ItemSelected calls before it gets here.
	const bool awaitsLevel = lock == CustomizationLockedCriteria::ProgressUnlockable;
	_buyButton->Owner().SetActive(!awaitsLevel);
	if (awaitsLevel) {
		_levelRequiremntTxt->SetVariable("LV", item.level);
		return _levelRequiremntTxt->Owner().Parent()->SetActive(true);
	}
	// Without a price it can only be collected.
	_buyButton->SetInteractable(lock == CustomizationLockedCriteria::None && item.price > 0);
	// The order decides the text: a mission lock wins over the price, and a price of 0 shows the
	// lock text. So an unlocked item at 500 can be pressed and shows its price, while one at 0
	// can't be pressed.
	if (lock == CustomizationLockedCriteria::MissionUnlockable) return _buyButtonTxt->SetKey(keys.MissionLocked);
	if (item.price == 0) return _buyButtonTxt->SetKey(keys.Lock);
	_buyButtonTxt->Clear();
	_buyButtonTxt->Get<engine::Label>()->SetText(StringUtilities::Price(item.price));
}

void ShopMenuV2::ShowEquipped() {
	_buyButton->Owner().SetActive(!shop->isTutorial);
	_buyButton->SetInteractable(false);
	_buyButtonTxt->SetKey(LocalizationKeys::Instance().Equipped);
}

void ShopMenuV2::EquipItemFlow(const ShopItem& item) {
	shop->EquipItem(item);
	// The grids are marked anew only after the shop has equipped the item.
	ReHighlight();
	ShowEquipped();
}

void ShopMenuV2::ReHighlight() {
	for (const auto& grid : grids_) grid->ReHighlightButtons();
}

void ShopMenuV2::HideNotices() {
	_notEnoughMoneyTxt->Owner().Parent()->SetActive(false);
	_levelRequiremntTxt->Owner().Parent()->SetActive(false);
}

void ShopMenuV2::HideItemData() {
	_clothName->Owner().SetActive(false);
	_itemTypeUI->Owner().SetActive(false);
	_lootBoxUI->SetActive(false);
}

// Buying

// While the piece that was tapped last is still on its way, the button stands for the one before.
void ShopMenuV2::BuyButtonPressed() {
	if (!click_.IsRunning()) BuySelected();
}

void ShopMenuV2::BuySelected() {
	// An own copy keeps the item alive and the same through the purchase, even if another tap, a
	// revert or closing changes the member meanwhile.
	const std::shared_ptr<ShopItem> item = _lastSelectedItem;
	if (!item || buying_.IsTaken()) return;
	if (shop->CheckIfItemOwned(*item)) return EquipItemFlow(*item);
	if (shop->CheckIfItemLocked(*item) != CustomizationLockedCriteria::None || item->price <= 0) return;
	if (!shop->CheckIfCanAfford(*item)) {
		// The notice names what is lacking: at a price of 500 and with 320 in hand, 180.
		_notEnoughMoneyTxt->SetVariable("MN", item->price - PlayerData::Current().Money());
		return _notEnoughMoneyTxt->Owner().Parent()->SetActive(true);
	}
	Run(Buy(item));
}

// Only what the backend has sold is worn.
engine::Routine ShopMenuV2::Buy(std::shared_ptr<ShopItem> item) {
	// Held in a local until the coroutine ends, so both ways out give the turn back, and
	// BuySelected turns down further purchases until then.
	const OneAtATime::Turn turn = buying_.Take();
	if (!turn) co_return;
	_buyButton->SetInteractable(false);
	const engine::Task<bool> purchase =
		game::Buy(*shop, true, [&sold = *shop, item] { return sold.PurchaceItem(*item); });
	const bool bought = co_await purchase;
	if (bought) {
		// The cell is updated even if the player has moved on to another piece; the line below
		// puts the item on only if it is still the one selected in its slot.
		if (ShopGrid* grid = GridOf(item->cusType)) grid->ChangeShopItemShards(*item);
		if (shop->CheckIfCustomSelected(item->cusType, item->id)) EquipItemFlow(*item);
		co_return;
	}
	// After a failed purchase the button is set up for what is selected now, which may not be the
	// item that failed. After a revert there is none, and the button stays as it was left.
	if (_lastSelectedItem) ShowBuyButton(*_lastSelectedItem);
}

void ShopMenuV2::RevertChanges() {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	DialogMenuMaster::Instance->OpenDialogDoubleOption(keys.Revert, keys.RevertDescription,
													   {this, &ShopMenuV2::PutOnWhatIsWorn});
}

void ShopMenuV2::PutOnWhatIsWorn() {
	shop->ResetSelectedItems();
	// Without a last item BuySelected does nothing, and the next press on the same piece counts as
	// a first one.
	_lastSelectedItem = nullptr;
	shop->LoadAvatarCurrentCustomization(*_avatarManager->Avatar());
	ReHighlight();
	HideNotices();
	HideItemData();
	ShowEquipped();
}

// Closing

void ShopMenuV2::CloseMenu(bool updatePlayFab) {
	// Close makes the menu inactive before it waits, so a second call during the wait does
	// nothing.
	if (Owner().IsActive()) Close(updatePlayFab);
}

engine::Task<> ShopMenuV2::Close(bool updatePlayFab) {
	AvatarCustomizationController& figure = *_avatarManager->Avatar();
	_avatarManager->TurnToFront();
	if (auto* listener = figure.Get<Avatar_AnimListen>()) listener->OnEXitStore();
	// Takes the arrow back from the cell it hangs under before the grids clear their buttons.
	UnSpecifytItem();
	Owner().SetActive(false);
	const engine::Wait loaded = engine::Until(
		[self = engine::Ref(this)] { return !self || self->shop->AvatarCustomizationLoad->CurrentLoadCount() == 0; });
	co_await loaded;
	for (const auto& grid : grids_) grid->ClearButtons();
	_lastSelectedItem = nullptr;
	LogOutfit();
	shop->SaveCustomData(updatePlayFab);
	if (MusicSystem::Instance) MusicSystem::Instance->RemoveLayer(MusicLayers::Spacey);
	_avatarManager->Close();
	GlobalEventSystem::Instance->CallEvent(GEvent::FinishedAvatarCustomization);
	GlobalEventSystem::Instance->CallEvent(GEvent::CustomizationShopClosed);
	// EndTutorial clears isTutorial, so the flag still stands while both events go out.
	if (shop->isTutorial) EndTutorial();
	shop->LoadAvatarCurrentCustomization(figure);
	if (IPlayersFigure::Current) IPlayersFigure::Current->CapaturePhoto();
}

void ShopMenuV2::LogOutfit() const {
	engine::Json outfit = engine::Json::object();
	for (const auto& [slot, id] : shop->EquippedItems()) outfit[std::string(engine::EnumName(slot))] = id;
	const std::vector<std::string>& emotes = PlayerData::Current().equippedEmote;
	outfit["EmoteId"] = emotes.empty() ? "None" : emotes.front();
	FirebaseAnalyticsClient::LogEvent(EventName::Equipped_Cosmatic, outfit, true);
}

// Pointing at an item that a reward or a mission speaks of

engine::Routine ShopMenuV2::PointAt(std::shared_ptr<ShopItem> item) {
	co_await engine::NextFrame();
	co_await engine::NextFrame();
	const ShopGrid* grid = GridOf(item->cusType);
	// The first item's tab was opened by Enabled, but the next one may lie elsewhere: after a hat
	// on tab 1, shoes need tab 3 and one more frame.
	if (grid && !grid->Owner().IsActive()) {
		_tabController->OpenTab(GetTabIndex(item->cusType));
		co_await engine::NextFrame();
	}
	ShopItemCell2* cell = grid ? grid->GetSpecifyItem(item->id) : nullptr;
	if (!cell) co_return;
	// The arrow's parent is also the answer of WantedCell, so hanging it here tells others which
	// cell is wanted.
	_specifyArrow->SetParent(&cell->Owner(), false);
	_specifyArrow->SetActive(true);
	if (auto* scroll = cell->Owner().GetInParents<engine::ScrollView>())
		scroll->Reveal(*engine::RectTransform::Of(cell->Owner()));
}

void ShopMenuV2::UnSpecifytItem() {
	shop->SetSpecifyItem(nullptr);
	_specifyArrow->SetParent(&Owner(), false);
	_specifyArrow->SetActive(false);
}

void ShopMenuV2::OnEquipped(const ShopItem& item) {
	// Putting on the item pointed at moves the arrow on to the next one, if there is one. Other
	// items leave it where it is.
	if (shop->SpecifytItem() && shop->SpecifytItem()->id == item.id) {
		UnSpecifytItem();
		shop->PointAtNext();
		if (shop->SpecifytItem()) Run(PointAt(shop->SpecifytItem()));
	}
	CheckNotifications();
}

void ShopMenuV2::OnShardsChanged(const EventData& data) {
	for (const auto& [slot, items] : shop->Items) {
		// Looks through the slots for the id that the event carries and stops at the first match.
		// An unknown id changes nothing.
		const auto found = std::ranges::find(items, data.stringData, &ShopItem::id);
		if (found == items.end()) continue;
		if (ShopGrid* grid = GridOf(slot)) grid->ChangeShopItemShards(**found);
		return;
	}
}

// Tabs and badges

ShopGrid* ShopMenuV2::GridOf(Slot slot) const {
	// Null if no grid has the slot, so callers check before use.
	const auto found = std::ranges::find_if(grids_, [slot](const auto& grid) { return grid->GetSlot() == slot; });
	return found == grids_.end() ? nullptr : found->Get();
}

// The numbers are positions in the tab controller and must match its order. Slots that aren't
// named, such as skin and hair colour, fall to tab 0. The tutorial relies on suits coming right
// after its last tab.
int ShopMenuV2::GetTabIndex(Slot slot) {
	switch (slot) {
		case Slot::Hat:
		case Slot::EyeWear: return 1;
		case Slot::Top:
		case Slot::Bottom: return 2;
		case Slot::Shoes: return 3;
		case Slot::Suit: return 4;
		default: return 0;
	}
}

std::string ShopMenuV2::GetName() const {
	return Owner().Name();
}

void ShopMenuV2::SetNotifications() {
	// Searches the children itself, so it doesn't need grids_, which is empty until SetupShop. Hat
	// and eyewear share tab 1, so both grids go to the same badge.
	for (ShopGrid* grid : Owner().GetAllInChildren<ShopGrid>(true)) {
		auto* badge = _tabController->ButtonOf(GetTabIndex(grid->GetSlot()))->Get<NotifcationEntity>();
		if (!badge) continue;
		badge->AddApplication(grid);
		if (UIManager::Instance) UIManager::Instance->notificationMaster->Add(badge);
	}
}

void ShopMenuV2::CheckNotifications() {
	for (const auto& grid : grids_) {
		auto* badge = _tabController->ButtonOf(GetTabIndex(grid->GetSlot()))->Get<NotifcationEntity>();
		if (badge) badge->CheckNotifications();
	}
}

// Newcomers are led through the tabs; suits come later.

void ShopMenuV2::SetTutorial() {
	// Clears whatever an earlier run left, so handlers aren't added twice and the count starts at
	// 0.
	EndTutorial();
	Lead(true);
	nextButton->OnClick.Add(this, &ShopMenuV2::OnClickNext);
	// Must follow Lead(true), which locks tabs 1 to 3; this call then opens the first of them.
	OnTabClicked();
}

void ShopMenuV2::EndTutorial() {
	// Only tabs 1 to 3 can still hold the handler: 0 means not begun, and at 4 OnTabClicked has
	// already removed it.
	if (guidedTo_ > 0 && guidedTo_ < GetTabIndex(Slot::Suit))
		_tabController->ButtonOf(guidedTo_)->OnClick.Remove(this, &ShopMenuV2::OnTabClicked);
	guidedTo_ = 0;
	nextButton->OnClick.RemoveAll(this);
	nextButton->Owner().SetActive(false);
	highlight->SetParent(&Owner(), false);
	highlight->SetActive(false);
	Lead(false);
}

void ShopMenuV2::Lead(bool on) {
	const LocalizationKeys& keys = LocalizationKeys::Instance();
	shop->isTutorial = on;
	wallet_->SetActive(!on);
	exitButton->Owner().SetActive(!on);
	_buyButton->Owner().SetActive(!on);
	_shopTxt->SetKey(on ? keys.Customize : "AvatarShop");
	const int suits = GetTabIndex(Slot::Suit);
	for (int tab = 1; tab < suits; ++tab) _tabController->ButtonOf(tab)->SetInteractable(!on);
	_tabController->ButtonOf(suits)->Owner().SetActive(!on);
}

void ShopMenuV2::OnTabClicked() {
	if (guidedTo_ > 0) _tabController->ButtonOf(guidedTo_)->OnClick.Remove(this, &ShopMenuV2::OnTabClicked);
	// From 0 the first call leads to tab 1, and clicks on tabs 1 and 2 lead to 2 and 3. The click
	// on tab 3 makes it 4, the suits, and the next button appears instead. Tabs already visited
	// stay open but no longer count.
	if (++guidedTo_ >= GetTabIndex(Slot::Suit)) {
		highlight->SetActive(false);
		nextButton->Owner().SetActive(true);
		IndicatorSystem::Instance().PointAt(nextButton->Owner());
		// Keys look at the page first: they would leave it unseen.
		engine::Focus::Current().Suggest(nullptr);
		engine::Focus::Current().Select(_tabController->ButtonOf(guidedTo_ - 1));
		return;
	}
	engine::Button& button = *_tabController->ButtonOf(guidedTo_);
	button.SetInteractable(true);
	button.OnClick.Add(this, &ShopMenuV2::OnTabClicked);
	highlight->SetParent(&button.Owner(), false);
	highlight->SetActive(true);
	IndicatorSystem::Instance().PointAt(button.Owner());
}

void ShopMenuV2::OnClickNext() {
	// Neither ends the tutorial nor closes the shop; that is left to those who listen to the
	// event.
	IndicatorSystem::Instance().End();
	OnTutorialCustomizationDone();
}

void ShopMenuV2::HideCustomizationCanvas() {
	for (const auto& part : customizationCanvas) part->SetActive(false);
}

}  // namespace game
