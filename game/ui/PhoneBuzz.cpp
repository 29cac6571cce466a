#include "game/ui/PhoneBuzz.h"

#include "engine/animation/Animator.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/LocalizedText.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"

namespace game {

REGISTER_COMPONENT(PhoneBuzz);

void PhoneBuzz::Created() {
	Instance = this;
	if (!Get<SoundHandler>()) Owner().Add<SoundHandler>().Initialize(*this, SoundInitializer::UISounds);
	Owner().GetOrAdd<SoundHandler>().Initialize(*this, SoundInitializer::UISounds);
	OnNotifcationFinished.Add(this, &PhoneBuzz::CheckQueue);
}

void PhoneBuzz::Enabled() {
	CheckQueue();
}

void PhoneBuzz::Disabled() {
	if (!IsNotificationShowing) return;
	ShowNotification(false);
	contentText->Clear();
	IsNotificationShowing = false;
}

void PhoneBuzz::ShowNotification(const PhoneBuzzNotifcation& notification, std::function<void()> onComplete,
								 float waitTime) {
	const Waiting waiting{&notification, notification.notificationContent, notification.who};
	if (std::find(_notifcations.begin(), _notifcations.end(), waiting) == _notifcations.end())
		_notifcations.push_back(waiting);
	if (!IsNotificationShowing) ShowNext(std::move(onComplete), waitTime);
}

void PhoneBuzz::CheckQueue() {
	if (!_notifcations.empty() && !IsNotificationShowing) ShowNext({}, 5);
}

void PhoneBuzz::ShowNext(std::function<void()> onComplete, float waitTime) {
	if (!IsActive()) return;  // it follows once the phone is to be seen again
	IsNotificationShowing = true;
	PlaySound();
	PlayAnimation();
	contentText->SetVariable("name", _notifcations.front().who.c_str());
	contentText->SetKey(_notifcations.front().content);
	_notifcations.pop_front();
	Run(ShowText(std::move(onComplete), waitTime));
}

engine::Routine PhoneBuzz::ShowText(std::function<void()> onComplete, float waitTime) {
	co_await engine::Seconds(animationTime);
	ShowNotification(true);
	co_await engine::Seconds(waitTime);
	ShowNotification(false);
	contentText->Clear();
	co_await engine::NextFrame();
	IsNotificationShowing = false;
	if (onComplete) onComplete();
	OnNotifcationFinished();
}

void PhoneBuzz::ShowNotification(bool isActive) {
	notifcationHolder->SetActive(isActive);
}

void PhoneBuzz::PlayAnimation() {
	phoneAnimator->SetTrigger(ShakeAnim_Trigger);
}

}  // namespace game
