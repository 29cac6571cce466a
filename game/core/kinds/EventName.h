/*
 * Gives each event a constant and, through Boost.Describe, its name as text, so that code can go
 * from one to the other. The enum sets the values, which run from 0 to 84 without gaps, and the
 * list of entries below it repeats the names for the description. The two must change together: an
 * entry without its enumerator doesn't compile, while an enumerator without its entry compiles but
 * is passed over by whatever walks the description.
 */
#pragma once

#include <boost/describe.hpp>

namespace game {

// Events under these very names. The first block, up to `open`, is common to games of the house.
enum class EventName {
	// Value 0, so EventName{} means this event and not the absence of one. A caller that may have
	// no event needs another way to say so, such as std::optional.
	registration_start,
	registration_complete,
	registration_interrupt,
	registration_new_user,
	login,
	logout,
	first_game_start,
	second_game_start,
	third_game_start,
	opened_pack,
	unlocked_item,
	sent_gift,
	sent_emoji,
	claimed_daily_login,
	joined_voice_room,
	created_voice_room,
	// Not the same as Gem_Balance further down: C++ and the described names both tell capitals
	// from small letters, so this is 16 and the other is 65. A comparison that ignores case would
	// mix them up.
	gem_balance,
	public_chat_open,
	vip_chat_open,
	private_chat_send,
	friend_request_send,
	friend_request_accept,
	store_open,
	rewarded_ad_start,
	rewarded_ad_complete,
	// The verb comes last here, but first in claimed_daily_login, so take the exact name from this
	// list rather than build it from parts.
	daily_gift_claim,
	rewarded_gift_claim,
	tutorial_button_mainmenu,
	tutorial_popup_shown,
	tutorial_popup_skipped,
	tutorial_start,
	tutorial_step,
	tutorial_complete,
	// This and tutorial_match_complete, 33 and 34, are a pair of their own beside tutorial_start
	// and tutorial_complete, 30 and 32. A test for the prefix tutorial_ takes in both pairs.
	tutorial_match_start,
	tutorial_match_complete,
	game_start,
	game_turn,
	game_complete,
	game_abandoned,
	game_disconnect,
	game_reconnect,
	game_quit,
	claimed_coupon,
	apptracking_show,
	apptracking_allow,
	apptracking_deny,
	apptracking_skip,
	opened_faq,
	events_store_purchase,
	events_minigame_start,
	events_minigame_finished,
	events_popup_view,
	events_panel_view,
	events_event_viewed,
	seasons_season_viewed,
	seasons_popup_view,
	// Value 56, and the first name with a capital. An event put in above this line moves this and
	// each later value up by one, so a 56 kept outside the program would then mean what is now
	// seasons_popup_view. Adding at the end moves none.
	Leveled_Up,
	Purchased_Lootbox,
	// The letters are what the description gives out as text, so another spelling here changes
	// that text too, and the entry in the list below has to change with it.
	Upgaded_House_Level,
	Checked_In,
	Upgraded_Studio_Manager,
	Upgraded_Studio_Editor,
	Upgraded_Studio_Level,
	Upgraded_House_Equipment,
	Equipped_Cosmatic,
	Gem_Balance,
	Gold_Balance,
	Fans_Balance,
	Skip_Its_Balance,
	Purchased_Item,
	Viewed_User_Profile,
	Viewed_Mission,
	Unlocked_Cosmatic,
	Started_Mission,
	Purchased_Offer,
	Purchased_Car,
	Failed_Mission,
	Abandoned_Mission,
	Completed_Mission,
	// Not in the past tense like Failed_Mission and Completed_Mission, so a name formed after
	// their pattern doesn't find it.
	Retry_Mission,
	Opened_Mission_panel,
	// Value 81, and a separate event from registration_start, which is 0.
	Registration_Started,
	// Has no underscore, so a search for Viewed_ finds Viewed_Mission but not this.
	ViewedMarketplace,
	Uploaded_Video,
	// The small m counts wherever names are compared exactly, as does the small p of
	// Opened_Mission_panel.
	Completed_Second_mission
};
// So many that the one-line form has no room for them.
BOOST_DESCRIBE_ENUM_BEGIN(EventName)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, registration_start)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, registration_complete)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, registration_interrupt)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, registration_new_user)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, login)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, logout)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, first_game_start)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, second_game_start)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, third_game_start)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, opened_pack)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, unlocked_item)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, sent_gift)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, sent_emoji)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, claimed_daily_login)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, joined_voice_room)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, created_voice_room)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, gem_balance)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, public_chat_open)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, vip_chat_open)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, private_chat_send)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, friend_request_send)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, friend_request_accept)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, store_open)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, rewarded_ad_start)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, rewarded_ad_complete)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, daily_gift_claim)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, rewarded_gift_claim)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, tutorial_button_mainmenu)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, tutorial_popup_shown)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, tutorial_popup_skipped)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, tutorial_start)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, tutorial_step)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, tutorial_complete)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, tutorial_match_start)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, tutorial_match_complete)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, game_start)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, game_turn)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, game_complete)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, game_abandoned)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, game_disconnect)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, game_reconnect)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, game_quit)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, claimed_coupon)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, apptracking_show)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, apptracking_allow)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, apptracking_deny)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, apptracking_skip)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, opened_faq)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, events_store_purchase)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, events_minigame_start)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, events_minigame_finished)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, events_popup_view)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, events_panel_view)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, events_event_viewed)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, seasons_season_viewed)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, seasons_popup_view)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Leveled_Up)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Purchased_Lootbox)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Upgaded_House_Level)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Checked_In)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Upgraded_Studio_Manager)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Upgraded_Studio_Editor)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Upgraded_Studio_Level)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Upgraded_House_Equipment)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Equipped_Cosmatic)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Gem_Balance)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Gold_Balance)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Fans_Balance)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Skip_Its_Balance)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Purchased_Item)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Viewed_User_Profile)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Viewed_Mission)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Unlocked_Cosmatic)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Started_Mission)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Purchased_Offer)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Purchased_Car)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Failed_Mission)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Abandoned_Mission)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Completed_Mission)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Retry_Mission)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Opened_Mission_panel)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Registration_Started)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, ViewedMarketplace)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Uploaded_Video)
BOOST_DESCRIBE_ENUM_ENTRY(EventName, Completed_Second_mission)
BOOST_DESCRIBE_ENUM_END(EventName)

}  // namespace game
