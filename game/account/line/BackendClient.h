#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/net/Link.h"
#include "engine/scene/World.h"
#include "rules/Protocol.h"

namespace game {

// The game's line to its backend: sends calls, hands out their answers and passes on what the backend says unasked.
// A line that drops is replaced, and what was under way is asked again under the same id, so nothing happens twice. So
// is what the backend refuses because it no longer knows the session.
// A question that gets no answer is given up after a while. A deed, which changes the account, never is: whoever did it
// hears how it ended, however long the line is down or the backend can't store it.
//   BackendClient::Connect([&server] { return std::make_unique<server::LocalLink>(server); });
// Ask through PlayFabBridge, which knows the records of the calls.
class BackendClient : public engine::System {
public:
	using Dial = std::function<std::unique_ptr<engine::Link>()>;

	// Once a world exists. `dial` makes a new line whenever one is needed; the name tells players whom it leads to.
	// The game's own backend has none.
	static void Connect(Dial dial, std::string name = {});
	const std::string& Name() const { return name_; }
	static BackendClient& Get() { return engine::World::Current().Use<BackendClient>(); }

	// One of the two is called on a later frame, never from in here.
	using OnResult = std::function<void(const engine::Json& result)>;
	using OnError = std::function<void(const rules::protocol::Error& error)>;
	void Send(std::string call, engine::Json record, std::string session, OnResult onResult, OnError onError);

	// So long a player waits without asking why.
	static constexpr double PlayersPatience = 5;  // seconds
	// Why a deed has been without its answer for longer than that.
	enum class Delay { None, Line, Storage };
	Delay WhyUnsettled() const;
	// Deeds without an answer, for another run of the game to ask for with the player's new session.
	using Deed = rules::protocol::Request;
	std::vector<Deed> Unsettled() const;
	void AskAgain(Deed deed, std::string session, std::function<void()> onSettled);
	// Another player is about to sign in: nothing of the last one's may reach the account.
	void ForgetDeeds();
	// Whoever waited for their answers has gone. They are done all the same.
	void DisownDeeds();

	// Signs the player in again and tells the new session.
	using OnSession = std::function<void(const std::string& session)>;
	std::function<void(OnSession, OnError)> SignInAgain;
	// The backend has no such player any more. What was under way ends without a word.
	engine::Event<> Forgotten;

	// To those who are in a room with the player: see rules/Protocol.h. Lost without a word while the line is down.
	void Relay(const std::string& text);
	engine::Event<const std::string&> Relayed;  // from them

	bool IsOpen() const { return link_ && link_->IsOpen(); }
	bool HasNoRoom() const { return complaint_ == engine::Link::NoRoom; }  // and answers nobody new
	engine::Event<> Opened;  // there is a new line: what was subscribed on the last one must be asked for again
	engine::Event<> Lost;
	engine::Event<const rules::protocol::Push&> Pushed;

private:
	struct Pending {
		rules::protocol::Request request;
		double asked;  // real seconds
		OnResult onResult;
		OnError onError;
		bool hasSession;
		bool isDeed;
		int faults = 0;
	};
	using Calls = std::map<unsigned, Pending>;  // by number: in the order of asking

	void BeginFrame() override;
	void Open();
	static std::vector<Calls::value_type*> DeedsFirst(Calls& calls);
	void NoticeOpening();
	void Ask(unsigned number, Pending pending);
	void NoteTaken(Pending& pending);
	void Receive(const std::string& text);
	void HearRoom(std::string_view text);
	void Refuse(unsigned number, Pending pending, const rules::protocol::Error& error);
	void AskLater(unsigned number, Pending pending);
	void AskThoseWhoWait();
	void GiveUpOld();
	void WaitForSession(unsigned number, Pending pending);
	void GoOn(const std::string& session);
	void StayOut(const rules::protocol::Error& error);

	Dial dial_;
	std::string name_;
	std::unique_ptr<engine::Link> link_;
	bool isOpen_ = false;  // and all have heard of it
	bool dropped_ = false;
	double nextDial_ = 0;
	double lastOpen_ = 0;
	std::string complaint_;  // why the line closed last; the log hears of it once
	std::string run_;        // what this run's ids begin with
	unsigned count_ = 0;
	Calls pending_;
	Calls refused_;  // until the player is signed in again
	Calls later_;    // deeds that could not be stored
	double nextTry_ = 0;
	bool isStorageFull_ = false;
};

}  // namespace game
