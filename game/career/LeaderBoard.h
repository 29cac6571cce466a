#pragma once

#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "game/career/LeaderBoardManager.h"
#include "game/core/IApplication.h"

namespace engine {
class Label;
class LocalizedText;
}  // namespace engine

namespace game {

class TabController;

// The phone's app of the boards: the best fifteen of the world or of the player's country, and the player.
class LeaderBoard : public engine::Component, public IApplication {
public:
	void Close();

protected:
	void Created() override;
	void Enabled() override;

private:
	engine::Task<> Initialize(LeaderBoardType type);
	void Show(const LeaderBoardData& board);
	void ShowResetTime(std::optional<engine::Utc> reset);
	LeaderBoardType Chosen() const;

	static constexpr std::chrono::seconds updateTimeOut{120};

	engine::Ref<TabController> boards_;
	engine::Asset<engine::Template> row_;
	engine::Ref<engine::Object> content;
	engine::Ref<engine::Object> loadingIcon;
	engine::Ref<engine::Object> empty_;
	engine::Ref<engine::LocalizedText> resetTime;

	BOOST_DESCRIBE_CLASS(LeaderBoard, (engine::Component), (Close), (),
						 (boards_, row_, content, loadingIcon, empty_, resetTime))
};

}  // namespace game
