#pragma once

#include <vector>

#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
class Picture;
}  // namespace engine

namespace game {

class Clip;
class ClipThumbNail;
class CurrenciesCollector;
class EditsUI;
class PulseAnimation;
class StarsDisplay;
class VideoEditorBoosterHolder;

// The screen of the video editor: the clips, the video that is being cut, and its edits.
class VideoEditorUI : public engine::Component {
public:
	static inline engine::Ref<VideoEditorUI> Instance;

	void OpenVideoEditorMenu();
	void CloseEditorMenu();  // not while it rolls, unless that takes too long
	void OnRollButtonClicked();
	void OnReleaseButtonClicked();
	void OnQuickEditPressEdit();
	void OnClearPressed();
	engine::Event<> OnRollEnded;  // all that it brought has been shown

	// --- what the introduction points at
	const std::vector<engine::Ref<Clip>>& GetClips() const { return _clips; }
	engine::Button& RollButton() const { return *_rollButton; }
	engine::Button& ReleaseButton() const { return *_releaseButton; }
	engine::Button& BackButton() const { return *_backButton; }
	engine::Object& ClipStorage() const { return *clipStorage; }

protected:
	void Created() override;
	void Enabled() override;
	void Disabled() override;

private:
	template <class List>
	static List CloneList(const List& list) {
		return list;
	}
	void ShowClips();
	void ShowVideo();
	void UpdateVideoDisplay(int points);
	void UpdateButtons();
	void UpdateRollText();
	void UpdateClipStorageBackGround(bool isLocked);

	void RollIsPaid();
	engine::Task<> Roll();
	void RollFailed();
	void HandleArrowAnimation();
	void HandleResultEnd();
	void RollEnded();
	void ReleaseClips();
	void RewardScreenEnded();

	engine::Asset<engine::Template> clipTile;
	engine::Asset<engine::Template> clipThumbnail;
	engine::Ref<engine::Object> editorBackground;
	engine::Ref<engine::Object> clipStorage;
	engine::Ref<engine::Object> _storageContainer;
	engine::Ref<engine::Object> _videoContainer;
	engine::Ref<engine::Object> _editorTopArea;
	engine::Ref<engine::Picture> clipsStorageBackground;  // dark while the video keeps its clips
	engine::Ref<engine::Object> clipsLocked_;             // says why they can't be changed now
	engine::Ref<engine::Object> empty_;                   // shown while there are no clips
	std::vector<engine::Ref<Clip>> _clips;
	std::vector<engine::Ref<ClipThumbNail>> _clipThumbnails;
	std::vector<engine::Ref<EditsUI>> _edits;
	engine::Ref<StarsDisplay> _starsDisplay;
	engine::Ref<VideoEditorBoosterHolder> boostersAnimation;
	engine::Ref<engine::Object> arrowsAnimator;  // point from the edits to the stars
	engine::Ref<CurrenciesCollector> currenciesCollector;
	engine::Ref<engine::Object> collectorStart;
	engine::Ref<engine::Object> collectorEnd;
	engine::Ref<engine::Label> _clipsInVideoText;
	engine::Ref<engine::Label> _clipsAmountText;
	engine::Ref<engine::Label> money_;
	engine::Ref<engine::Label> followers_;
	engine::Ref<engine::LocalizedText> _rollEvent;
	engine::Ref<engine::LocalizedText> _rollTimerStringEvent;
	engine::Ref<engine::Button> _rollButton;
	engine::Ref<engine::Button> _releaseButton;
	engine::Ref<engine::Button> _backButton;
	engine::Ref<engine::Button> _clearButton;
	engine::Ref<engine::Button> _quickEditButton;
	engine::Ref<engine::Button> autoEditButton_;

	int editsEffectFinished = 0;  // reels that have reported in this roll
	int editsFinished = 0;
	bool isRolling = false;
	bool isAsking_ = false;  // what the roll has brought
	bool isReleasing = false;
	bool isPaid_ = false;  // a roll that the player hasn't got yet

	BOOST_DESCRIBE_CLASS(VideoEditorUI, (engine::Component),
						 (CloseEditorMenu, OnRollButtonClicked, OnReleaseButtonClicked, OnQuickEditPressEdit,
						  OnClearPressed),
						 (),
						 (clipTile, clipThumbnail, editorBackground, clipStorage, _storageContainer, _videoContainer,
						  _editorTopArea, clipsStorageBackground, clipsLocked_, empty_, _edits, _starsDisplay,
						  boostersAnimation, arrowsAnimator, currenciesCollector, collectorStart, collectorEnd,
						  _clipsInVideoText, _clipsAmountText, money_, followers_, _rollEvent, _rollTimerStringEvent,
						  _rollButton, _releaseButton, _backButton, _clearButton, _quickEditButton, autoEditButton_))
};

}  // namespace game
