/*
 * Reads the rotation of skins from the title's data and parses its JSON anew for each call. The
 * entry is looked up without any fallback.
 */
#include "rules/DataKeys.h"
#include "rules/StoreResults.h"
#include "server/Call.h"
#include "server/Title.h"

namespace server {

namespace {

rules::RotationStoreResult GetRotationStore(Call& call, const rules::RequestsBase&) {
	const auto& rotation = call.title.Data().at(rules::TitleDataKeys::SkinRotationStore);
	return {200, "", {}, engine::ParseJson<rules::RotationStores>(rotation)};
}
const CloudFunction getRotationStore{"GetRotationStore", GetRotationStore};

}  // namespace

}  // namespace server
