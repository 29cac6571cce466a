/*
 * Holds plain records, one for each kind of studio answer: a response code, a message, the request
 * fields and one value of its own. They have no logic; whoever answers fills them in, and the
 * Boost descriptions let generic code reach the members by name.
 */
#pragma once

#include <boost/describe.hpp>

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "rules/Career.h"
#include "rules/Results.h"

// What the studio answers.
namespace rules {

struct StudioUpgradeResult {
	int responseCode = 0;
	std::string message;
	RequestsBase request;
	int studioLevel = 0;  // after the upgrade
};
// Code that goes by the description sees just what this list names, so a new member must be added
// here as well as in the struct.
BOOST_DESCRIBE_STRUCT(StudioUpgradeResult, (), (responseCode, message, request, studioLevel))

struct EditorHireResult {
	int responseCode = 0;
	std::string message;  // a refusal's is "CapReached" or "NoMoney"
	RequestsBase request;
	int EditorNumber = 0;
};
BOOST_DESCRIBE_STRUCT(EditorHireResult, (), (responseCode, message, request, EditorNumber))

struct TeamUpgradeResult {
	int responseCode = 0;
	std::string message;
	RequestsBase request;
	int teamLevel = 0;  // after the upgrade
};
BOOST_DESCRIBE_STRUCT(TeamUpgradeResult, (), (responseCode, message, request, teamLevel))

struct IdleGenResult {
	int responseCode = 0;
	std::string message;
	RequestsBase request;
	int amount = 0;  // money
};
BOOST_DESCRIBE_STRUCT(IdleGenResult, (), (responseCode, message, request, amount))

struct ResultBaseStudioGSettings {
	int responseCode = 0;
	std::string message;
	RequestsBase request;
	StudioGSettings studioSettings;
};
BOOST_DESCRIBE_STRUCT(ResultBaseStudioGSettings, (), (responseCode, message, request, studioSettings))

}  // namespace rules
