/*
 * Plays the opening, then leads the player through an optional tap, an optional choice of language
 * and the login. OpeningSequence hands over to GameStartFlow, and the later steps continue from
 * callbacks or from Frame, with EnterGame as the point they come back to. The loading bar reads
 * from the progress object held in followed_, which is exchanged when the login gives way to the
 * loading of scenes.
 */
#include "game/start/TitleScreen.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/StoredSettings.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Scenes.h"
#include "engine/tween/ObjectTweens.h"
#include "engine/ui/Label.h"
#include "game/account/line/ApplicationVersion.h"
#include "game/account/line/LoadingManagerProrgess.h"
#include "game/account/line/PlayFabLogin.h"
#include "game/account/line/PlayFabLoginProgress.h"
#include "game/account/profile/PlayerData.h"
#include "game/account/services/FirebaseAnalyticsClient.h"
#include "game/core/ConstStrings.h"
#include "game/core/GameSettings.h"
#include "game/core/events/GlobalEventSystem.h"
#include "game/economy/StoreSystem.h"
#include "game/ui/LoadLevelBarUI.h"
#include "game/ui/popups/SelectLanguageDialog.h"

namespace game {

REGISTER_COMPONENT(TitleScreen);

namespace {

// However long it lasted.
bool EndedInPlace(const engine::Touch& touch) {
	constexpr float Near = 20;  // pixels
	// A finger set down at (100, 100) and lifted at (112, 116) has moved exactly 20 pixels and
	// still counts.
	return touch.phase == engine::Touch::Phase::Ended && glm::distance(touch.position, touch.start) <= Near;
}

}  // namespace

TitleScreen::TitleScreen() = default;
// The header only declares IPrepare, and destroying followed_ needs the complete type, so the
// destructor is defined here.
TitleScreen::~TitleScreen() = default;

void TitleScreen::Created() {
	sceneIndex = engine::Scenes::NumberOf(Owner().InScene()->Name());
	gameVersion->SetText(fmt::format("v{}", ApplicationVersion));
	// Static, so it outlives this screen: when the title comes back, the tune kept from last time
	// is destroyed before the new one is kept, and the two don't play together.
	static engine::Ref<engine::Object> before;
	if (before) before->Destroy();
	before = tune;
	if (tune) tune->KeepAcrossScenes();
}

void TitleScreen::Enabled() {
	GlobalEventSystem::Instance->Listen(GEvent::StartLoading, this, &TitleScreen::PrepareLoadingScreen);
	engine::Input::Current().FollowTouches();
}

void TitleScreen::Disabled() {
	// The event system may already be gone when the screen is disabled.
	if (GlobalEventSystem::Instance)
		GlobalEventSystem::Instance->RemoveListener(GEvent::StartLoading, this, &TitleScreen::PrepareLoadingScreen);
	engine::Input::Current().UnfollowTouches();
}

void TitleScreen::Started() {
	Run(OpeningSequence());
}

engine::Routine TitleScreen::OpeningSequence() {
	// Undoes a time scale that was left behind, before the first wait.
	engine::Clock::SetScale(1);
	co_await engine::Seconds(2);
	_logo->SetActive(true);
	_logo->SetLocalScale(glm::vec3(0.3f));
	engine::ScaleTo(*_logo, 1, 0.7f).With(engine::Ease::OutBack);
	co_await engine::Seconds(1.5);
	GameStartFlow();
}

void TitleScreen::GameStartFlow() {
	FirebaseAnalyticsClient::Begin();
	for (const char* line : {"Authenticate....", "Load game data", "Load gameplay level"})
		engine::Log::Info("{}", line);
	Follow(std::make_unique<PlayFabLoginProgress>());
	// A stored 1 makes the player confirm first; from then on Frame watches for the input and goes
	// on to EnterGame.
	if (engine::StoredSettings::GetInt(ConstStrings::k_accountDelete) != 1) return EnterGame();
	_enterGameMessege->SetActive(true);
	_lookForInput = true;
}

void TitleScreen::Frame() {
	if (!_lookForInput) return;
	const auto& touches = engine::Input::Current().Touches();
	const bool tapped = !touches.empty() && EndedInPlace(touches.front());
	const engine::Input& input = engine::Input::Current();
	if (!tapped && !input.IsPressed("<Keyboard>/enter") && !input.IsPressed("<Gamepad>/buttonSouth")) return;
	_enterGameMessege->SetActive(false);
	engine::StoredSettings::SetInt(ConstStrings::k_accountDelete, 0);
	// Cleared before going on: the keys are asked for being held, so a long press would enter
	// again in the next frame.
	_lookForInput = false;
	EnterGame();
}

void TitleScreen::EnterGame() {
	// A negative index means that no language was chosen. Closing the dialog leads back here, so
	// it opens again if the index is still negative.
	if (GameSettings::Instance->SettingsData.LanguageIndex >= 0)
		HandlePlayFabLogin();
	else
		SelectLangaugeDialog();
}

void TitleScreen::SelectLangaugeDialog() {
	auto& dialog = selectLanguageDialog->Spawn<SelectLanguageDialog>(canvas);
	dialog.onClose.Add(this, &TitleScreen::EnterGame);
}

void TitleScreen::HandlePlayFabLogin() {
	loadingBar->SetActive(true);
	PlayFabLoginDetailsData data;
	data.normalScenes = *levelsToLoad;
	// Without a group for newcomers both kinds of player get the same scenes, and the game type
	// falls back to Standard to match.
	data.onboardingScenes = onBoardingScenes ? *onBoardingScenes : *levelsToLoad;
	data.levelLoadingBar = &levelLoadingBar->Owner();
	data.initialSceneIndex = sceneIndex;
	data.gameType = onBoardingScenes ? gameType : GameType::Standard;
	// The login may outlast this screen, so the callback holds a Ref and checks it before use.
	PlayFabLogin::Login(
		std::move(data),
		[self = engine::Ref(this)] {
			if (self) self->OnLoginFinished();
		},
		true);
}

void TitleScreen::OnLoginFinished() {
	StoreSystem::Instance->dataProxy = &PlayerData::Current();
}

// The game's scenes are on their way.
void TitleScreen::PrepareLoadingScreen() {
	Follow(std::make_unique<LoadingManagerProrgess>());
	loadingBar->SetActive(true);
}

void TitleScreen::Follow(std::unique_ptr<IPrepare> progress) {
	// The bar gets a bare pointer while followed_ owns the object. The bar is switched first,
	// because the assignment below destroys the old progress it would otherwise still point to.
	levelLoadingBar->SetPrepareProg(progress.get());
	followed_ = std::move(progress);
}

}  // namespace game
