/*
 * Shows queued messages one after another. ShowNotification queues a message, ShowNext takes the
 * front one out and starts ShowText, and that routine shows the text, tidies up and raises
 * OnNotifcationFinished, which leads through CheckQueue to the next. IsNotificationShowing is set
 * from ShowNext until the tidying is done and keeps a second routine from starting. shown_ holds
 * the current message, and clearing it ends the display early.
 */
#include "game/ui/PhoneBuzz.h"

#include <algorithm>
#include <utility>

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/ui/Focus.h"
#include "engine/ui/LocalizedText.h"
#include "game/sound/SoundHandler.h"
#include "game/sound/SoundInitializer.h"

namespace game {

REGISTER_COMPONENT(PhoneBuzz);

namespace {

constexpr float TimeToRead = 2;  // seconds; cut short by a screen before that, a message comes again

}  // namespace

void PhoneBuzz::Created() {
	Instance = this;
	if (!Get<SoundHandler>()) Owner().Add<SoundHandler>().Initialize(*this, SoundInitializer::UISounds);
	OnNotifcationFinished.Add(this, &PhoneBuzz::CheckQueue);
}

void PhoneBuzz::Enabled() {
	CheckQueue();
}

void PhoneBuzz::Disabled() {
	if (!IsNotificationShowing) return;
	// A message not read long enough goes back to the front, so it is the first to show when the
	// phone is enabled again. One that was withdrawn has left shown_ empty and doesn't return.
	if (shown_ && isUnread_) _notifcations.push_front(*shown_);
	shown_.reset();
	ShowNotification(false);
	contentText->Clear();
	IsNotificationShowing = false;
}

void PhoneBuzz::ShowNotification(const PhoneBuzzNotifcation& notification, std::function<void()> onComplete,
								 float waitTime) {
	const Waiting waiting{&notification, notification.notificationContent, notification.who, notification.app};
	// Only waiting messages are compared, so the same one can be queued again while it shows.
	if (std::find(_notifcations.begin(), _notifcations.end(), waiting) == _notifcations.end())
		_notifcations.push_back(waiting);
	if (!IsNotificationShowing) ShowNext(std::move(onComplete), waitTime);
}

template <class Which>
void PhoneBuzz::WithdrawAll(Which which) {
	std::erase_if(_notifcations, which);
	// Clearing shown_ is enough: the loop in ShowText ends on its next check and takes the text
	// down.
	if (shown_ && which(*shown_)) shown_.reset();
}

void PhoneBuzz::Withdraw(const PhoneBuzzNotifcation& notification) {
	WithdrawAll([&](const Waiting& each) { return each.record == &notification; });
}

void PhoneBuzz::WithdrawFor(AppType app) {
	WithdrawAll([app](const Waiting& each) { return each.app == app; });
}

void PhoneBuzz::CheckQueue() {
	if (!_notifcations.empty() && !IsNotificationShowing) ShowNext({}, 5);
}

// The queue must not be empty here; both callers see to that.
void PhoneBuzz::ShowNext(std::function<void()> onComplete, float waitTime) {
	if (!IsActive()) return;  // it follows once the phone is to be seen again
	IsNotificationShowing = true;
	PlaySound();
	PlayAnimation();
	shown_ = std::move(_notifcations.front());
	isUnread_ = true;
	_notifcations.pop_front();
	contentText->SetVariable("name", shown_->who.c_str());
	contentText->SetKey(shown_->content);
	Run(ShowText(std::move(onComplete), waitTime));
}

engine::Routine PhoneBuzz::ShowText(std::function<void()> onComplete, float waitTime) {
	co_await engine::Seconds(animationTime);
	// Only uncovered time counts. Covered after 1 s, a text hides and later goes on from 1 s;
	// covered after 3 s, it counts as read and ends at once.
	for (float read = 0; read < waitTime && shown_;) {
		const bool isCovered = engine::Focus::Current().Area();
		if (isCovered && !isUnread_) break;
		ShowNotification(!isCovered);
		co_await engine::NextFrame();
		if (!isCovered) read += engine::Clock::Delta();
		if (read >= TimeToRead) isUnread_ = false;
	}
	shown_.reset();
	ShowNotification(false);
	contentText->Clear();
	co_await engine::NextFrame();
	// The flag has to fall before the event, or CheckQueue would refuse to show the next message.
	// If onComplete starts a message of its own, the flag is up again and the queue waits.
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
