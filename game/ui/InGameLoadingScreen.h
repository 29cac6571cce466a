#pragma once

#include <vector>

#include "engine/base/Task.h"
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

	// The way to ask for it, and the only thing that may hold a player until an answer comes: for as long as the object
	// lives, however that ends, but no longer than players wait. They are then told why, and play on; what comes later
	// is only booked. Does nothing where there is no city.
	class Cover {
	public:
		Cover();
		~Cover();
		Cover(const Cover&) = delete;
		Cover& operator=(const Cover&) = delete;

		bool HasLetGo() const { return hasLetGo_; }
		// Until the task is done or the player plays on.
		template <class T>
		engine::Wait Until(const engine::Task<T>& answer) const {
			return engine::Until([this, &answer] { return hasLetGo_ || answer.IsDone(); });
		}

	private:
		friend InGameLoadingScreen;
		engine::Ref<InGameLoadingScreen> screen_;
		double since_;                   // real seconds
		mutable bool hasLetGo_ = false;  // covers are const
	};

protected:
	void Frame() override { Refresh(); }

private:
	void Refresh();

	engine::Asset<engine::Template> loadingScreen;
	engine::Ref<engine::Object> _loadingScreen;
	bool asked_ = false;
	std::vector<Cover*> covers_;
	BOOST_DESCRIBE_CLASS(InGameLoadingScreen, (engine::Component), (ShowLoadingScreen, HideLoadingScreen), (),
						 (loadingScreen))
};

}  // namespace game
