#include "engine/base/Log.h"
#include "rules/DataKeys.h"
#include "server/Call.h"
#include "server/Introduction.h"
#include "server/Title.h"

// What players choose for themselves and others see: only what is theirs.
namespace server {

namespace {

using namespace rules::protocol;
using Keys = rules::PlayerDataKeys;

class Wardrobe {
public:
	Wardrobe(const Title& title, const Player& player, bool isNewcomer)
		: title_(title), player_(player), isNewcomer_(isNewcomer) {}

	// An empty place is theirs. A class of its own each: a hat is no car.
	void Require(const std::string& id, std::string_view itemClass) const {
		if (id.empty() || id == "None") return;
		const rules::CatalogItem* item = title_.Item(id);
		if (!item || item->ItemClass != itemClass)
			throw Refusal("There is no " + id + " to choose", ErrorCode::NotFound);
		if (!IsTheirs(*item)) throw Refusal(id + " isn't yours");
	}

private:
	bool IsTheirs(const rules::CatalogItem& item) const {
		if (!item.IsStackable) {
			const auto price = item.VirtualCurrencyPrices.find(rules::CurrencyCodes::Money);
			return (price != item.VirtualCurrencyPrices.end() && price->second == 0) || player_.Owns(item.ItemId);
		}
		const int shards = engine::ParseJson<rules::CustomizationData>(item.CustomData.value()).ShardsRequired;
		return player_.Uses(item.ItemId) >= shards || (isNewcomer_ && Introduction::Gives(item));
	}

	const Title& title_;
	const Player& player_;
	bool isNewcomer_;
};

// Where they chose what isn't theirs they wear what they wore before; it costs them none of the rest. Refused is only
// what has nothing of theirs in it.
std::string Outfit(const Call& call, const Player& caller, const Wardrobe& wardrobe, const std::string& value) {
	using Slots = std::map<rules::Customization, std::string>;
	const auto chosen = Outside::Read<Slots>(value, call.limits);
	Slots worn = caller.Told<Slots>(Keys::EquipedCustomization).value_or(Slots{});
	std::optional<Refusal> refused;
	std::size_t kept = 0;
	for (const auto& [slot, id] : chosen) {
		try {
			wardrobe.Require(id, engine::EnumName(slot));
			worn[slot] = id;
			++kept;
		} catch (const Refusal& refusal) {
			engine::Log::Warning("{}", refusal.what());
			refused = refusal;
		}
	}
	if (refused && kept == 0) throw *refused;
	return engine::ToJsonText(worn);
}

template <class Slot>
void CheckSlots(const Wardrobe& wardrobe, const std::map<Slot, std::string>& chosen) {
	for (const auto& [slot, id] : chosen) wardrobe.Require(id, engine::EnumName(slot));
}

// Each key is one of the game's, and its value one that the game could have written.
void Check(const Call& call, const Player& caller, const Wardrobe& wardrobe, const std::string& key,
		   const std::string& value) {
	const auto read = [&]<class T>(T) { return Outside::Read<T>(value, call.limits); };
	if (key == Keys::EquipedHouseCustomization) {
		CheckSlots(wardrobe, read(std::map<rules::HouseCustomization, std::string>{}));
	} else if (key == Keys::EquipedEmote) {
		for (const auto& id : read(std::vector<std::string>{})) wardrobe.Require(id, "Emote");
	} else if (key == Keys::EquipedCar) {
		wardrobe.Require(read(std::string()), "Car");
	} else if (key == Keys::OnBoardingPhase) {
		const int phase = read(0);
		if (phase < 0 || phase > Introduction::LastPhase) throw Refusal("There is no such phase");
	} else if (key == Keys::OnBoardingMissions) {
		read(std::vector<std::string>{});
	} else if (key == Keys::PlayerTitle || key == Keys::LeaderBoardPlacement) {
		// The backend stores them when they are claimed. A newcomer begins without a title.
		const bool none = key == Keys::PlayerTitle && value == "-1";
		if (!none && value != caller.ToldText(key)) throw Refusal("That has to be earned");
	} else {
		throw Refusal("No such key: " + key, ErrorCode::BadRequest);
	}
}

Done StoreUserData(Call& call, const UpdateUserData& request) {
	Player& caller = call.Caller();
	const bool wasThrough = Introduction::Of(caller).ended;
	const auto phase = caller.ToldText(Keys::OnBoardingPhase);
	const Wardrobe wardrobe(call.title, caller, !wasThrough);
	for (const auto& [key, value] : request.data) {
		if (value && value->size() > call.limits.longestTold) throw Refusal("Too long to keep", ErrorCode::BadRequest);
		if (value && key == Keys::EquipedCustomization) {
			caller.SetTold(key, Outfit(call, caller, wardrobe, *value));
			continue;
		}
		if (value) Check(call, caller, wardrobe, key, *value);
		// What another computer settles late leads nobody back.
		const bool leadsBack =
			value && key == Keys::OnBoardingPhase && Introduction::LeadsBack(caller, engine::ParseJson<int>(*value));
		if (!leadsBack) caller.SetTold(key, value);
	}
	if (caller.ToldText(Keys::OnBoardingPhase) == phase) return {};
	// Noted for good: no later phase may open the introduction's presents again.
	auto introduction = Introduction::Of(caller);
	introduction.ended |= wasThrough;
	if (introduction.ended) introduction.Store(caller);
	return {};
}
const Serves storeUserData{StoreUserData};

}  // namespace

}  // namespace server
