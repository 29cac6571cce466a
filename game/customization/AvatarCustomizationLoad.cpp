/*
 * Turns item ids into changes on an AvatarCustomizationController. LoadItem sends models to
 * LoadCustomization, which loads them or finds them in itemsHistory, while skins and hair colours
 * are applied at once. Each slot has its latest operation in lastOp, and a newer request or a
 * removal cancels it. The handles in itemsHistory keep loaded models at hand until CheckHistory or
 * ReleaseAll lets them go.
 */
#include "game/customization/AvatarCustomizationLoad.h"

#include <charconv>

#include "engine/base/Log.h"
#include "engine/render/Material.h"
#include "engine/scene/ClassInfo.h"
#include "game/core/AddressablesUtility.h"
#include "game/customization/AvatarCustomizationController.h"

namespace game {

REGISTER_COMPONENT(AvatarCustomizationLoad);

void AvatarCustomizationLoad::LoadAvatarCustomization(const Outfit& outfit,
													  const std::optional<CustomizationProprty>& suitProperties,
													  const std::optional<HatProperties>& hatProperties,
													  AvatarCustomizationController& controller,
													  const std::string& extraKey) {
	// The properties go first, because putting on a hat or suit reads them at once to decide about
	// hair and glasses.
	controller.SetHatHideFace(hatProperties);
	controller.SetSuitProprties(suitProperties);
	for (const auto& [slot, id] : outfit) {
		const std::string variant = id + extraKey;
		LoadItem(slot, engine::Content::Has<engine::Model>(variant) ? variant : id, controller);
	}
}

void AvatarCustomizationLoad::LoadItem(Slot slot, const std::string& id, AvatarCustomizationController& controller,
									   std::function<void()> completion) {
	const bool isModel = slot != Slot::Skin && slot != Slot::HairColor && slot != Slot::Beard;
	if (isModel && id.find("None") == std::string::npos) {
		LoadCustomization(slot, id, &controller, std::move(completion));
		CheckHistory();
		return;
	}
	if (slot == Slot::Skin)
		LoadSkin(id, controller);
	else if (slot == Slot::HairColor)
		LoadHairColor(id, controller);
	else
		RemoveItem(slot, controller);
	if (completion) completion();
}

// The address is taken by value and the controller as a reference that can go empty, since both
// are used after the caller has moved on.
engine::Task<> AvatarCustomizationLoad::LoadCustomization(Slot slot, std::string address,
														  engine::Ref<AvatarCustomizationController> controller,
														  std::function<void()> completion) {
	auto& last = lastOp[slot];
	// The loader holds the same check, so this reaches a load that is already under way. The slot
	// is then cleared, as a known item starts no operation of its own.
	if (last) last->Canceled = true;
	last.reset();
	const auto known = std::ranges::find(itemsHistory, address, &std::pair<std::string, Handle>::first);
	if (known != itemsHistory.end()) {
		PutOn(slot, address, *controller);
	} else {
		const auto check = last = std::make_shared<OperationCheck>();
		++currentLoadCount;
		const std::function<void(const engine::Model*)> arrived = [=](const engine::Model*) {
			// The figure may have gone while the model was loading.
			if (controller) PutOn(slot, address, *controller);
		};
		const Handle handle = co_await AddressablesUtility::LoadAssetAsyncTst<engine::Model>(address, arrived, check);
		--currentLoadCount;
		// Only a load that brought something is remembered; after a failed one the next request
		// tries again.
		if (handle.Get()) itemsHistory.emplace_back(address, handle);
	}
	if (completion) completion();
}

void AvatarCustomizationLoad::PutOn(Slot slot, const std::string& address, AvatarCustomizationController& controller) {
	const AvatarCustomizationController::Clothes clothes(address);
	switch (slot) {
		case Slot::Hat: return controller.ChangeHat(clothes);
		case Slot::Top: return controller.ChangeShirt(clothes);
		case Slot::Bottom: return controller.ChangePants(clothes);
		case Slot::Shoes: return controller.ChangeShoes(clothes);
		case Slot::EyeWear: return controller.ChangeEyeWear(clothes);
		case Slot::Hair: return controller.ChangeHair(clothes);
		case Slot::Suit: return controller.ChangeSuit(clothes);
		default: return;
	}
}

void AvatarCustomizationLoad::RemoveItem(Slot slot, AvatarCustomizationController& controller) {
	// What is still on its way isn't wanted any more.
	if (const auto last = lastOp.find(slot); last != lastOp.end() && last->second) last->second->Canceled = true;
	switch (slot) {
		case Slot::Hat: return controller.RemoveHat();
		case Slot::Top: return controller.RemoveShirt();
		case Slot::Bottom: return controller.RemovePants();
		case Slot::Shoes: return controller.RemoveShoes();
		case Slot::EyeWear: return controller.RemoveEyeWear();
		case Slot::Hair: return controller.RemoveHair();
		case Slot::Suit: return controller.RemoveSuit();
		default: return;
	}
}

void AvatarCustomizationLoad::LoadSkin(const std::string& id, AvatarCustomizationController& controller) const {
	try {
		// If the material can't be had, Shared throws before the controller is called, and the
		// figure keeps its old skin.
		controller.ChangeSkinColor(engine::Material::Shared(id));
	} catch (const engine::ContentError& error) {
		engine::LogFailedLoad(id, error);
	}
}

// "HC_03" is the third of the palette.
void AvatarCustomizationLoad::LoadHairColor(const std::string& id, AvatarCustomizationController& controller) const {
	std::size_t number = 0;
	// Without an underscore, find gives npos, and adding 1 wraps it round to 0, which is refused
	// below. In "HC_03" the digits start at 3, number becomes 3 and the colour is colors[2].
	const std::size_t from = id.find('_') + 1;
	std::from_chars(id.data() + from, id.data() + id.size(), number);
	// Text that isn't a number leaves number at 0, so it is refused here together with numbers
	// beyond the palette.
	if (from == 0 || number < 1 || number > hairColors->colors.size())
		return engine::Log::Error("there is no hair colour \"{}\"", id);
	controller.ChangeHairColor(hairColors->colors[number - 1]);
}

// Lets go of one asset that nobody wants any more, once there are too many.
void AvatarCustomizationLoad::CheckHistory() {
	if (!SelectedCheck || static_cast<int>(itemsHistory.size()) <= historySize) return;
	// Entries are in order of arrival, so the oldest unwanted one goes. With a historySize of 2
	// and three items, one is released; if all three are wanted, the list stays longer than its
	// limit.
	const auto unwanted =
		std::ranges::find_if(itemsHistory, [this](const auto& item) { return !SelectedCheck(item.first); });
	if (unwanted == itemsHistory.end()) return;
	unwanted->second.Release();
	itemsHistory.erase(unwanted);
}

void AvatarCustomizationLoad::ReleaseAll() {
	for (auto& [address, handle] : itemsHistory) handle.Release();
	// Forgotten addresses are loaded afresh when they are next asked for.
	itemsHistory.clear();
}

}  // namespace game
