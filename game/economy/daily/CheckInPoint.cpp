#include "game/economy/daily/CheckInPoint.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "game/account/profile/SkipItOrAd.h"
#include "game/account/line/ConnectionValidator.h"
#include "game/account/profile/GameManager.h"
#include "game/account/services/AdsHandler.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/economy/daily/CheckInManager.h"
#include "game/player/GenericInteractable.h"
#include "game/player/PlayerControllor.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"
#include "game/sound/VFXManager.h"
#include "game/player/CityPlayer.h"
#include "game/player/controls/Controls.h"
#include "game/ui/LocalizationKeys.h"
#include "game/ui/UIManager.h"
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
	genericInteractable->OnInteract.Add(this, &CheckInPoint::OnInteract);
	doneIcon->SetActive(false);
}

void CheckInPoint::UpdateToWatchAd() {
	isWatchAd = true;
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
}

void CheckInPoint::SetBoost(float boost) {
	checkInPointData.boost = boost;
	DrawIcon();
}

void CheckInPoint::DrawIcon() {
	if (!WorldMap::Instance) return;
	if (std::exchange(isDrawIcon, true)) WorldMap::Instance->RemoveIcon(Owner().Id());
	WorldMap::Instance->DrawCheckInIcon(Owner().Position(), Owner().Id(),
										isCheckIn ? IconType::CheckinDone : IconType::Checkin,
										LocalizationKeys::Instance().CheckIn, checkInPointData.endDate,
										static_cast<int>(std::max(checkInPointData.boost, 0.0f)));
}

void CheckInPoint::Disabled() {
	if (std::exchange(isDrawIcon, false) && WorldMap::Instance) WorldMap::Instance->RemoveIcon(Owner().Id());
}

void CheckInPoint::Frame() {
	if (isCheckIn && checkInPointData.endDate != engine::Utc() && checkInPointData.endDate <= engine::Clock::UtcNow())
		checkInManager->Expire(*this);
}

// --- a visit

void CheckInPoint::OnInteract(engine::Object&) {
	if (isCheckIn) return;
	if (checkInManager->CheckResetTime()) {
		const LocalizationKeys& keys = LocalizationKeys::Instance();
		DialogMenuMaster::Instance->OpenDialogSingleOption(keys.EventRefresh, keys.TimeExpiered);
		return checkInManager->FullReset();
	}
	SetCanInteract(false);
	isWatchAd ? void(Pay()) : void(HandleInteract(ClaimType::Normal));
}

engine::Task<> CheckInPoint::Pay() {
	const auto choice = SkipItOrAd::Choose(SkipItOrAd::Price::Unsaid);
	const std::optional<ClaimType> claimType = co_await choice;
	claimType ? void(HandleInteract(*claimType)) : SetCanInteract(true);
}

engine::Task<> CheckInPoint::HandleInteract(ClaimType claimType) {
	if (!ConnectionValidator::IsPlayerConnected()) {
		SetCanInteract(true);
		GameManager::Instance->OnConnectionFailed();
		co_return;
	}
	const std::optional<CheckInPointData> claimed = co_await checkInManager->TakeBuff(index, claimType);
	if (!claimed) {
		SetCanInteract(true);
		const LocalizationKeys& keys = LocalizationKeys::Instance();
		DialogMenuMaster::Instance->OpenDialogSingleOption(keys.Failed, keys.RetriveDataFailed);
		co_return;
	}
	checkInPointData = *claimed;
	CheckIn();
	Run(PlaySelfie());
}

engine::Routine CheckInPoint::PlaySelfie() {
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
