/*
 * Declares the card that shows one friend and offers to copy their code or remove them; Init fills
 * it, and OnFriendRemoved tells its opener when the row behind it has to go.
 */
#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "rules/PlayerResults.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
}  // namespace engine

namespace game {

// A friend's card.
class FriendInfoProfileUI : public engine::Component {
public:
	void Init(const rules::FriendMiniProfile& profile);
	void Disable();
	void InteractPlayerOptions();
	void CopyId();
	void RemovePlayer();
	// Fires after the backend has confirmed, while the card still exists.
	engine::Event<> OnFriendRemoved;

private:
	engine::Task<> ShowCode();
	engine::Task<> Remove();

	engine::Ref<engine::Label> friendName;
	engine::Ref<engine::Label> friendId;
	engine::Ref<engine::Label> friendLevel;
	engine::Ref<engine::Label> followersAmount;
	engine::Ref<engine::LocalizedText> friendTitle;
	engine::Ref<engine::Button> removeButton;
	engine::Ref<engine::Object> friendActionsPanel;
	std::string id_;
	std::string code_;  // by which others find the friend

	// Lists what Boost.Describe exposes; id_ and code_ stay out, as they are set at run time.
	BOOST_DESCRIBE_CLASS(FriendInfoProfileUI, (engine::Component),
						 (Disable, InteractPlayerOptions, CopyId, RemovePlayer), (),
						 (friendName, friendId, friendLevel, followersAmount, friendTitle, removeButton,
						  friendActionsPanel))
};

}  // namespace game
