#pragma once

#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/core/kinds/ISoundEntity.h"
#include "game/economy/daily/CheckInLocalData.h"
#include "rules/Awards.h"

namespace engine {
class LocalizedText;
}

namespace game {

class CheckInManager;
class GenericInteractable;

// A spot in the city where the player takes a selfie and gets a booster for it.
class CheckInPoint : public engine::Component, public ISoundEntity {
public:
	void Init(CheckInManager& manager, const CheckInPointData& data, int index);
	// From now on it costs a skip-it or a look at an advertisement.
	void UpdateToWatchAd();
	// Claimed: it only counts down.
	void CheckIn();
	void SetBoost(float boost);
	void DrawIcon();

	int Index() const { return index; }
	bool IsCheckIn() const { return isCheckIn; }

protected:
	void Started() override;
	void Frame() override;
	void Disabled() override;
	void Destroyed() override;

private:
	void OnInteract(engine::Object& player);
	engine::Task<> Pay();
	engine::Task<> HandleInteract(rules::ClaimType claimType);
	engine::Routine PlaySelfie();
	void SetCanInteract(bool can);
	void ShowSign();

	engine::Ref<engine::Object> vfx;
	engine::Ref<engine::Object> normalIcon;
	engine::Ref<engine::Object> doneIcon;
	engine::Asset<engine::Template> _collectVfx;
	engine::Asset<engine::Template> sign;  // over the spot: its price, what it gives, and for how long
	float waitSelfiTime = 1;               // seconds, before and after the click of the camera

	engine::Ref<CheckInManager> checkInManager;
	engine::Ref<GenericInteractable> genericInteractable;
	CheckInPointData checkInPointData;
	engine::Ref<engine::Object> sign_;
	int64_t shownSeconds_ = -1;
	int index = 0;
	bool isCheckIn = false;
	bool isWatchAd = false;
	bool isDrawIcon = false;
	BOOST_DESCRIBE_CLASS(CheckInPoint, (engine::Component), (), (),
						 (vfx, normalIcon, doneIcon, _collectVfx, sign, waitSelfiTime))
};

}  // namespace game
