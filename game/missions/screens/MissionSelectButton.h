#pragma once

#include "engine/scene/Component.h"
#include "rules/Missions.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
class Picture;
}  // namespace engine

namespace game {

struct MissionData;

// The look of each genre.
struct MissionCardSprite {
	std::string sprite;
	std::string colour;
	static const MissionCardSprite& Of(rules::MissionGenre genre);
};

// A mission on offer: what it costs, and what it brings.
class MissionSelectButton : public engine::Component {
public:
	void SetData(const MissionData& mission);
	void SetCanBeTaken(bool can);
	const std::string& MissionID() const { return missionID; }
	std::string GetTitle() const;  // as the player reads it
	engine::Button* GetAcceptButton() const { return acceptbutton; }
	engine::Event<> OnAccept;
	engine::Event<> OnDetails;

private:
	void InitializeImageSprite(rules::MissionDifficulty difficulty);

	std::string missionID;
	engine::Ref<engine::LocalizedText> title;
	engine::Ref<engine::LocalizedText> description;
	engine::Ref<engine::Label> cost;       // energy
	engine::Ref<engine::Label> tending;    // experience
	engine::Ref<engine::Label> influence;  // followers
	engine::Ref<engine::Label> prize;      // money
	engine::Ref<engine::Picture> followersDifficultyImage;
	engine::Ref<engine::Picture> moneyDifficultyImage;
	engine::Ref<engine::Picture> missionIcon;
	engine::Ref<engine::Picture> missionIconCircle;
	engine::Ref<engine::Button> acceptbutton;
	engine::Ref<engine::Button> infoButton;
	engine::Ref<engine::Button> cardButton;  // all of it tells more, too
	engine::Ref<engine::Picture> costImage;

	BOOST_DESCRIBE_CLASS(MissionSelectButton, (engine::Component), (), (),
						 (title, description, cost, tending, influence, prize, followersDifficultyImage,
						  moneyDifficultyImage, missionIcon, missionIconCircle, acceptbutton, infoButton, cardButton,
						  costImage))
};

}  // namespace game
