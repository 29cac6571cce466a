#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Json.h"
#include "rules/Catalogue.h"

#include <boost/describe.hpp>

#include <map>
#include <optional>
#include <string>
#include <vector>

// What the game and its backend say to each other, one JSON text a message.
//
// The game sends requests. Each has exactly one answer, in any order, unless the line drops first:
//   {"id": "k3x9-1", "call": "UpdateDisplayName", "session": "<ticket>", "record": {"displayName": "Nora"}}
//   {"id": "k3x9-1", "result": {"displayName": "NoraK7Q"}}
//   {"id": "k3x9-1", "error": {"status": 400, "code": 2001, "message": "This name is taken", "details": ""}}
// The backend also sends what nobody asked for, once a line has subscribed:
//   {"event": "message", "channel": "Influencer", "name": "<player id>", "data": "<JSON text>"}
//
// Every call is a record below: its name is the record's name and its answer the record's Answer. Member names are
// matched without regard to case, enumerations are read by name or number, a missing member keeps its default.
//
// Players who are in a room together also talk to each other, without requests and answers:
//   >r7 0 <any line>    to all others in the room "r7"; with a number, to that player alone
//   <r7 3 <any line>    what reaches them, from player 3; what is said within a moment comes as lines of one message
//
// An answer can get lost with the line. Whoever then sends the same request again *with the same id*, on any line and
// in any later session of the same account, gets the first answer again and nothing happens twice. So ids must not
// repeat: begin them with something random of the run. The backend doesn't know its answers for ever; a request that
// tells since when it may have been carried out is refused when nobody can say any more whether it was.
namespace rules::protocol {

struct Request {
	std::string id;
	std::string call;
	std::string session;  // the ticket of the login; empty before it
	engine::Json record;
	std::optional<engine::Utc> since{};  // an open line took it; none before that
};
BOOST_DESCRIBE_STRUCT(Request, (), (id, call, session, record, since))

enum class ErrorCode {
	AccountNotFound = 1001,
	AccountBanned = 1002,
	BadRequest = 2000,  // not what the call expects
	Refused = 2001,     // understood, but not granted; the message says why
	NotSignedIn = 2002,
	WrongPrice = 2003,
	NotEnoughCurrency = 2004,
	NotFound = 2005,
	NameNotAvailable = 2006,
	Fault = 2100,  // the backend's own
	Unavailable = 2101,
	NotStored = 2102  // the disk is full: nothing has happened, and the same request may succeed later
};
BOOST_DESCRIBE_ENUM(ErrorCode, AccountNotFound, AccountBanned, BadRequest, Refused, NotSignedIn, WrongPrice,
					NotEnoughCurrency, NotFound, NameNotAvailable, Fault, Unavailable, NotStored)

struct Error {
	int status = 400;  // as in HTTP: 400 refused, 401 not signed in, 404, 500, 503
	ErrorCode code = ErrorCode::Refused;
	std::string message;
	std::string details;
};
BOOST_DESCRIBE_STRUCT(Error, (), (status, code, message, details))

// Either a result or an error.
struct Answer {
	std::string id;
	std::optional<engine::Json> result;
	std::optional<Error> error;
};
BOOST_DESCRIBE_STRUCT(Answer, (), (id, result, error))

// Messages without an id: "message" from a channel, "joined" and "left" from a room. "elsewhere" says that the player
// has gone on in another game, which knows nothing of what is done in this one until it hears "outdated".
struct Push {
	std::string event;
	std::string channel;  // or the room
	std::string name;     // the event name on the channel, or the player's number in the room
	std::string data;     // JSON text of a PubSubMessage
};
BOOST_DESCRIBE_STRUCT(Push, (), (event, channel, name, data))

struct Done {};
BOOST_DESCRIBE_STRUCT(Done, (), ())

// Signing in

struct Entity {
	std::string Id;
	std::string Type;
};
BOOST_DESCRIBE_STRUCT(Entity, (), (Id, Type))

struct Location {
	std::string countryCode;  // two capitals; empty when unknown
};
BOOST_DESCRIBE_STRUCT(Location, (), (countryCode))

struct PlayerProfile {
	std::string playFabId;
	std::optional<std::string> displayName;  // none until the player chose one
	std::string avatarUrl;
	std::vector<Location> locations;
};
BOOST_DESCRIBE_STRUCT(PlayerProfile, (), (playFabId, displayName, avatarUrl, locations))

struct UserDataRecord {
	std::string value;  // JSON text
	engine::Utc lastUpdated;
};
BOOST_DESCRIBE_STRUCT(UserDataRecord, (), (value, lastUpdated))

struct RechargeTime {
	int SecondsToRecharge = 0;  // until the next point; 0 at or above the limit
	int rechargeMax = 0;
};
BOOST_DESCRIBE_STRUCT(RechargeTime, (), (SecondsToRecharge, rechargeMax))

// The combined payload: everything of the player in one piece.
struct PlayerInfoPayload {
	PlayerProfile profile;
	std::map<std::string, UserDataRecord> userData;
	std::map<std::string, UserDataRecord> readOnlyData;
	std::vector<ItemInstance> inventory;
	std::map<std::string, int> currencies;              // all seven, by code
	std::map<std::string, RechargeTime> rechargeTimes;  // "EN" alone
	std::map<std::string, int> statistics;
};
BOOST_DESCRIBE_STRUCT(PlayerInfoPayload, (),
					  (profile, userData, readOnlyData, inventory, currencies, rechargeTimes, statistics))

struct LoginResult {
	std::string playFabId;
	std::string sessionTicket;  // outlives the line, ends with a log-out or the account
	std::string entityToken;
	Entity entity;
	bool newlyCreated = false;
	engine::Utc time;  // the backend's, which no device's clock turns
	PlayerInfoPayload payload;
};
BOOST_DESCRIBE_STRUCT(LoginResult, (), (playFabId, sessionTicket, entityToken, entity, newlyCreated, time, payload))

// Both ways in may bring both secrets. The account that either has opened before is opened, the device's first, and
// from then on each of them opens it; unless it opens another one already.
// The account goes on in the game that its player began last. A game that signs in again by itself says when that was.

// For guests: the device's own secret.
struct LoginWithCustomId {
	using Answer = LoginResult;
	std::string customId;
	bool createAccount = true;
	std::string countryCode;     // where the device says it is, for the regional leaderboard
	std::string serverAuthCode;  // where there is one
	std::optional<engine::Utc> began{};
};
BOOST_DESCRIBE_STRUCT(LoginWithCustomId, (), (customId, createAccount, countryCode, serverAuthCode, began))

// The player's secret on this platform, from 64 letters of a hexadecimal number: nobody asks who brings it.
struct LoginWithPlatform {
	using Answer = LoginResult;
	std::string serverAuthCode;
	bool createAccount = true;
	std::string countryCode;
	std::string customId;  // where there is one
	std::optional<engine::Utc> began{};
};
BOOST_DESCRIBE_STRUCT(LoginWithPlatform, (), (serverAuthCode, createAccount, countryCode, customId, began))

// From now on the platform's secret, too, opens this account. With force it is taken from the one it opened before,
// but never as the last that opens it.
struct LinkPlatform {
	using Answer = Done;
	std::string serverAuthCode;
	bool forceLink = false;
};
BOOST_DESCRIBE_STRUCT(LinkPlatform, (), (serverAuthCode, forceLink))

// Ends the session.
struct LogOut {
	using Answer = Done;
};
BOOST_DESCRIBE_STRUCT(LogOut, (), ())

// The player

struct GetPlayerProfile {
	using Answer = PlayerProfile;
	std::string playFabId;  // empty: the caller
};
BOOST_DESCRIBE_STRUCT(GetPlayerProfile, (), (playFabId))

// Everything of the login's payload afresh.
struct GetPlayerInfo {
	using Answer = PlayerInfoPayload;
};
BOOST_DESCRIBE_STRUCT(GetPlayerInfo, (), ())

struct UserInventory {
	std::vector<ItemInstance> inventory;
	std::map<std::string, int> currencies;
	std::map<std::string, RechargeTime> rechargeTimes;
};
BOOST_DESCRIBE_STRUCT(UserInventory, (), (inventory, currencies, rechargeTimes))

// Items and balances.
struct GetUserInventory {
	using Answer = UserInventory;
};
BOOST_DESCRIBE_STRUCT(GetUserInventory, (), ())

// All entries or none. A null removes its entry. Each value must be JSON text.
struct UpdateUserData {
	using Answer = Done;
	std::map<std::string, std::optional<std::string>> data;
};
BOOST_DESCRIBE_STRUCT(UpdateUserData, (), (data))

// The stored name has three characters more than the one asked for, which tell players of one name apart.
struct UpdatedDisplayName {
	std::string displayName;
};
BOOST_DESCRIBE_STRUCT(UpdatedDisplayName, (), (displayName))

struct UpdateDisplayName {
	using Answer = UpdatedDisplayName;
	std::string displayName;
};
BOOST_DESCRIBE_STRUCT(UpdateDisplayName, (), (displayName))

struct UpdateAvatarUrl {
	using Answer = Done;
	std::string imageUrl;
};
BOOST_DESCRIBE_STRUCT(UpdateAvatarUrl, (), (imageUrl))

// The photo of the player's avatar, stored under the address that "GetProfileAvatarUploadUrl" names.
struct UploadPicture {
	using Answer = Done;
	std::string uploadUrl;
	std::string data;  // a JPEG file in base 64
};
BOOST_DESCRIBE_STRUCT(UploadPicture, (), (uploadUrl, data))

struct Picture {
	std::string data;
};
BOOST_DESCRIBE_STRUCT(Picture, (), (data))

// Anybody's, by the address in the profile. What stands behind a "?" tells versions apart and is not looked at.
struct GetPicture {
	using Answer = Picture;
	std::string url;
};
BOOST_DESCRIBE_STRUCT(GetPicture, (), (url))

struct RegisterForPush {
	using Answer = Done;
	std::string deviceToken;
	bool sendConfirmation = false;
	std::string confirmationMessage;
};
BOOST_DESCRIBE_STRUCT(RegisterForPush, (), (deviceToken, sendConfirmation, confirmationMessage))

struct PlayerIdResult {
	std::string playFabId;  // empty when nobody has this code
};
BOOST_DESCRIBE_STRUCT(PlayerIdResult, (), (playFabId))

struct FindPlayerByShortCode {
	using Answer = PlayerIdResult;
	std::string shortCode;
};
BOOST_DESCRIBE_STRUCT(FindPlayerByShortCode, (), (shortCode))

// The title and its shop

struct TitleData {
	std::map<std::string, std::string> data;  // values are JSON texts
};
BOOST_DESCRIBE_STRUCT(TitleData, (), (data))

struct GetTitleData {
	using Answer = TitleData;
};
BOOST_DESCRIBE_STRUCT(GetTitleData, (), ())

struct Catalog {
	std::vector<CatalogItem> items;
};
BOOST_DESCRIBE_STRUCT(Catalog, (), (items))

struct GetCatalogItems {
	using Answer = Catalog;
	std::string catalogVersion;
};
BOOST_DESCRIBE_STRUCT(GetCatalogItems, (), (catalogVersion))

struct Store {
	std::string storeId;
	std::vector<StoreItem> items;
};
BOOST_DESCRIBE_STRUCT(Store, (), (storeId, items))

struct GetStoreItems {
	using Answer = Store;
	std::string storeId;
	std::string catalogVersion;
};
BOOST_DESCRIBE_STRUCT(GetStoreItems, (), (storeId, catalogVersion))

struct PurchaseItemResult {
	std::vector<ItemInstance> Items;
};
BOOST_DESCRIBE_STRUCT(PurchaseItemResult, (), (Items))

// Refused unless the price is the catalogue's, or the store's when one is given.
struct PurchaseItem {
	using Answer = PurchaseItemResult;
	std::string CatalogVersion;
	std::string ItemId;
	std::string VirtualCurrency;
	int Price = 0;
	std::optional<std::string> StoreId;
};
BOOST_DESCRIBE_STRUCT(PurchaseItem, (), (CatalogVersion, ItemId, VirtualCurrency, Price, StoreId))

// Leaderboards

struct LeaderboardEntry {
	std::string playFabId;
	std::string displayName;
	std::string avatarUrl;
	int position = 0;  // 0 is the first
	int value = 0;
};
BOOST_DESCRIBE_STRUCT(LeaderboardEntry, (), (playFabId, displayName, avatarUrl, position, value))

struct Leaderboard {
	std::vector<LeaderboardEntry> entries;
	int version = 0;  // counts the seasons
	std::optional<engine::Utc> nextReset;
};
BOOST_DESCRIBE_STRUCT(Leaderboard, (), (entries, version, nextReset))

struct GetLeaderboard {
	using Answer = Leaderboard;
	std::string statisticName;
	int maxResultsCount = 10;
	std::optional<int> version;  // an earlier season
};
BOOST_DESCRIBE_STRUCT(GetLeaderboard, (), (statisticName, maxResultsCount, version))

struct GetLeaderboardAroundPlayer {
	using Answer = Leaderboard;
	std::string playFabId;
	std::string statisticName;
	int maxResultsCount = 1;
};
BOOST_DESCRIBE_STRUCT(GetLeaderboardAroundPlayer, (), (playFabId, statisticName, maxResultsCount))

// Cloud functions

struct ExecuteFunctionResult {
	std::string functionName;
	std::optional<engine::Json> functionResult;  // its record, see Results.h; none when the function gave none
};
BOOST_DESCRIBE_STRUCT(ExecuteFunctionResult, (), (functionName, functionResult))

struct ExecuteFunction {
	using Answer = ExecuteFunctionResult;
	std::string functionName;
	engine::Json functionParameter;  // its record, see Requests.h, enumerations by name
};
BOOST_DESCRIBE_STRUCT(ExecuteFunction, (), (functionName, functionParameter))

// Realtime messages. They come on the line that asked for them, until it closes.

struct Subscribe {
	using Answer = Done;
	std::string channel;
	std::vector<std::string> names;  // "Influencer" for what goes to everybody, the caller's id for what goes to it
};
BOOST_DESCRIBE_STRUCT(Subscribe, (), (channel, names))

struct Unsubscribe {
	using Answer = Done;
	std::string channel;
};
BOOST_DESCRIBE_STRUCT(Unsubscribe, (), (channel))

struct EnterPresence {
	using Answer = Done;
	std::string channel;
};
BOOST_DESCRIBE_STRUCT(EnterPresence, (), (channel))

struct LeavePresence {
	using Answer = Done;
	std::string channel;
};
BOOST_DESCRIBE_STRUCT(LeavePresence, (), (channel))

struct PresenceMembers {
	std::vector<std::string> clientIds;  // the players' ids
};
BOOST_DESCRIBE_STRUCT(PresenceMembers, (), (clientIds))

struct GetPresence {
	using Answer = PresenceMembers;
	std::string channel;
};
BOOST_DESCRIBE_STRUCT(GetPresence, (), (channel))

// Rooms, for those who play together. Nothing that happens there is kept. A room ends with its last player, and a
// player's place with the line that took it.

struct EnteredRoom {
	std::string room;
	std::string name;
	int player = 0;            // the caller's number there; the first is 1, and none is given twice
	std::vector<int> players;  // the others who are there
	int playerLimit = 0;
	engine::Json properties;
};
BOOST_DESCRIBE_STRUCT(EnteredRoom, (), (room, name, player, players, playerLimit, properties))

// Into an open room of the same kind and properties, and of the name if one is given, or into a new one.
struct EnterRoom {
	using Answer = EnteredRoom;
	std::string kind;
	std::string name;
	engine::Json properties;
	int playerLimit = 2;
	bool mayJoin = true;
	bool mayCreate = true;
};
BOOST_DESCRIBE_STRUCT(EnterRoom, (), (kind, name, properties, playerLimit, mayJoin, mayCreate))

struct LeaveRoom {
	using Answer = Done;
	std::string room;
};
BOOST_DESCRIBE_STRUCT(LeaveRoom, (), (room))

// To newcomers, for good.
struct CloseRoom {
	using Answer = Done;
	std::string room;
};
BOOST_DESCRIBE_STRUCT(CloseRoom, (), (room))

// The properties of rooms where others wait for more.
struct WaitingRooms {
	std::vector<engine::Json> properties;
};
BOOST_DESCRIBE_STRUCT(WaitingRooms, (), (properties))

// Of that kind, without the caller's own.
struct GetWaitingRooms {
	using Answer = WaitingRooms;
	std::string kind;
};
BOOST_DESCRIBE_STRUCT(GetWaitingRooms, (), (kind))

}  // namespace rules::protocol
