/*
 * Declares a screen component that keeps no video data of its own: clips, edits and rewards are
 * read from VideoEditor at each refresh. The press handlers change that state, and the private
 * methods draw it again. What the screen itself holds is its tiles, its widgets and whether a roll
 * is running.
 */
#pragma once

#include <vector>

#include "engine/base/Task.h"
#include "engine/content/Template.h"
#include "engine/scene/Component.h"

namespace engine {
class Button;
class Label;
class LocalizedText;
}  // namespace engine

namespace game {

class Clip;
class EditsUI;
class StarsDisplay;

// The screen of the video editor: the clips, the video that is being cut, and its edits.
class VideoEditorUI : public engine::Component {
public:
	static inline engine::Ref<VideoEditorUI> Instance;

	void OpenVideoEditorMenu();
	void CloseEditorMenu();  // not while it rolls
	void OnRollButtonClicked();
	void OnReleaseButtonClicked();
	void OnQuickEditPressEdit();
	void OnClearPressed();

protected:
	void Created() override;
	void Enabled() override;

private:
	void ShowClips();
	void UpdateVideoDisplay();
	void UpdateButtons();
	engine::Task<> Roll();

	engine::Asset<engine::Template> clipTile;
	engine::Ref<engine::Object> _storageContainer;
	engine::Ref<engine::Object> empty_;  // shown while there are no clips
	// One tile for each stored clip, in storage order; ShowClips() destroys and refills them.
	std::vector<engine::Ref<Clip>> _clips;
	// Reel i shows edit i of VideoEditor::Edits().
	std::vector<engine::Ref<EditsUI>> _edits;
	engine::Ref<StarsDisplay> _starsDisplay;
	engine::Ref<engine::Label> boosterText;
	engine::Ref<engine::Label> _clipsInVideoText;
	engine::Ref<engine::Label> _clipsAmountText;
	engine::Ref<engine::Label> money_;
	engine::Ref<engine::Label> followers_;
	engine::Ref<engine::LocalizedText> _rollEvent;
	engine::Ref<engine::LocalizedText> _rollTimerStringEvent;
	engine::Ref<engine::Button> _rollButton;
	engine::Ref<engine::Button> _releaseButton;
	engine::Ref<engine::Button> _clearButton;
	engine::Ref<engine::Button> _quickEditButton;
	// True from the start of Roll() until its last reel has stopped.
	bool isRolling = false;

	// Code that goes by Boost.Describe sees just the members named here; _clips and isRolling are
	// run-time state and are not among them.
	BOOST_DESCRIBE_CLASS(VideoEditorUI, (engine::Component),
						 (CloseEditorMenu, OnRollButtonClicked, OnReleaseButtonClicked, OnQuickEditPressEdit,
						  OnClearPressed),
						 (),
						 (clipTile, _storageContainer, empty_, _edits, _starsDisplay, boosterText, _clipsInVideoText,
						  _clipsAmountText, money_, followers_, _rollEvent, _rollTimerStringEvent, _rollButton,
						  _releaseButton, _clearButton, _quickEditButton))
};

}  // namespace game
