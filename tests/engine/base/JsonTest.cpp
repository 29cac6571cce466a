/*
 * Tests how described types are written as JSON and read back, with enumerations, private members,
 * base classes and polymorphic records, and which message a fault gives. A last test covers the
 * forms of date and time that can be read. The types here are chosen so that a mixed-up value
 * shows.
 */
#include "engine/base/Json.h"

#include <gtest/gtest.h>

namespace {

using namespace engine;

// The values have gaps, so a value can't be mistaken for a place in the list.
enum class Tier { Common = 0, Rare = 2, Legendary = 5 };
BOOST_DESCRIBE_ENUM(Tier, Common, Rare, Legendary)

struct Base {
	// Not zero, so that a kept default differs from a zeroed member.
	int id = 7;
};
BOOST_DESCRIBE_STRUCT(Base, (), (id))

struct Chest : Base {
	Tier tier = Tier::Rare;
	std::map<Tier, int> shards;
	std::optional<std::string> owner;
	std::vector<Utc> opened;

private:
	// Is written too although it is private, and without its underscore.
	float weight_ = 0.1f;
	BOOST_DESCRIBE_CLASS(Chest, (Base), (tier, shards, owner, opened), (), (weight_))
};

struct Quest {
	virtual ~Quest() = default;
	std::string name;
	BOOST_DESCRIBE_CLASS(Quest, (), (name), (), ())
};
struct HitTask : Quest {
	int hits = 0;
	BOOST_DESCRIBE_CLASS(HitTask, (Quest), (hits), (), ())
};
struct RunTask : Quest {
	float metres = 0;
	BOOST_DESCRIBE_CLASS(RunTask, (Quest), (metres), (), ())
};

// Returns the message of the fault, or "no error", so that both can be compared as text.
std::string Fault(std::string_view text, JsonStyle style = {}) {
	try {
		ParseJson<Chest>(text, style);
	} catch (const JsonError& error) {
		return error.what();
	}
	return "no error";
}

}  // namespace

// Lists the kinds that "$type" may name when a Quest is read. Shell isn't among them, so reading
// it throws.
template <>
struct engine::JsonKinds<Quest> {
	using List = boost::mp11::mp_list<HitTask, RunTask>;
};

TEST(Json, WritesMembersInTheirOrderAndEnumerationsEitherWay) {
	Chest chest;
	chest.shards = {{Tier::Common, 1}, {Tier::Legendary, 3}};
	chest.opened = {*FromIso("2026-02-03T04:05:06.7Z")};
	// By default an enumeration is a number as a value but a name as a key. The members of the
	// base come first.
	EXPECT_EQ(ToJsonText(chest), R"({"id":7,"tier":2,"shards":{"Common":1,"Legendary":3},"owner":null,)"
								 R"("opened":["2026-02-03T04:05:06.700Z"],"weight":0.1})");
	EXPECT_EQ(ToJson(chest, {.enumNames = true})["tier"], "Rare");
}

TEST(Json, ReadsNamesWithoutRegardToCaseAndKeepsOrZeroesTheMissing) {
	// The key "2" is read by its number and means Rare. Without the strict style the unknown
	// "extra" is passed over.
	const auto read = ParseJson<Chest>(R"({"TIER":"legendary","Shards":{"2":4},"owner":"Mia","extra":[]})");
	EXPECT_EQ(read.tier, Tier::Legendary);
	EXPECT_EQ(read.shards.at(Tier::Rare), 4);
	EXPECT_EQ(read.owner, "Mia");
	EXPECT_EQ(read.id, 7);
	EXPECT_EQ(ParseJson<Chest>("{}", {.zeroMissing = true}).id, 0);
}

TEST(Json, NamesThePlaceOfAFault) {
	EXPECT_EQ(Fault(R"({"shards":{"Rare":"many"}})"), R"(shards.Rare: wants a number, not "many")");
	EXPECT_EQ(Fault(R"({"opened":["2026-13-01"]})"), R"(opened.0: wants a date and time, not "2026-13-01")");
	// The largest int is 2,147,483,647, so this must be refused rather than wrapped round.
	EXPECT_EQ(Fault(R"({"id":3000000000})"), "id: wants a whole number within its range, not 3000000000");
	EXPECT_EQ(Fault(R"({"wieght":1})", {.strict = true}), R"(unknown member "wieght")");
	EXPECT_NE(Fault("{"), "no error");
}

TEST(Json, KeepsTheKindOfAPolymorphicRecord) {
	std::vector<std::shared_ptr<Quest>> tasks;
	tasks.push_back(std::make_shared<RunTask>());
	tasks.back()->name = "Run";
	const std::string text = ToJsonText(tasks);
	EXPECT_EQ(text, R"([{"$type":"RunTask","name":"Run","metres":0.0}])");
	const auto read = ParseJson<std::vector<std::shared_ptr<Quest>>>(text);
	EXPECT_TRUE(dynamic_cast<RunTask*>(read.at(0).get()));
	EXPECT_THROW(ParseJson<std::vector<std::shared_ptr<Quest>>>(R"([{"$type":"Shell"}])"), JsonError);
}

TEST(DateTime, ReadsTheFormsThatServicesSend) {
	const Utc noon = *FromIso("2026-06-01T12:00:00Z");
	// 14:00 at two hours ahead is 12:00 in UTC, and a time without a zone counts as UTC.
	for (const char* same : {"2026-06-01T12:00:00.0000000Z", "2026-06-01T14:00:00+02:00", "2026-06-01 12:00"}) {
		EXPECT_EQ(FromIso(same), noon) << same;
	}
	for (const char* wrong : {"", "2026-6-1", "2026-02-30", "2026-06-01T12:00:00Zz", "2026-06-01T99:00"}) {
		EXPECT_FALSE(FromIso(wrong)) << wrong;
	}
}
