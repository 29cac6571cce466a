/*
 * Converts between moments in UTC and ISO 8601 text. FromIso takes the text apart with a Reader,
 * whose failure sticks, so a whole run of steps can be checked once with Good().
 */
#include "engine/base/DateTime.h"

#include <fmt/core.h>

#include <cctype>

namespace engine {
namespace {

using namespace std::chrono;

// Reads the text from left to right; once something is missing everything after it fails too.
class Reader {
public:
	explicit Reader(std::string_view text) : rest_(text) {}

	int Number(std::size_t digits) {
		if (rest_.size() < digits) return Fail();
		int value = 0;
		for (char c : rest_.substr(0, digits)) {
			if (!std::isdigit(static_cast<unsigned char>(c))) return Fail();
			value = value * 10 + (c - '0');
		}
		rest_.remove_prefix(digits);
		return value;
	}
	// For optional parts: a miss leaves the text and the state as they were, unlike Need.
	bool Take(char c) {
		if (rest_.empty() || rest_.front() != c) return false;
		rest_.remove_prefix(1);
		return true;
	}
	void Need(char c) {
		if (!Take(c)) Fail();
	}
	// The first digit is worth 100000 microseconds: "25" gives 200000 + 50000 = 250000. From the
	// seventh digit on the unit is 0, so further digits are consumed but add nothing.
	microseconds Fraction() {
		int64_t value = 0;
		int64_t unit = 100'000;
		for (; !rest_.empty() && std::isdigit(static_cast<unsigned char>(rest_.front())); rest_.remove_prefix(1)) {
			value += unit * (rest_.front() - '0');
			unit /= 10;
		}
		return microseconds(value);
	}
	bool Good() const { return good_; }
	bool AtEnd() const { return rest_.empty(); }

private:
	int Fail() {
		good_ = false;
		// With nothing left, later calls of Number fail as well. AtEnd() is then true, so it means
		// little without Good().
		rest_ = {};
		return 0;
	}
	std::string_view rest_;
	bool good_ = true;
};

}  // namespace

std::string ToIso(Utc time) {
	// Floor rounds down before 1970 too, so the time within the day is never negative.
	const auto day = floor<days>(time);
	const year_month_day date(day);
	const hh_mm_ss clock(floor<milliseconds>(time - day));
	return fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}.{:03}Z", static_cast<int>(date.year()),
					   static_cast<unsigned>(date.month()), static_cast<unsigned>(date.day()), clock.hours().count(),
					   clock.minutes().count(), clock.seconds().count(), clock.subseconds().count());
}

std::optional<Utc> FromIso(std::string_view text) {
	Reader read(text);
	const year y(read.Number(4));
	read.Need('-');
	const month m(static_cast<unsigned>(read.Number(2)));
	read.Need('-');
	const day d(static_cast<unsigned>(read.Number(2)));
	const year_month_day date(y, m, d);
	// Must come before sys_days, which needs a real date; February 30 ends here.
	if (!read.Good() || !date.ok()) return {};
	Utc time = sys_days(date);
	if (read.AtEnd()) return time;

	if (!read.Take('T')) read.Need(' ');
	const int hour = read.Number(2);
	read.Need(':');
	const int minute = read.Number(2);
	int second = 0;
	if (read.Take(':')) second = read.Number(2);
	// 24:00 and second 60 pass and roll over into the next day or minute through the addition
	// below.
	if (hour > 24 || minute > 59 || second > 60) return {};
	time += hours(hour) + minutes(minute) + seconds(second);
	if (read.Take('.')) time += read.Fraction();

	const bool east = read.Take('+');
	if (east || read.Take('-')) {
		const int offsetHours = read.Number(2);
		read.Take(':');
		const auto offset = hours(offsetHours) + minutes(read.Number(2));
		// A clock to the east is ahead of UTC, so its offset is taken off: 17:05+02:00 is 15:05
		// UTC.
		time += east ? -offset : offset;
	} else {
		read.Take('Z');
	}
	if (!read.Good() || !read.AtEnd()) return {};
	return time;
}

}  // namespace engine
