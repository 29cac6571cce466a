#pragma once

#include "engine/scene/Component.h"

namespace game {

class InGameLoadingScreen;

// For developers: the store without the city, for whoever has an account of the platform.
class InAppStoreDemo : public engine::Component {
protected:
	void Created() override;
	void Started() override;

private:
	engine::Routine SignIn();
	void ShowStore();

	engine::Ref<engine::Object> storeUI;
	engine::Ref<InGameLoadingScreen> LoadingScreen;
	BOOST_DESCRIBE_CLASS(InAppStoreDemo, (engine::Component), (ShowStore), (), (storeUI, LoadingScreen))
};

}  // namespace game
