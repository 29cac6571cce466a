/*
 * Runs a reel of edit symbols: StartSpinning lets Frame change the symbol, and ApplyEdit stops it
 * on the drawn edit with a short bounce. ResetAnimation stops it too, and shows a die without
 * points.
 */
#include "game/career/EditsUI.h"

#include "engine/base/Clock.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "rules/Career.h"

namespace game {

REGISTER_COMPONENT(EditsUI);

namespace {

struct Look {
	int points;
	const char* sprite;
	const char* colour;
};
// Show finds a look by its points, so each number of points may stand here only once.
constexpr std::array Looks{Look{2, "music", "mist"}, Look{3, "movie", "sky"}, Look{5, "fire", "gold"}};
constexpr float SymbolsASecond = 12;

}  // namespace

void EditsUI::StartSpinning() {
	_isSpinning = true;
}

void EditsUI::Frame() {
	if (!_isSpinning) return;
	turns_ += engine::Clock::Delta() * SymbolsASecond;
	// The fraction is cut off and the count wraps around: at 7.9 turns it is 7 % 3 = 1, the look
	// with 3 points.
	Show(Looks[static_cast<std::size_t>(turns_) % Looks.size()].points);
}

void EditsUI::Show(int points) {
	const auto look = std::ranges::find(Looks, points, &Look::points);
	// Points without a look leave the reel as it is.
	if (look == Looks.end()) return;
	effectImage->SetSprite(look->sprite);
	background->SetColour(engine::Colour::From(look->colour));
	points_->SetText(fmt::format("+{}", points));
}

void EditsUI::ApplyEdit(const rules::EditData& editData) {
	_isSpinning = false;
	Show(editData.pointsAddition);
	// A bounce still running from an earlier edit would go on changing the scale set below.
	engine::Tween::KillAll(&Owner());
	Owner().SetLocalScale(glm::vec3(1.25f));
	engine::ScaleTo(Owner(), 1, 0.35f).With(engine::Ease::OutBack);
}

void EditsUI::ResetAnimation() {
	_isSpinning = false;
	effectImage->SetSprite("dice");
	background->SetColour(engine::Colour::From("mist"));
	points_->SetText("");
}

}  // namespace game
