#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/core/INotification.h"
#include "game/core/INotifier.h"

namespace game {

// A badge on a button. It is lit while something waits in one of the screens that it speaks for.
class NotifcationEntity : public engine::Component, public INotification {
public:
	void AddApplication(INotifier* notifier);
	void CheckNotifications() override;
	std::string GetName() const override;

private:
	engine::Ref<engine::Object> notifactionIcon;
	std::vector<engine::Ref<INotifier>> relatedApp;

	BOOST_DESCRIBE_CLASS(NotifcationEntity, (engine::Component), (CheckNotifications), (), (notifactionIcon))
};

}  // namespace game
