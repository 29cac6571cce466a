/*
 * Runs the rounds of hide-and-seek as a state machine on the machine with state authority. Tick
 * counts the phase down, and ChangeState swaps the GameState object, moves StateFlag on and ends
 * in StateChanged. The other machines get the networked fields, and their StateChanged shows the
 * arena and fires OnStateChanged just the same. Catches and departures can end a round early; RPCs
 * tell everybody of them.
 */
#include "game/online/hide/PHGameManager.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "engine/session/NetworkObject.h"
#include "engine/session/Session.h"
#include "game/core/Utilities.h"
#include "game/online/PlayerName.h"
#include "game/online/hide/Arena.h"
#include "game/online/hide/CameraManager.h"
#include "game/online/hide/PlayerController.h"
#include "game/online/hide/PlayerObject.h"
#include "game/world/city/CityGenerator.h"

namespace game::PropHunt {

REGISTER_COMPONENT(PHGameManager);

namespace {

constexpr const char* LoadingScene = "LoadingSceneOn";
constexpr float SecondsToWatch = 3;
constexpr float SecondsToGather = 4;
constexpr float LongestGathering = 25;  // seconds, for those whose machine is slow
constexpr double ShortestStay = 5;      // seconds in one place
constexpr int FirstWeight = 50;

}  // namespace

// --- on every machine

void PHGameManager::Spawned() {
	engine::Scenes::Get().Load(LoadingScene, engine::Scenes::Mode::Added);
	// The other machines only show what the state already says. What follows spawns objects and
	// draws the arena, which is for the host alone.
	if (!HasStateAuthority()) return StateChanged();
	Session().PlayerLeft.Add(this, &PHGameManager::OnPlayerLeft);
	Session().LoadScene(environment, engine::Scenes::Mode::Added);
	// During None the timer is the longest wait for names, not the length of a phase.
	tickTimer = LongestGathering;
	SelectArena();
	for (const int player : Session().Players()) {
		Session().Spawn(playerObjectPrefab, {}, {1, 0, 0, 0}, player);
		// The entry matters even at zero: its keys are the candidates that ChooseHunter draws
		// from.
		PlayersScores[player] = 0;
	}
}

// While it goes on, the time that is left changes with every word of the host's.
bool PHGameManager::WaitsForHost() const {
	constexpr double longestSilence = 2;  // seconds
	// CleanUp is left out because the session is being shut down then, and silence is to be
	// expected.
	return !HasStateAuthority() && StateFlag != GameStateFlag::CleanUp &&
		   engine::Clock::RealNow() - heardAt_ > longestSilence;
}

void PHGameManager::StateChanged() {
	// Noted before the early return, so that a state without a new phase also counts as a sign of
	// life.
	heardAt_ = engine::Clock::RealNow();
	ShowArena();
	// told_ begins as None, so calls during None stop here and the loading scene stays up until
	// the first real phase. Later, the same phase is told only once.
	if (std::exchange(told_, StateFlag) == StateFlag) return;
	if (engine::Scenes::Get().IsLoaded(LoadingScene)) engine::Scenes::Get().Unload(LoadingScene);
	OnStateChanged();
}

bool PHGameManager::CheckHunterWinner() {
	// Also true when there are no players or no teams yet, since none_of holds for an empty list.
	return std::ranges::none_of(PlayerObject::All(), &PlayerObject::IsFree);
}

int PHGameManager::Hunter() {
	const auto players = PlayerObject::All();
	const auto found = std::ranges::find(players, Team::Hunter, &PlayerObject::CurrentTeam);
	return found == players.end() ? 0 : (*found)->Player();
}

void PHGameManager::RPCPropCaught(int player) {
	OnPropCaught(player);
	const bool watched = CameraManager::instance && player == Session().LocalPlayer();
	if (watched) Later(SecondsToWatch, [] { CameraManager::instance->SetNextPlayer(); });
}

void PHGameManager::RPCTellWhoLeft(const std::string& name) {
	OnNameLeft(PlayerName::Of(name));
}

// The host stays until the others have heard it.
void PHGameManager::RPCFinishSession() {
	engine::Session& session = Session();
	if (!HasStateAuthority()) return session.Shutdown();
	// The session keeps the delay and the lambda captures only the session, so nothing here
	// depends on this object still being there.
	session.Later(SecondsToWatch, [&session] { session.Shutdown(); });
}

// --- the place

void PHGameManager::SelectArena() {
	MapId = engine::Random::Below(static_cast<int>(areas.size()));
	GenerationID = engine::Random::Below(static_cast<int>(propsVariation.size()));
	ShowArena();
}

void PHGameManager::ShowArena() {
	const std::pair wanted{MapId, GenerationID};
	const auto isOneOf = [](int index, const auto& list) { return index >= 0 && index < std::ssize(list); };
	// The indices start at -1 and reach the other machines over the network, so both are checked
	// before they are used.
	if (wanted == shown_ || !isOneOf(MapId, areas) || !isOneOf(GenerationID, propsVariation)) return;
	// shown_ stays as it was, so a later call still sees the difference. An arena shown at 100 s
	// can't be replaced before 105 s.
	if (engine::Clock::RealNow() - shownAt_ < ShortestStay) return;  // the next state says it again
	shown_ = wanted;
	shownAt_ = engine::Clock::RealNow();
	if (currentArena_) currentArena_->Owner().Destroy();
	currentArena_ = &areas[static_cast<std::size_t>(MapId)]->Spawn<Arena>();
	Run(LoadProps());
}

// Whoever builds the things may still be on the way.
engine::Routine PHGameManager::LoadProps() {
	const auto builder = [] { return engine::World::Current().Find<CityGenerator>(); };
	// The builder is looked up anew at each check, because its scene loads separately and may not
	// be there at first.
	co_await engine::Until([builder] { return builder() && builder()->IsBuilt(); });
	CityGenerator& city = *builder();
	city.DeleteProps();
	// Read only after the wait: if the arena has changed meanwhile, the newest layout is built.
	city.SetPropsData(propsVariation.at(static_cast<std::size_t>(shown_.second)));
	city.PropsGenFlow();
}

// --- the host's rounds

void PHGameManager::Tick(float seconds) {
	if (StateFlag == GameStateFlag::CleanUp) return;
	tickTimer = std::max(0.f, tickTimer - seconds);
	if (StateFlag == GameStateFlag::None) {
		// std::min only shortens, so doing this in every tick doesn't restart the countdown: 15 s
		// left become 4, and 3 s stay 3.
		if (IsEverybodyThere()) tickTimer = std::min(tickTimer, SecondsToGather);
		if (tickTimer == 0) ChangeState(GameStateFlag::Setup);
	} else if (currentState->Tick() == GameStateStatus::Finished) {
		CheckNextState();
	}
}

bool PHGameManager::IsEverybodyThere() {
	// A Nickname is empty until its owner has sent it, so an empty one marks somebody who is still
	// loading.
	return std::ranges::none_of(PlayerObject::All(), &std::string::empty, &PlayerObject::Nickname);
}

void PHGameManager::ChangeState(GameStateFlag state) {
	// The order counts. OnExit still sees the old flag and timer; OnEnter finds the new flag and a
	// timer at 0, which it can set; StateChanged comes last, so that listeners see the finished
	// change.
	if (currentState) currentState->OnExit();
	StateFlag = state;
	tickTimer = 0;
	currentState = MakeState();
	if (currentState) currentState->OnEnter();
	StateChanged();
}

std::unique_ptr<GameState> PHGameManager::MakeState() {
	switch (StateFlag) {
		case GameStateFlag::Setup: return std::make_unique<GameSetup>(*this);
		case GameStateFlag::RoundStart: return std::make_unique<RoundStart>(*this);
		case GameStateFlag::HidePhase: return std::make_unique<HidePhase>(*this);
		case GameStateFlag::HuntPhase: return std::make_unique<HuntPhase>(*this);
		case GameStateFlag::RoundFinish: return std::make_unique<RoundFinish>(*this);
		case GameStateFlag::RestTime: return std::make_unique<PropHunt::RestTime>(*this);
		case GameStateFlag::None:
		case GameStateFlag::CleanUp: break;
	}
	// None and CleanUp have no state object. Tick handles both before it would use currentState,
	// so a new flag without an object needs the same care there.
	return nullptr;
}

void PHGameManager::CheckNextState() {
	if (StateFlag != GameStateFlag::RestTime)
		return ChangeState(static_cast<GameStateFlag>(static_cast<int>(StateFlag) + 1));
	if (IsLastRound()) return ExitGame();
	SelectArena();
	ChangeState(GameStateFlag::Setup);
}

void PHGameManager::ExitGame() {
	// CleanUp comes first, so that Tick and OnPlayerLeft start nothing more while the others drop
	// out.
	ChangeState(GameStateFlag::CleanUp);
	CallOn(Peers::All, "RPCFinishSession");
}

bool PHGameManager::IsRoundOpen() const {
	return StateFlag == GameStateFlag::RoundStart || StateFlag == GameStateFlag::HidePhase ||
		   StateFlag == GameStateFlag::HuntPhase;
}

void PHGameManager::FinishRound() {
	if (HasStateAuthority() && IsRoundOpen()) ChangeState(GameStateFlag::RoundFinish);
}

// Who was it last time will hardly be it again.
int PHGameManager::ChooseHunter() {
	const std::vector<int> players = Utilities::GetKeys(PlayersScores);
	// Made once and then kept, so that the lowered chance of earlier seekers carries over to later
	// rounds. OnPlayerLeft takes out those who go.
	if (!hunterProbabilty)
		hunterProbabilty =
			std::make_unique<WeightedRandom<int>>(players, std::vector<int>(players.size(), FirstWeight));
	int chosen = 0;
	const int index = hunterProbabilty->GetRandomElement(chosen);
	hunterProbabilty->DecreaseElementChance(index, 30, 70);
	return chosen;
}

void PHGameManager::PlayerFound(const PlayerController& prop) {
	PlayerObject* player = PlayerObject::Of(prop.Player());
	// IsFree makes a second catch of the same player count for nothing.
	if (!HasStateAuthority() || !IsRoundOpen() || !player || !player->IsFree()) return;
	// Must come before CheckHunterWinner, which looks for players who are still free.
	player->Alive = false;
	// Taken before ChangeState can set the timer to 0: whoever is caught with 45 s left gets 45.
	PlayersCaptureTime[player->Player()] = tickTimer;
	CallOn(Peers::All, "RPCPropCaught", player->Player());
	++PlayersScores[Hunter()];
	if (CheckHunterWinner()) ChangeState(GameStateFlag::RoundFinish);
	// Last, because prop belongs to the object that is despawned here.
	Session().Despawn(prop.Network());
}

// --- who leaves

void PHGameManager::OnPlayerLeft(int player) {
	// Name and role are both read from the PlayerObject, so they must be fetched before it is
	// despawned below.
	const std::string name = PlayerObject::NameOf(player);
	const bool sought = player == Hunter();
	PlayersScores.erase(player);
	if (hunterProbabilty) hunterProbabilty->RemoveElement(player);
	if (PlayerController* character = CharacterOf(player)) Session().Despawn(character->Network());
	if (PlayerObject* object = PlayerObject::Of(player)) Session().Despawn(object->Network());
	if (StateFlag == GameStateFlag::CleanUp) return;
	if (Session().Players().size() <= 2) return ExitGame();  // with the leaver: nobody is left to play with
	CallOn(Peers::All, "RPCTellWhoLeft", name);
	if (sought && StateFlag < GameStateFlag::HuntPhase) return PutOffRound();
	// A seeker lost during the hunt ends the round, and so does the departure of the last free
	// hider.
	if (IsRoundOpen() && (sought || CheckHunterWinner())) ChangeState(GameStateFlag::RoundFinish);
}

// Whose line is lost counts as there for some seconds, and can be chosen to seek.
void PHGameManager::PutOffRound() {
	// Gives the round back, so that it isn't the last by mistake: with three rounds, a third that
	// is put off leaves 2, and CheckNextState goes on to Setup instead of ExitGame.
	--CurrentRounds;
	ChangeState(GameStateFlag::RestTime);
}

PlayerController* PHGameManager::CharacterOf(int player) {
	for (auto* character : engine::Session::All<PlayerController>()) {
		if (character->Player() == player) return character;
	}
	return nullptr;
}

}  // namespace game::PropHunt
