#include "rules/Currency.h"
#include "rules/Requests.h"
#include "server/Call.h"
#include "server/Title.h"
#include "server/calls/Shop.h"

namespace server {

namespace {

using namespace rules::protocol;

// At the price of the store that sells it so. Tells what else there is.
Store BuyItemWithGems(Call& call, const rules::StoreRequestBase& request) {
	constexpr const char* Gems = rules::CurrencyCodes::Gems;
	for (const auto& [id, rows] : call.title.Stores()) {
		const rules::StoreItem* row = id == Title::GiftStore ? nullptr : call.title.Row(id, request.StoreItemId);
		if (!row || !row->VirtualCurrencyPrices.contains(Gems)) continue;
		const auto price = static_cast<int>(row->VirtualCurrencyPrices.at(Gems));
		Buy(call, {call.title.CatalogVersion(), row->ItemId, Gems, price, id});
		return {id, rows};
	}
	throw Refusal("Nobody sells that for gems", ErrorCode::NotFound, 404);
}
const CloudFunction buyItemWithGems{"BuyItemWithGems", BuyItemWithGems};

}  // namespace

}  // namespace server
