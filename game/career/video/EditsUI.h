#pragma once

#include "engine/scene/Component.h"
#include "game/core/kinds/Sounds.h"
#include "rules/Career.h"

namespace engine {
class CanvasGroup;
class Label;
class Picture;
class RectTransform;
}  // namespace engine

namespace game {

// A reel on which one edit is drawn: it spins until it is told what has come, and then shows it with a flash.
class EditsUI : public engine::Component {
public:
	void StartSpinning();
	// For the news that videos can be cut now: spins, and stops at a film.
	void StartSpinningUnlock();
	// Runs out first when it spins; otherwise the edit is there at once.
	void ApplyEdit(const rules::EditData& editData);
	void ResetAnimation();
	engine::Event<> OnEffectShow;   // it flashes
	engine::Event<> OnResultEnded;  // the edit is to be seen

protected:
	void Enabled() override;
	void Frame() override;
	void Disabled() override;

private:
	engine::Routine StopSpinning(rules::EditData editData);
	engine::Routine StopAtFilm();
	void Flash();
	void WrapTopItemToBottom();
	void SetResult(int points);
	void ShowSymbols(bool spinning);
	static void Play(Sounds sound);
	void StopRollSound();

	engine::Ref<engine::Picture> background;
	engine::Ref<engine::RectTransform> _slotContent;  // the symbols that pass, one below the other
	engine::Ref<engine::Picture> effectImage;         // what has come
	engine::Ref<engine::Label> points_;
	engine::Ref<engine::CanvasGroup> _resultEffect;  // the flash
	float _rollSpeed = 1500;                         // units a second
	float _rollHeight = 133;                         // of a symbol
	float spinSeconds_ = 1.2f;                       // at least
	bool unlocks_ = false;                           // tells the news whenever it appears
	bool _isSpinning = false;
	static inline int spinning_ = 0;  // reels that share the sound
	float spun_ = 0;                  // seconds
	float way_ = 0;                   // of the top symbol

	BOOST_DESCRIBE_CLASS(EditsUI, (engine::Component), (), (),
						 (background, _slotContent, effectImage, points_, _resultEffect, _rollSpeed, _rollHeight,
						  spinSeconds_, unlocks_))
};

}  // namespace game
