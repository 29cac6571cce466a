/*
 * Animates one reel. StartSpinning sets it going and Frame moves the symbols and counts the time;
 * ApplyEdit then starts a routine that waits for the minimum spin, stops the reel and shows the
 * result. The reels share one rolling sound through the static counter spinning_, so each start
 * must be matched by one StopRollSound, also when a reel is reset or disabled midway.
 */
#include "game/career/video/EditsUI.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/InterfaceTweens.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RectTransform.h"
#include "game/career/video/VideoEditor.h"

namespace game {

REGISTER_COMPONENT(EditsUI);

namespace {

struct Look {
	int points;
	const char* sprite;
	const char* colour;
};
constexpr std::array Looks{Look{2, "music", "mist"}, Look{3, "movie", "sky"}, Look{5, "fire", "gold"}};
constexpr float EffectSeconds = 0.3f;

}  // namespace

void EditsUI::Enabled() {
	if (unlocks_) StartSpinningUnlock();
}

void EditsUI::StartSpinning() {
	// Resetting first ends an earlier spin and its routines, so a restarted reel is not counted
	// twice and an old result cannot break into the new spin.
	ResetAnimation();
	// Or all reels would show the same.
	for (int i = engine::Random::Below(_slotContent->Owner().ChildCount()); i > 0; --i) WrapTopItemToBottom();
	spun_ = 0;
	_isSpinning = true;
	++spinning_;
	ShowSymbols(true);
	Play(Sounds::VideoEditorRoll);
}

void EditsUI::StartSpinningUnlock() {
	StartSpinning();
	Run(StopAtFilm());
}

engine::Routine EditsUI::StopAtFilm() {
	co_await engine::Until([this] { return spun_ >= spinSeconds_; });
	StopRollSound();
	ShowSymbols(false);
	effectImage->SetSprite("film");
	background->SetColour(engine::Colour::From("gold"));
	Flash();
}

void EditsUI::Frame() {
	if (!_isSpinning) return;
	spun_ += engine::Clock::Delta();
	// Way_ keeps the remainder, so the movement stays even. A frame of 0.2 seconds at 1500 units a
	// second adds 300; from 0 that wraps two symbols of 133 and leaves 34. One wrap a frame would
	// fall behind on slow frames.
	for (way_ += _rollSpeed * engine::Clock::Delta(); way_ >= _rollHeight; way_ -= _rollHeight) WrapTopItemToBottom();
	_slotContent->SetAnchoredPosition({0, way_});
}

void EditsUI::WrapTopItemToBottom() {
	_slotContent->Owner().Child(0)->MoveToFront();
}

void EditsUI::ApplyEdit(const rules::EditData& editData) {
	// A reel at rest takes the result without flash, sound or events, so who waits for
	// OnResultEnded must have started a spin.
	if (_isSpinning)
		Run(StopSpinning(editData));
	else
		SetResult(editData.pointsAddition);
}

// Takes the edit by value, because the routine goes on after ApplyEdit has returned and the
// caller's edit may be gone.
engine::Routine EditsUI::StopSpinning(rules::EditData editData) {
	co_await engine::Until([this] { return spun_ >= spinSeconds_; });
	// Also clears _isSpinning, which stops Frame from moving the reel.
	StopRollSound();
	ShowSymbols(false);
	SetResult(editData.pointsAddition);
	Flash();
	OnEffectShow();
	co_await engine::Seconds(EffectSeconds);
	PunchScale(Owner(), glm::vec3(0.2f), 0.35f, 4);
	Play(Sounds::VideoEditorResult);
	OnResultEnded();
}

void EditsUI::SetResult(int points) {
	const auto look = std::ranges::find(Looks, points, &Look::points);
	// Points without a look of their own leave picture, colour and text as they were.
	if (look == Looks.end()) return;
	effectImage->SetSprite(look->sprite);
	background->SetColour(engine::Colour::From(look->colour));
	points_->SetText(fmt::format("+{}", points));
}

void EditsUI::Flash() {
	_resultEffect->SetAlpha(1);
	FadeTo(*_resultEffect, 0, EffectSeconds);
	Play(Sounds::VideoEditorEffect);
}

void EditsUI::ResetAnimation() {
	StopRoutines();
	StopRollSound();
	ShowSymbols(false);
	_resultEffect->SetAlpha(0);
	effectImage->SetSprite("sparkles");
	background->SetColour(engine::Colour::From("mist"));
	points_->SetText("");
}

void EditsUI::ShowSymbols(bool spinning) {
	_slotContent->Owner().SetActive(spinning);
	effectImage->Owner().SetActive(!spinning);
}

// By the editor, which a scene without the city lacks.
void EditsUI::Play(Sounds sound) {
	if (VideoEditor::Instance) VideoEditor::Instance->OnSoundEmitted(sound);
}

void EditsUI::StopRollSound() {
	// A reel that is not spinning leaves the counter alone, so extra calls do no harm. With three
	// reels the count goes 3, 2, 1, 0, and the sound ends with the third.
	if (!std::exchange(_isSpinning, false) || --spinning_ > 0) return;
	if (VideoEditor::Instance) VideoEditor::Instance->OnSoundStopped(Sounds::VideoEditorRoll);
}

void EditsUI::Disabled() {
	StopRollSound();
}

}  // namespace game
