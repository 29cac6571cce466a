#pragma once

#include "engine/content/Content.h"
#include "engine/scene/Component.h"

namespace engine {
class Template;
}

namespace game {

// Covers the city while the player waits for the backend, until the last who asked for it is done or it takes too long.
class InGameLoadingScreen : public engine::Component {
public:
	static inline engine::Ref<InGameLoadingScreen> Instance;

	void Init();
	void ShowLoadingScreen();
	void HideLoadingScreen();  // ends any number of shows, and no cover

	// The way to ask for it: for as long as the object lives, however that ends. Does nothing where there is no city.
	struct Cover {
		Cover();
		~Cover();
		Cover(const Cover&) = delete;
		Cover& operator=(const Cover&) = delete;

	private:
		engine::Ref<InGameLoadingScreen> screen_;
	};

protected:
	void Frame() override { Refresh(); }

private:
	void Refresh();

	engine::Asset<engine::Template> loadingScreen;
	engine::Ref<engine::Object> _loadingScreen;
	bool asked_ = false;
	int covers_ = 0;
	BOOST_DESCRIBE_CLASS(InGameLoadingScreen, (engine::Component), (ShowLoadingScreen, HideLoadingScreen), (),
						 (loadingScreen))
};

}  // namespace game
