#pragma once

#include <deque>
#include <functional>
#include <optional>

#include "engine/scene/Component.h"
#include "game/core/kinds/ISoundEntity.h"
#include "game/ui/PhoneBuzzNotifcation.h"

namespace engine {
class Animator;
class LocalizedText;
}  // namespace engine

namespace game {

// The phone's short messages over the city: the phone buzzes and shakes, then the text slides in. One at a time.
// A text waits while a screen lies over it, until there was time to read it.
class PhoneBuzz : public engine::Component, public ISoundEntity {
public:
	static inline engine::Ref<PhoneBuzz> Instance;

	// Stays for `waitTime` seconds. One that has to wait for its turn stays for 5, and its `onComplete` isn't called.
	void ShowNotification(const PhoneBuzzNotifcation& notification, std::function<void()> onComplete = {},
						  float waitTime = 5);
	// It has become pointless, whether it waits or shows.
	void Withdraw(const PhoneBuzzNotifcation& notification);
	void WithdrawFor(AppType app);  // whatever asks to open it
	// Only shows or hides the area of the text.
	void ShowNotification(bool isActive);
	void PlaySound() { OnSoundEmitted(Sounds::PhoneBuzz); }
	void PlayAnimation();

	engine::Event<> OnNotifcationFinished;
	bool IsNotificationShowing = false;

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;

private:
	// The record is only ever compared: it may be gone by the time its text is shown.
	struct Waiting {
		const PhoneBuzzNotifcation* record;
		std::string content;
		std::string who;
		std::optional<AppType> app;
		friend bool operator==(const Waiting&, const Waiting&) = default;
	};
	template <class Which>
	void WithdrawAll(Which which);
	void CheckQueue();
	void ShowNext(std::function<void()> onComplete, float waitTime);
	engine::Routine ShowText(std::function<void()> onComplete, float waitTime);

	std::deque<Waiting> _notifcations;
	std::optional<Waiting> shown_;
	bool isUnread_ = false;  // there was no time yet to read it
	engine::Ref<engine::LocalizedText> contentText;
	engine::Ref<engine::Object> notifcationHolder;
	engine::Ref<engine::Animator> phoneAnimator;
	std::string ShakeAnim_Trigger = "Shake";
	float animationTime = 1;  // seconds from the shake to the text

	BOOST_DESCRIBE_CLASS(PhoneBuzz, (engine::Component), (), (),
						 (contentText, notifcationHolder, phoneAnimator, ShakeAnim_Trigger, animationTime))
};

}  // namespace game
