/*
 * Leads one spot through a visit: the player interacts, chooses how to pay if the spot has a
 * price, waits for the connection, and the manager takes the claim. CheckIn then turns the spot
 * into a countdown, which Frame ends by calling Expire. isCheckIn and isWatchAd decide what the
 * sign and a visit offer. Interaction is switched off when a claim is begun and comes back on each
 * way out that ends without one.
 */
#include "game/economy/daily/CheckInPoint.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/account/services/AdsHandler.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/LocalizationKeys.h"
#include "game/core/StringUtilities.h"
#include "game/economy/daily/CheckInManager.h"
#include "game/player/CityPlayer.h"
#include "game/player/FollowLocation.h"
#include "game/player/GenericInteractable.h"
#include "game/player/PlayerControllor.h"
#include "game/player/controls/Controls.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"
#include "game/sound/VFXManager.h"
#include "game/ui/InGameLoadingScreen.h"
#include "game/ui/map/IconType.h"
#include "game/ui/map/WorldMap.h"
#include "game/ui/popups/DialogMenuMaster.h"

namespace game {

using rules::ClaimType;

REGISTER_COMPONENT(CheckInPoint);

void CheckInPoint::Started() {
	Owner().GetOrAdd<SoundHandler>().Initialize(*this, SoundInitializer::UISounds);
}

void CheckInPoint::Init(CheckInManager& manager, const CheckInPointData& data, int number) {
	checkInManager = &manager;
	checkInPointData = data;
	index = number;
	genericInteractable = Get<GenericInteractable>();
	// Init can run again on the same spot, as it does when the manager claims one by itself.
	// Without the removal a visit would then be handled twice.
	genericInteractable->OnInteract.RemoveAll(this);
	genericInteractable->OnInteract.Add(this, &CheckInPoint::OnInteract);
	genericInteractable->SetTitle(LocalizationKeys::Instance().CheckIn);
	doneIcon->SetActive(false);
}

void CheckInPoint::UpdateToWatchAd() {
	if (isCheckIn) return;
	isWatchAd = true;
	genericInteractable->SetTitle(LocalizationKeys::Instance().CheckIn_SK);
	ShowSign();
}

void CheckInPoint::SetCanInteract(bool can) {
	genericInteractable->SetCanInteract(can);
}

void CheckInPoint::CheckIn() {
	isCheckIn = true;
	SetCanInteract(false);
	vfx->SetActive(false);
	normalIcon->SetActive(false);
	doneIcon->SetActive(true);
	ShowSign();
}

void CheckInPoint::ShowSign() {
	if (!sign_) {
		// The sign is spawned when first needed and merely follows the spot, so Destroyed has to
		// remove it separately.
		sign_ = &sign->Spawn();
		auto* follows = sign_->GetInChildren<FollowLocation>(true);
		follows->Target = &Owner();
		follows->Offset = {0, 2.6f, 0};
	}
	const bool paid = isWatchAd && !isCheckIn;
	const bool boosts = checkInPointData.boost > 0;
	// A free spot whose boost isn't told has nothing to say, so its sign stays hidden.
	sign_->SetActive(paid || boosts || isCheckIn);
	const auto part = [this](const char* name) -> engine::Object& { return *sign_->FindDeep(name); };
	part("price").SetActive(paid);
	if (paid) part("price").Get<engine::Label>()->SetText(SkipItOrAd::Sign());
	part("boost").SetActive(boosts);
	if (boosts) part("boost").Get<engine::LocalizedText>()->SetVariable("BP", static_cast<int>(checkInPointData.boost));
	part("timer").SetActive(isCheckIn);
	const auto left = checkInPointData.endDate - engine::Clock::UtcNow();
	// Held at zero, so that a booster that has just ended doesn't show a negative time.
	const auto seconds = std::max(std::chrono::duration_cast<std::chrono::seconds>(left), std::chrono::seconds(0));
	if (isCheckIn)
		part("timer").Get<engine::Label>()->SetText(StringUtilities::GetTimeString(seconds, "{0:D2}:{1:D2}:{2:D2}"));
}

void CheckInPoint::SetBoost(float boost) {
	checkInPointData.boost = boost;
	ShowSign();
	DrawIcon();
}

void CheckInPoint::DrawIcon() {
	if (!WorldMap::Instance) return;
	// isDrawIcon tells whether an icon is on the map. The old one is removed before it is drawn
	// with the present state and boost.
	if (std::exchange(isDrawIcon, true)) WorldMap::Instance->RemoveIcon(Owner().Id());
	WorldMap::Instance->DrawCheckInIcon(Owner().Position(), Owner().Id(),
										isCheckIn ? IconType::CheckinDone : IconType::Checkin,
										LocalizationKeys::Instance().CheckIn, checkInPointData.endDate,
										static_cast<int>(std::max(checkInPointData.boost, 0.0f)));
}

void CheckInPoint::Destroyed() {
	if (sign_) sign_->Destroy();
}

void CheckInPoint::Disabled() {
	// The flag is cleared even when there is no map, so that a later DrawIcon doesn't try to
	// remove an icon.
	if (std::exchange(isDrawIcon, false) && WorldMap::Instance) WorldMap::Instance->RemoveIcon(Owner().Id());
}

void CheckInPoint::Frame() {
	const auto second = static_cast<int64_t>(engine::Clock::Now());
	// Once a second is enough for the countdown and the price. A spot without a sign doesn't get
	// one here.
	if (sign_ && std::exchange(shownSeconds_, second) != second) ShowSign();
	// A default end date means that none was set, and such a spot doesn't expire. Expire destroys
	// this spot, so nothing may follow the call.
	if (isCheckIn && checkInPointData.endDate != engine::Utc() && checkInPointData.endDate <= engine::Clock::UtcNow())
		checkInManager->Expire(*this);
}

// --- a visit

void CheckInPoint::OnInteract(engine::Object&) {
	if (isCheckIn) return;
	// The event can run out while the spot is still standing. The player is told, and the manager
	// clears the open spots instead of taking a claim.
	if (checkInManager->CheckResetTime()) {
		const LocalizationKeys& keys = LocalizationKeys::Instance();
		DialogMenuMaster::Instance->OpenDialogSingleOption(keys.EventRefresh, keys.TimeExpiered);
		return checkInManager->FullReset();
	}
	// Switched off before the waiting begins, so that a second touch can't start another claim.
	SetCanInteract(false);
	isWatchAd ? void(Pay()) : void(HandleInteract(ClaimType::Normal));
}

engine::Task<> CheckInPoint::Pay() {
	const auto choice = SkipItOrAd::Choose(*this);
	const std::optional<ClaimType> claimType = co_await choice;
	claimType ? void(HandleInteract(*claimType)) : SetCanInteract(true);
}

engine::Task<> CheckInPoint::HandleInteract(ClaimType claimType) {
	const auto line = ConnectionValidator::Wait(*this);
	const bool isThere = co_await line;
	if (!isThere) co_return SetCanInteract(true);
	std::optional<CheckInPointData> claimed;
	bool isStillHere = true;
	{
		const InGameLoadingScreen::Cover cover;
		claimed = co_await checkInManager->TakeBuff(index, claimType);
		// Has to be asked while the cover still exists. If it has let go by then, the claim counts
		// all the same, but the selfie is left out and only the icon changes.
		isStillHere = !cover.HasLetGo();
	}
	if (!claimed) {
		SetCanInteract(true);
		const LocalizationKeys& keys = LocalizationKeys::Instance();
		DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Failed, keys.RetriveDataFailed);
		co_return;
	}
	// The data comes first, because CheckIn draws the sign from its boost and end date.
	checkInPointData = *claimed;
	CheckIn();
	isStillHere ? void(Run(PlaySelfie())) : DrawIcon();
}

engine::Routine CheckInPoint::PlaySelfie() {
	// The controls are held through both waits, two seconds in all with waitSelfiTime at 1. The
	// sound, the effect and the new icon come between them.
	Controls::Current().Hold(*this);
	if (CityPlayer::Character()) CityPlayer::Character()->PlayerSelfi();
	co_await engine::Seconds(waitSelfiTime);
	OnSoundEmitted(Sounds::CameraShot);
	VFXManager::Show(_collectVfx, Owner().Position() + glm::vec3(0, 1, 0));
	DrawIcon();
	co_await engine::Seconds(waitSelfiTime);
	Controls::Current().LetGo(*this);
}

}  // namespace game
