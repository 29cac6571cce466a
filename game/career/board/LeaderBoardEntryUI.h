#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Component.h"

namespace engine {
class Label;
class Picture;
struct Sprite;
}  // namespace engine

namespace game {

class LeaderboardGlowAnimation;
struct LeaderBoardEntryData;

// A player on a board. A tap opens their profile.
class LeaderBoardEntryUI : public engine::Component {
public:
	// `place` counts from 0.
	void Configure(const LeaderBoardEntryData& entry, int place, bool isPlayer);
	// With the id of whose profile it is; empty for the player's own.
	static inline engine::Event<const std::string&> OnProfileAsked;

private:
	engine::Task<> LoadPicture(std::string address);
	void ShowFace(const engine::Sprite& face);
	void OpenProfile();

	engine::Ref<engine::Label> order;
	engine::Ref<engine::Label> pName;
	engine::Ref<engine::Label> score;
	engine::Ref<engine::Picture> pImage;
	engine::Ref<engine::Picture> orderImage;  // for the first three
	engine::Ref<LeaderboardGlowAnimation> glowAnimation;
	float glowAnimationDelay = 0.05f;  // seconds for each place
	std::string playFabId;             // empty: the player

	BOOST_DESCRIBE_CLASS(LeaderBoardEntryUI, (engine::Component), (OpenProfile), (),
						 (order, pName, score, pImage, orderImage, glowAnimation, glowAnimationDelay))
};

}  // namespace game
