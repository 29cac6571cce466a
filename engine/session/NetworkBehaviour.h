#pragma once

#include "engine/scene/Component.h"

namespace engine {

class NetworkObject;
class Session;

// A component that is the same for all players of a session. Its networked members, named once in the class, are
// written by the peer that has authority over the object and follow everywhere else:
//   NETWORKED(CanMove, _currentStamina)
// Its remote calls are described methods whose names begin with "Rpc" or "RPC":
//   CallOn(Peers::All, "RPC_StartGame");
class NetworkBehaviour : public Component {
public:
	enum class Peers { All, Authority, Owner };  // the caller included, if it is one of them
	void CallOn(Peers peers, std::string_view method, const Json& value = nullptr);

	NetworkObject& Network() const;
	engine::Session& Session() const;
	bool HasStateAuthority() const;  // this peer decides what happens to the object
	bool HasInputAuthority() const;  // it belongs to the player of this peer

	virtual Json WriteState() const { return nullptr; }
	virtual void ReadState(const Json& state) { (void)state; }

protected:
	// --- on every peer
	virtual void Spawned() {}
	virtual void Despawned() {}
	virtual void StateChanged() {}  // by the authority elsewhere
	// --- thirty times a second, where the authority is
	virtual void Tick(float seconds) { (void)seconds; }

	// Whether a remote call of that player is carried out here: of the one who decides about the object, if nothing
	// else is said.
	virtual bool Accepts(std::string_view method, int player) const;

private:
	friend class engine::Session;
	friend NetworkObject;
	BOOST_DESCRIBE_CLASS(NetworkBehaviour, (Component), (), (), ())
};

namespace session_detail {

template <class... M>
Json Write(const M&... members) {
	return Json::array({ToJson(members)...});
}
template <class... M>
void Read(const Json& state, M&... members) {
	std::size_t next = 0;
	(ReadJson(state.at(next++), members), ...);
}

}  // namespace session_detail

}  // namespace engine

// In the class, once.
#define NETWORKED(...)                                       \
	::engine::Json WriteState() const override {             \
		return ::engine::session_detail::Write(__VA_ARGS__); \
	}                                                        \
	void ReadState(const ::engine::Json& state) override {   \
		::engine::session_detail::Read(state, __VA_ARGS__);  \
	}
