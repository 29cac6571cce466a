/*
 * Shows a screen with the reason why the game can't begin and runs the program's loop until the
 * player answers. The answer travels through wantsAnew, which the screen's methods set and Tell
 * returns.
 */
#include "game/start/StartTrouble.h"

#include "engine/app/Program.h"
#include "engine/content/Template.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Object.h"
#include "engine/ui/LocalizedText.h"
#include "game/core/GameSettings.h"

namespace game {

REGISTER_COMPONENT(StartTrouble);

namespace {

bool wantsAnew = false;

}  // namespace

bool StartTrouble::Tell(engine::Program& program, const std::string& reason, bool offersNewBeginning) {
	// Forgets the answer to an earlier call.
	wantsAnew = false;
	GameSettings::CreateInstance();  // for the player's language
	GameSettings::Instance->Init();
	const auto& screen = engine::Content::Load<engine::Template>("ui/game/StartTrouble").Spawn<StartTrouble>();
	screen.reason_->SetKey(reason);
	screen.beginAnew_->SetActive(offersNewBeginning);
	// Blocks until BeginAnew or Leave, or something else, quits the program.
	program.Run();
	return wantsAnew;
}

void StartTrouble::BeginAnew() {
	wantsAnew = true;
	Leave();
}

void StartTrouble::Leave() {
	engine::Program::Quit();
}

}  // namespace game
