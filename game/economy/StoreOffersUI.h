#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace engine {
class Label;
class LocalizedText;
}  // namespace engine

namespace rules {
struct CatalogItem;
}

namespace game {

class ItemTypeUI;

// The bundle that the store offers for some days: what is in it, what it costs, and how long it is there.
class StoreOffersUI : public engine::Component {
public:
	void SetOffersData(const rules::CatalogItem& bundle, std::string_view offerPrice);

protected:
	void Frame() override;

private:
	void ShowPrizes(const rules::CatalogItem& bundle);

	engine::Ref<engine::LocalizedText> offerName;
	engine::Ref<engine::Object> prizes;
	engine::Asset<engine::Template> offerPrize;
	engine::Ref<ItemTypeUI> itemTypeUI_Offer;
	engine::Ref<engine::Label> costText;
	engine::Ref<engine::Label> txt_OfferTimer;
	double nextClock_ = 0;  // real time
	BOOST_DESCRIBE_CLASS(StoreOffersUI, (engine::Component), (), (),
						 (offerName, prizes, offerPrize, itemTypeUI_Offer, costText, txt_OfferTimer))
};

}  // namespace game
