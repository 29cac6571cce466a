#pragma once

#include <deque>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/session/Hearing.h"
#include "engine/session/SessionLine.h"
#include "engine/session/SessionRules.h"

namespace engine {

class NetworkObject;

// Shared: each player decides about the objects that they spawned. Hosted: the host decides about all of them.
enum class GameMode { Shared, Host, Client, AutoHostOrClient };
BOOST_DESCRIBE_ENUM(GameMode, Shared, Host, Client, AutoHostOrClient)

// Several players in one scene, each at their own machine. The master, which is the host or whoever of a shared session
// has been there longest, decides about what stands in the scene.
//   Session& session = object.Add<Session>();
//   const SessionRoom room{.kind = "Lobby", .playerLimit = 20};
//   if (co_await session.Start(GameMode::Shared, room) == ShutdownReason::Ok) ...
class Session : public Component {
public:
	static constexpr float TickSeconds = 1 / 30.f;

	static void UseLines(std::function<std::unique_ptr<SessionLine>()> make);
	// The one that began last; empty while none runs.
	static Session* Current();

	// Ok once it runs. Where there is a first scene, everybody begins there.
	Task<ShutdownReason> Start(GameMode mode, SessionRoom room, std::optional<SessionScene> firstScene = {});
	void Shutdown(ShutdownReason reason = ShutdownReason::Ok);
	bool IsRunning() const { return meeting_ != nullptr; }
	// What belongs to these players being together belongs to this: it is gone once they part, whatever becomes of the
	// session.
	const Referable* Meeting() const { return meeting_.get(); }
	void CloseToNewPlayers();
	void SetRules(const Asset<SessionRules>& rules) { rules_ = rules; }

	// --- who is there
	int LocalPlayer() const { return entered_.player; }
	const std::set<int>& Players() const { return players_; }  // the local one included
	int Master() const { return *players_.begin(); }
	bool IsMaster() const { return IsRunning() && Master() == LocalPlayer(); }
	const std::string& Name() const { return entered_.name; }
	const Json& Properties() const { return entered_.properties; }
	int PlayerLimit() const { return entered_.playerLimit; }
	// For how many seconds all places have been taken; 0 while there are free ones.
	float SecondsFull() const { return secondsFull_; }
	// Since somebody has come or gone.
	float SecondsUnchanged() const { return secondsUnchanged_; }
	Event<int> PlayerJoined;  // the local player first
	Event<int> PlayerLeft;    // while what was theirs is still there
	Event<ShutdownReason> Ended;

	// --- what is there, for all
	// Of a template that the rules name, and that holds a NetworkObject; in a hosted session only the host may.
	NetworkObject& Spawn(const std::string& prefab, const glm::vec3& position, const glm::quat& rotation,
						 int inputAuthority = 0);
	void Despawn(NetworkObject& object);
	NetworkObject* Find(const std::string& id) const;
	// All components of a kind that the players of the present session share. They are few, and the world is large.
	template <class T>
	static std::vector<T*> All() {
		std::vector<T*> found;
		for (const Object* object : Shared()) {
			const auto some = object->GetAllInChildren<T>();
			found.insert(found.end(), some.begin(), some.end());
		}
		return found;
	}
	// The master's to decide. Newcomers follow.
	Task<> LoadScene(std::string name, Scenes::Mode mode);
	Event<const std::string&> SceneBegins;  // to load
	Event<const std::string&> SceneLoaded;

	// Whose remote call is being carried out.
	int Caller() const { return caller_ ? caller_ : LocalPlayer(); }

	// --- what the players of a hosted session want: a record for every tick. Each peer has its own at once, and the
	// host has everybody's a moment later, in order and without gaps. Who plays them takes them one by one.
	struct Input {
		int number = 0;
		Json record;
	};
	std::function<Json()> ProvideInput;  // asked before every tick
	std::optional<Input> TakeInput(int player);
	int InputsWaiting(int player) const;

protected:
	void Frame() override;
	void Destroyed() override;

private:
	friend NetworkObject;
	friend class NetworkBehaviour;
	using Handler = void (Session::*)(int player, const Json& record);
	static const std::map<std::string_view, Handler> Handlers;

	// --- messages
	void Open(std::shared_ptr<SessionLine> line, std::optional<SessionScene> firstScene);
	void Send(const char* kind, Json record, int player = 0);
	void Receive(int player, const std::string& text);
	void Carry(int player, const std::string& text);
	void Welcome(int player);
	void Introduce(int player);  // to what is this peer's; 0: everybody
	void RepeatAll(int player, const Json& record);
	void SayGoodbye(int player);

	// --- objects
	static std::vector<Object*> Shared();
	void Adopt(NetworkObject& object);  // of the scene
	void Enter(NetworkObject& object, const Json& states);
	void Remove(NetworkObject& object);
	void SpawnHere(int player, const Json& record);
	bool MayBring(int player, const std::string& prefab, int owner) const;
	void DespawnHere(int player, const Json& record);
	static Json Describe(const NetworkObject& object);
	static Json StatesOf(const NetworkObject& object);

	// --- time
	void LookWhetherItBegins();
	void Tick();
	int TicksBetweenStates() const;
	void SendStates();
	void ReadStates(int player, const Json& record);
	void HearInput(int player, const Json& record);
	void Queue(int player, Input input);
	void CallHere(int player, const Json& record);

	// --- scenes
	bool IsBehind() const { return !toldScenes_ || loading_ > 0; }
	void TakeOver();
	bool MayLeadTo(const SessionScene& scene) const;
	void FollowScenes(int player, const Json& record);
	Task<> Follow(std::vector<SessionScene> scenes);
	void CatchUp();

	Asset<SessionRules> rules_;

	std::shared_ptr<SessionLine> line_;
	SessionLine::Entered entered_;
	std::set<int> players_;
	std::map<std::string, Ref<NetworkObject>> objects_;
	Hearing hearing_;
	std::vector<SessionScene> scenes_;               // where all have been led
	std::vector<std::pair<int, std::string>> held_;  // what was said while this peer isn't where the others are
	std::size_t heldWeight_ = 0;                     // bytes
	bool toldScenes_ = false;
	int loading_ = 0;  // scenes
	std::map<int, std::deque<Input>> inputs_;
	int provided_ = 0;  // inputs, by this peer
	std::unique_ptr<Referable> meeting_;
	bool hosted_ = false;
	int spawned_ = 0;
	int caller_ = 0;
	int ticks_ = 0;
	float untilTick_ = 0;
	float secondsFull_ = 0;
	float secondsUnchanged_ = 0;

	BOOST_DESCRIBE_CLASS(Session, (Component), (), (), (rules_))
};

}  // namespace engine
