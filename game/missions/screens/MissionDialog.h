#pragma once

#include <memory>
#include <vector>

#include "engine/animation/AnimationClip.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "game/npc/MissionNpcData.h"

namespace engine {
class CanvasGroup;
class Label;
class LocalizedText;
class Picture;
struct Sprite;
}  // namespace engine

namespace game {

class Mission;
class MissionTask;
struct MissionData;
struct MissionReward;
struct MissionStage;

// All about one mission: an offer, or the one that is running, which can be given up here. Whoever has a part of their
// own in it is shown in a photo.
class MissionDialog : public engine::Component {
public:
	void Initialize(Mission& mission);  // what it shows from now on when it is opened
	void ShowMissionDetails(const MissionData& missionData);
	void Open();  // on the running mission
	void Disable();
	void ResetDialog();
	void AbandonMission();
	void TriggerSpriteChange();  // the next photo
	// Of somebody with this part. Empty when there is nothing to draw with.
	engine::Task<std::shared_ptr<const engine::Sprite>> TakePhoto(RoleSpecificNpc role) const;

private:
	struct ImageHolderData {
		RoleSpecificNpc role;
		std::shared_ptr<const engine::Sprite> sprite;
		int count = 0;  // how many there are of them
	};
	void SetMissionData(const MissionData& missionData, const std::vector<MissionStage>& stages,
						const MissionReward& reward);
	engine::Routine TakePhotos(std::vector<RoleSpecificNpcData> roles);
	void ShowPhotos();

	engine::Ref<Mission> _mission;
	engine::Ref<engine::LocalizedText> _missionTitle;
	engine::Ref<engine::LocalizedText> _missionDescription;
	engine::Ref<engine::Label> _trendingPointsReward;
	engine::Ref<engine::Label> _cashReward;
	engine::Ref<engine::Label> _followersReward;
	engine::Ref<engine::Object> taskCheckItemParent;
	engine::Asset<engine::Template> taskCheckItem;
	engine::Ref<engine::Object> AbandonButton;
	engine::Ref<engine::CanvasGroup> _canvasGroup;
	engine::Ref<engine::Object> imageHolder;
	engine::Ref<engine::Picture> _mainImage;
	engine::Ref<engine::Label> _npcCount;
	engine::Ref<engine::Object> secondImageHolder;  // who comes next
	engine::Ref<engine::Picture> _secondImage;
	engine::Ref<engine::Object> nextSpriteButton;
	engine::Asset<engine::AnimationClip> _pose;  // for the photo
	std::vector<ImageHolderData> roleSpecificNpcs_;
	std::size_t currentActiveSpriteIndex = 0;

	BOOST_DESCRIBE_CLASS(MissionDialog, (engine::Component), (Open, Disable, AbandonMission, TriggerSpriteChange), (),
						 (_missionTitle, _missionDescription, _trendingPointsReward, _cashReward, _followersReward,
						  taskCheckItemParent, taskCheckItem, AbandonButton, _canvasGroup, imageHolder, _mainImage,
						  _npcCount, secondImageHolder, _secondImage, nextSpriteButton, _pose))
};

}  // namespace game
