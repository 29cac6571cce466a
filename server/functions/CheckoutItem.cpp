#include "rules/StoreResults.h"
#include "server/Call.h"
#include "server/Title.h"

namespace server {

namespace {

// Tells what was just bought is worth. The answer has no code, so a refusal must be an error.
rules::StoreItemResult CheckoutItem(Call& call, const rules::StoreRequestBase& request) {
	Player& caller = call.Caller();
	const rules::CatalogItem* item = call.title.Item(request.StoreItemId);
	const rules::StoreItem* row = call.title.RowAnywhere(request.StoreItemId);
	if (!item || !row) throw Refusal("There is no such offer", rules::protocol::ErrorCode::NotFound, 404);
	rules::StoreItemResult result;
	result.value = Title::Worth(*row);
	const auto pack = engine::EnumFromName<rules::CatalogStoreType>(item->ItemClass);
	result.catalogType = pack.value_or(rules::CatalogStoreType::MoneyBooster);
	if (pack == rules::CatalogStoreType::Money) {
		// Money is paid with the purchase. Packs bought before it was wait in the inventory.
		if (caller.UseUp(item->ItemId)) caller.Grant(rules::Currency::Money, result.value);
	} else if (!caller.Owns(item->ItemId)) {
		throw Refusal("Buy it first");
	}
	result.totalGemsValue = caller.Balance(rules::Currency::Gems);
	return result;
}
const CloudFunction checkoutItem{"CheckoutItem", CheckoutItem};

}  // namespace

}  // namespace server
