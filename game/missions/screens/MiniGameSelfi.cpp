#include "game/missions/screens/MiniGameSelfi.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Slider.h"
#include "game/core/kinds/Sounds.h"
#include "game/ui/UIMaster.h"

namespace game {

REGISTER_COMPONENT(MiniGameSelfi);

void MiniGameSelfi::SetupUI(engine::Object& target) {
	obj = &target;
	time = 0;
	const float margin = circleWidth_ / 2;
	circlePlace_ = engine::Random::Range(margin, 1 - margin);
	circule->SetAnchors({circlePlace_ - margin, 0}, {circlePlace_ + margin, 1});
	for (const auto& shown : {successText, failText, takePhotoEffect}) shown->SetActive(false);
	game_->SetActive(true);
	Owner().SetActive(true);
	Acive = true;
}

void MiniGameSelfi::Frame() {
	if (!Acive) return;
	time += speed * engine::Clock::Delta();
	slider->SetPart((std::sin(time) + 1) / 2);
}

bool MiniGameSelfi::IsCorrect() const {
	return std::abs(slider->Part() - circlePlace_) < circleWidth_ / 2;
}

void MiniGameSelfi::Tap() {
	if (Acive) Run(ShowResult());
}

engine::Routine MiniGameSelfi::ShowResult() {
	Acive = false;
	const bool correct = IsCorrect();
	UIMaster::Instance().PlaySound(Sounds::CameraShot);
	OnClick(obj, correct);
	takePhotoEffect->SetActive(true);
	co_await engine::Seconds(0.2);
	takePhotoEffect->SetActive(false);
	co_await engine::Seconds(1);
	game_->SetActive(false);
	(correct ? successText : failText)->SetActive(true);
	co_await engine::Seconds(2);
	Owner().SetActive(false);
	OnFinish(obj, correct);
}

}  // namespace game
