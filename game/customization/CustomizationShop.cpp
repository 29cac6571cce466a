/*
 * Works out what becomes of an outfit when one piece is put on, and brings the figure in line with
 * it. An outfit maps slots to item ids, and a clash is a sum of slots: ReturnCustomizationClash
 * computes it, PutOn changes the map by it, and after a preview has loaded ResolveItemPreviewClash
 * does the same to the figure. Previews change selectedItems and choices change equippedItems.
 * Both start as copies of what the player wears, so SetPlayerDataProxy has to run before any
 * dressing; saving writes equippedItems back.
 */
#include "game/customization/CustomizationShop.h"

#include <stdexcept>

#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/line/DataContainer.h"
#include "game/account/line/PlayFabController.h"
#include "game/account/profile/PlayerData.h"
#include "game/core/DictionaryExtenions.h"
#include "game/core/Statics.h"
#include "game/customization/AvatarCustomizationLoad.h"
#include "game/customization/AvatarMaskHandler.h"
#include "rules/DataKeys.h"

namespace game {

REGISTER_COMPONENT(CustomizationShop);

using rules::CustomizationLockedCriteria;

namespace {

constexpr std::string_view None = "None";

// Matches anywhere in the id: "NoneHat" is an empty slot, so no real item may have "None" in its
// id.
bool IsNone(std::string_view id) {
	return id.find(None) != std::string_view::npos;
}

// What an emptied slot holds.
const std::map<rules::Customization, std::string> Empty{
	{rules::Customization::Hat, "NoneHat"},         {rules::Customization::Top, "NoneTop"},
	{rules::Customization::Bottom, "NoneBottom"},   {rules::Customization::Shoes, "NoneShoes"},
	{rules::Customization::EyeWear, "NoneGlasses"}, {rules::Customization::Hair, "NoneHair"},
	{rules::Customization::Suit, "NoneSuit"}};

template <class Table, class Properties>
void AddRow(Table& table, const std::string& id, const Properties& properties) {
	// emplace leaves an existing row alone and reports it, so a duplicate id throws instead of one
	// row silently winning.
	if (!table.emplace(id, properties).second) throw std::runtime_error("two rows are about \"" + id + "\"");
}

template <class Properties>
Properties RowOf(const std::map<std::string, Properties>& table, const std::string& id) {
	const auto found = table.find(id);
	if (found != table.end()) return found->second;
	const char* file = std::is_same_v<Properties, HatProperties> ? "HatProperties.txt" : "SuitProperties.txt";
	// A missing row is only logged; default properties are returned, so that dressing can go on.
	engine::Log::Error("{} doesn't say what \"{}\" does to the rest of an outfit", file, id);
	return {};
}

}  // namespace

// Setting it up

void CustomizationShop::Created() {
	// Lets the loader ask whether an id is still tried on. Once the shop is gone, the empty Ref
	// answers no.
	AvatarCustomizationLoad->SelectedCheck = [self = engine::Ref(this)](const std::string& id) {
		return self && self->CheckIfItemSelected(id);
	};
}

void CustomizationShop::AddCustomization(Slot cType, const std::vector<std::shared_ptr<ShopItem>>& items) {
	// A further call for the same slot appends, which CustomizationReader relies on when it adds
	// items one at a time.
	auto& list = Items[cType];
	list.insert(list.end(), items.begin(), items.end());
}

void CustomizationShop::AddSuitProperties(const std::string& id, const CustomizationProprty& properties) {
	AddRow(_suitsProperty, id, properties);
}
void CustomizationShop::AddHatProperties(const std::string& id, const HatProperties& properties) {
	AddRow(_hatsProperties, id, properties);
}
void CustomizationShop::AddHairLength(const std::string& id, bool isLong) {
	AddRow(_hairIslong, id, isLong);
}

void CustomizationShop::SetPlayerDataProxy(PlayerData& playerData) {
	playerdataProxy = &playerData;
	ResetSelectedItems();
}

void CustomizationShop::ResetSelectedItems() {
	// Drops unsaved choices as well as what was only tried on.
	selectedItems = equippedItems = DictionaryExtenions::CloneDictionary(playerdataProxy->equippedCustomization);
}

// An item

bool CustomizationShop::CheckIfItemOwned(const ShopItem& item) const {
	// Owning goes by shards alone: with 10 required, 9 are too few and 10 are enough.
	return item.shards >= item.shardsRequired;
}

bool CustomizationShop::CheckIfCanAfford(const ShopItem& item) const {
	return playerdataProxy->CanAfford(item.price);
}

CustomizationLockedCriteria CustomizationShop::CheckIfItemLocked(const ShopItem& item) const {
	// Only ProgressUnlockable gives way to a level, and reaching it exactly is enough; other
	// criteria are returned unchanged.
	const bool isReached = item.customizationLockedCriteria == CustomizationLockedCriteria::ProgressUnlockable &&
						   playerdataProxy->playerLevel >= item.level;
	return isReached ? CustomizationLockedCriteria::None : item.customizationLockedCriteria;
}

bool CustomizationShop::CheckIfItemEquipped(const ShopItem& item) const {
	return CheckIfItemEquipped(item.cusType, item.id);
}
bool CustomizationShop::CheckIfItemEquipped(Slot slot, std::string_view id) const {
	const auto found = equippedItems.find(slot);
	return found != equippedItems.end() && found->second == id;
}

bool CustomizationShop::CheckIfCustomSelected(Slot slot, std::string_view id) const {
	return GetSelectedItemId(slot) == id;
}
bool CustomizationShop::CheckIfItemSelected(std::string_view id) const {
	return std::ranges::any_of(selectedItems, [id](const auto& worn) { return worn.second == id; });
}
std::string CustomizationShop::GetSelectedItemId(Slot slot) const {
	const auto found = selectedItems.find(slot);
	// A slot without an entry gives an empty string, which is not the same as an emptied slot such
	// as "NoneHat".
	return found == selectedItems.end() ? "" : found->second;
}

const ShopItem* CustomizationShop::FindItem(Slot slot, std::string_view id) const {
	const auto list = Items.find(slot);
	if (list == Items.end()) return nullptr;
	// The pointer stays owned by the shared item in Items, so it is good only as long as that item
	// is.
	const auto found = std::ranges::find(list->second, id, &ShopItem::id);
	return found == list->second.end() ? nullptr : found->get();
}

// Which slots get in each other's way

bool CustomizationShop::IsFilled(const Outfit& outfit, Slot slot) {
	const auto found = outfit.find(slot);
	return found != outfit.end() && !IsNone(found->second);
}

// Everything but another suit.
bool CustomizationShop::TakesSuitOff(const ShopItem& item) {
	return item.cusType != Slot::Suit || IsNone(item.id);
}

CustomizationShop::Slot CustomizationShop::ReturnCustomizationClash(const ShopItem& item) const {
	return ReturnCustomizationClash(selectedItems, item);
}

CustomizationShop::Slot CustomizationShop::ReturnCustomizationClash(const Outfit& outfit, const ShopItem& item) const {
	// A real suit is judged by what it covers itself. For anything else only a suit already in the
	// outfit can be in the way, and that suit's row decides: with collideWithHat set, a new hat or
	// new hair returns Slot::Suit, while glasses return nothing.
	if (item.cusType == Slot::Suit && !IsNone(item.id)) return SuitClash(outfit, item);
	if (!IsFilled(outfit, Slot::Suit)) return {};
	const CustomizationProprty suit = RowOf(_suitsProperty, outfit.at(Slot::Suit));
	bool clashes = false;
	switch (item.cusType) {
		// Only an emptied suit slot gets here, since real suits returned above; it clashes with
		// the suit it replaces.
		case Slot::Suit:
		case Slot::Top:
		case Slot::Bottom: clashes = true; break;
		case Slot::Shoes: clashes = suit.collideWithShoes; break;
		case Slot::Hat:
		case Slot::Hair: clashes = suit.collideWithHat; break;
		default: break;
	}
	return clashes ? Slot::Suit : Slot{};
}

CustomizationShop::Slot CustomizationShop::SuitClash(const Outfit& outfit, const ShopItem& suit) const {
	const CustomizationProprty properties = RowOf(_suitsProperty, suit.id);
	const bool wearsSuit = CustomizationController && CustomizationController->IsWearingSuit();
	// Hat and EyeWear go by the suit's row alone and are in the sum even when their slots are
	// empty. Suit goes by the figure and not by the outfit. A suit with only hideFace set, put
	// over a top and a bottom on a figure without a suit, gives Top, Bottom and EyeWear.
	const std::pair<Slot, bool> slots[]{
		{Slot::Top, IsFilled(outfit, Slot::Top)},
		{Slot::Bottom, IsFilled(outfit, Slot::Bottom)},
		{Slot::Suit, wearsSuit},
		{Slot::Shoes, properties.collideWithShoes && IsFilled(outfit, Slot::Shoes)},
		{Slot::Hat, properties.collideWithHat},
		{Slot::Hair, properties.removeHair && IsFilled(outfit, Slot::Hair)},
		{Slot::EyeWear, properties.hideFace},
	};
	// Slots are joined as bits, and Has takes them apart again, so each slot needs a bit of its
	// own.
	int clash = 0;
	for (const auto& [slot, clashes] : slots)
		if (clashes) clash |= static_cast<int>(slot);
	return static_cast<Slot>(clash);
}

// What the player has chosen in this visit, what they wore when they came in, or else the first item there is.
std::string CustomizationShop::ReturnEquipItemId(Slot slot) const {
	// When PutOn is working on equippedItems itself, a filled slot simply gets its own id back
	// here.
	if (IsFilled(equippedItems, slot)) return equippedItems.at(slot);
	const Outfit& worn = playerdataProxy->equippedCustomization;
	if (IsFilled(worn, slot)) return worn.at(slot);
	const auto list = Items.find(slot);
	// Empty has no entry for Skin or HairColor, and at() would throw for them; Restore is called
	// only for slots that have one.
	return list == Items.end() || list->second.empty() ? Empty.at(slot) : list->second.front()->id;
}

void CustomizationShop::Restore(Outfit& outfit, Slot slot, const ShopItem& item) const {
	// PutOn fills the item's own slot at its end, so nothing is brought back there.
	if (slot == item.cusType) return;
	outfit[slot] = ReturnEquipItemId(slot);
	if (slot == Slot::Hat && CustomizationController)
		CustomizationController->SetHatHideFace(GetHatProperties(outfit[slot]));
}

// Puts the item into the outfit and lets the rest make room for it.
void CustomizationShop::PutOn(Outfit& outfit, const ShopItem& item, Slot clash) {
	const auto restoreEmpty = [&](Slot slot) {
		if (!IsFilled(outfit, slot)) Restore(outfit, slot, item);
	};
	// The suit comes off. What was below it returns to the player's choice, but a hat or glasses
	// already tried on stay. With a top put on over a suit, Suit becomes "NoneSuit", Bottom comes
	// back, and Top is left for the last line.
	if (Has(clash, Slot::Suit) && TakesSuitOff(item)) {
		outfit[Slot::Suit] = Empty.at(Slot::Suit);
		for (const Slot slot : {Slot::Bottom, Slot::Top, Slot::Shoes, Slot::Hair}) Restore(outfit, slot, item);
		restoreEmpty(Slot::Hat);
		restoreEmpty(Slot::EyeWear);
	} else if (Has(clash, Slot::Suit)) {
		// The clash names a suit because the figure wears one, which this outfit may not have, so
		// the outfit is asked again.
		if (IsFilled(outfit, Slot::Suit)) {  // one suit after another: what only the last one covered comes back
			// This is the row of the new suit: what it leaves uncovered is brought back.
			const CustomizationProprty suit = RowOf(_suitsProperty, item.id);
			if (!suit.collideWithShoes) Restore(outfit, Slot::Shoes, item);
			if (!suit.collideWithHat) restoreEmpty(Slot::Hat);
			if (!suit.removeHair) Restore(outfit, Slot::Hair, item);
		}
		restoreEmpty(Slot::EyeWear);
	}
	// Has to follow the restoring: glasses brought back just above are emptied again if the new
	// suit hides the face.
	for (const Slot slot : {Slot::Bottom, Slot::Top, Slot::Hat, Slot::Hair, Slot::EyeWear, Slot::Shoes})
		if (Has(clash, slot)) outfit[slot] = Empty.at(slot);
	// Comes last, so the item overrules whatever happened to its own slot before.
	outfit[item.cusType] = item.id;
}

// Trying on

void CustomizationShop::PreviewItem(const ShopItem& item) {
	// The clash must be worked out before PutOn changes the outfit it is judged by. It is kept in
	// a member because the figure is only brought in line after loading. A preview needs the
	// figure and the loader to be set, as neither is tested here.
	lastClash = ReturnCustomizationClash(selectedItems, item);
	PutOn(selectedItems, item, lastClash);
	if (item.cusType == Slot::Hat) CustomizationController->SetHatHideFace(GetHatProperties(item.id));
	if (item.cusType == Slot::Suit) CustomizationController->SetSuitProprties(GetSuitProperties(item.id));
	PrepareFor(item);
	// The outfit has changed by now, but the other pieces on the figure wait until this one is
	// loaded. The callback keeps a reference to the item, so the item has to outlive the load.
	AvatarCustomizationLoad->LoadItem(item.cusType, item.id, *CustomizationController,
									  [self = engine::Ref(this), &item] {
										  // Something else may have been chosen meanwhile.
										  if (!self || !self->CheckIfCustomSelected(item.cusType, item.id)) return;
										  self->ResolveItemPreviewClash(item, self->lastClash);
										  self->SelectionChange();
									  });
}

void CustomizationShop::ResolveItemPreviewClash(const ShopItem& item, Slot clash) {
	AvatarCustomizationController& avatar = *CustomizationController;
	// A new suit goes on: the slots it leaves free are loaded again from the selected outfit, and
	// the clashing ones are removed at the end.
	if (Has(clash, Slot::Suit) && !TakesSuitOff(item)) {
		for (const Slot slot : {Slot::Shoes, Slot::Hair, Slot::Hat, Slot::EyeWear})
			if (!Has(clash, slot)) Refresh(slot, item);
	} else if (Has(clash, Slot::Suit)) {
		// Each of the six slots below reports one step, and the sixth takes the suit off, so the
		// figure isn't bare while pieces load. The number of slots here has to equal
		// maProgressForSuitClash.
		progressForSuitClash = 0;
		for (const Slot slot : {Slot::Bottom, Slot::Top, Slot::Shoes, Slot::EyeWear, Slot::Hair, Slot::Hat})
			Refresh(slot, item, [this] { OnSuitStep(); });
	}
	// When a suit is taken off, the clash holds nothing but the suit, and this loop removes
	// nothing.
	for (const Slot slot : {Slot::Bottom, Slot::Top, Slot::Hat, Slot::Hair, Slot::EyeWear, Slot::Shoes})
		if (Has(clash, slot)) AvatarCustomizationLoad->RemoveItem(slot, avatar);
}

// Puts on the figure what the selected outfit has there.
void CustomizationShop::Refresh(Slot slot, const ShopItem& item, std::function<void()> completion) {
	const ShopItem* selected = FindItem(slot, GetSelectedItemId(slot));
	if (slot == item.cusType || !selected || IsNone(selected->id)) {
		// A slot with nothing to load still has to report, or the count of steps would never reach
		// six and the suit would stay on.
		if (completion) completion();
		return;
	}
	PrepareFor(*selected);
	AvatarCustomizationLoad->LoadItem(slot, selected->id, *CustomizationController, std::move(completion));
}

void CustomizationShop::OnSuitStep() {
	if (++progressForSuitClash == maProgressForSuitClash) CustomizationController->RemoveSuit();
}

void CustomizationShop::PrepareFor(const ShopItem& item) const {
	// An id without a row leaves the hair length as it was, so putting on a shirt doesn't change
	// it. The mask is passed on for every piece, as null when there is no handler.
	if (const auto hair = _hairIslong.find(item.id); hair != _hairIslong.end())
		CustomizationController->SetIslongHair(hair->second);
	const auto* masks = AvatarMaskHandler::Instance();
	CustomizationController->SetMask(item.cusType, masks ? masks->GetMask(item.mask) : nullptr);
}

void CustomizationShop::SetSpecifyItem(std::shared_ptr<ShopItem> item) {
	DataContainer::Inventory.specifytItem = std::move(item);
}
const std::shared_ptr<ShopItem>& CustomizationShop::SpecifytItem() {
	return DataContainer::Inventory.specifytItem;
}

// Choosing, buying, saving

void CustomizationShop::EquipItem(const ShopItem& item) {
	// The clash is computed against the chosen outfit, which may differ from the one tried on.
	// This writes nothing to the player's data; SaveCustomData does.
	PutOn(equippedItems, item, ReturnCustomizationClash(equippedItems, item));
	EquipNewItem(item);
}

engine::Task<bool> CustomizationShop::PurchaceItem(const ShopItem& item) {
	return PlayFabController::BuyInventoryItem(item, [self = engine::Ref(this), &item] {
		if (!self) return;
		self->playerdataProxy->DetuctMoney(item.price);
		self->playerdataProxy->AddItemToOwned(item.cusType, item.id);
		// Adds just the missing shards: with 3 of 10 it adds 7, which makes up the number
		// CheckIfItemOwned asks for.
		DataContainer::IncrementCustomizationShards(item.id, item.shardsRequired - item.shards);
		DataContainer::Inventory.RemoveNewCustomizationsData(item.id);  // the player is looking at it
		// Raised last, so that listeners find money, ownership and shards already updated.
		self->BoughtCustomization();
	});
}

void CustomizationShop::SaveCustomData(bool updatePlayFab) {
	if (IsFilled(equippedItems, Slot::Hat))
		playerdataProxy->hatProperties = GetHatProperties(equippedItems.at(Slot::Hat));
	if (IsFilled(equippedItems, Slot::Suit))
		playerdataProxy->suitProprties = *GetSuitProperties(equippedItems.at(Slot::Suit));
	playerdataProxy->equippedCustomization = equippedItems;
	if (updatePlayFab)
		PlayFabController::UpdatePlayfabPlayerData(rules::PlayerDataKeys::EquipedCustomization, equippedItems);
	// Must come after the outfit is stored: it copies the player's outfit back, and any earlier it
	// would wipe out the choices being saved.
	ResetSelectedItems();
}

// What suits and hats do

std::optional<CustomizationProprty> CustomizationShop::GetSuitProperties(const std::string& id) const {
	// The empty string is tested separately because IsNone finds no "None" in it. IdIn returns it
	// for a missing slot, and RowOf would then log an error about a suit nobody wears.
	if (id.empty() || IsNone(id)) return {};
	return RowOf(_suitsProperty, id);
}

HatProperties CustomizationShop::GetHatProperties(const std::string& id) const {
	return id.empty() || IsNone(id) ? HatProperties() : RowOf(_hatsProperties, id);
}

namespace {

std::string IdIn(const CustomizationShop::Outfit& outfit, rules::Customization slot) {
	const auto found = outfit.find(slot);
	return found == outfit.end() ? "" : found->second;
}

}  // namespace

AvatarCustomizationController::Masks CustomizationShop::GetEquippedMask(const Outfit& outfit) const {
	AvatarCustomizationController::Masks masks;
	const auto* handler = AvatarMaskHandler::Instance();
	if (!handler) return masks;
	for (const auto& [slot, id] : outfit) {
		const ShopItem* item = FindItem(slot, id);
		// An item that names no mask gets no entry, while one with an unknown mask id gets an
		// entry holding null.
		if (item && !item->mask.empty()) masks[slot] = handler->GetMask(item->mask);
	}
	return masks;
}

// Dressing a figure

void CustomizationShop::LoadAvatarCurrentCustomization(game::AvatarCustomizationLoad& loader,
													   AvatarCustomizationController& controller, const Outfit& outfit,
													   const std::string& suffix) const {
	controller.SetMask(GetEquippedMask(outfit));
	const auto hair = _hairIslong.find(IdIn(outfit, Slot::Hair));
	// Unlike PrepareFor, this sets hair without a row to not long, so nothing carries over from an
	// earlier outfit on the same figure.
	controller.SetIslongHair(hair != _hairIslong.end() && hair->second);
	loader.LoadAvatarCustomization(outfit, GetSuitProperties(IdIn(outfit, Slot::Suit)),
								   GetHatProperties(IdIn(outfit, Slot::Hat)), controller, suffix);
}

void CustomizationShop::LoadAvatarCurrentCustomization(AvatarCustomizationController& controller,
													   const std::string& suffix) const {
	LoadAvatarCurrentCustomization(*AvatarCustomizationLoad, controller, suffix);
}

void CustomizationShop::LoadAvatarCurrentCustomization(game::AvatarCustomizationLoad& loader,
													   AvatarCustomizationController& controller,
													   const std::string& suffix) const {
	// Uses the saved outfit, so choices that haven't been saved don't show on this figure.
	LoadAvatarCurrentCustomization(loader, controller, playerdataProxy->equippedCustomization, suffix);
}

void CustomizationShop::PointAt(std::vector<std::string> itemIds) {
	askedFor_ = std::move(itemIds);
	PointAtNext();
}

void CustomizationShop::PointAtNext() {
	const auto isWorn = [this](const std::string& id) {
		return std::ranges::any_of(equippedItems, [&](const auto& worn) { return worn.second == id; });
	};
	// The first id that isn't in the chosen outfit is next: of two ids with the first one
	// equipped, the second is pointed at. Once all are equipped, or none were asked for, the item
	// is set to null. The cast also gives null if the data found is not a ShopItem.
	const auto next = std::ranges::find_if_not(askedFor_, isWorn);
	SetSpecifyItem(next == askedFor_.end()
					   ? nullptr
					   : std::dynamic_pointer_cast<ShopItem>(DataContainer::GetCustomizationData(*next)));
}

}  // namespace game
