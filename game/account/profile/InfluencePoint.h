#pragma once

#include <boost/describe.hpp>

#include <string>
#include <string_view>
#include <vector>

namespace game {

// The player's followers, in groups of three digits: ones, thousands, millions, billions and, as large as need be,
// trillions. The count never goes below zero.
class InfluencePoint {
public:
	void Init(int amount);

	void Increase(int amount);
	void Decrease(int amount);
	// In units of a group: 5 of group 1 are 5000.
	void Increase(int index, int amount);
	void Decrease(int index, int amount);
	// "25K"; a text with another unit changes nothing.
	void Increase(std::string_view amountString);
	void Decrease(std::string_view amountString);

	double GetValue() const;
	std::string ToString() const;  // its highest group alone: "12K"

	std::vector<int> points = std::vector<int>(5);  // lowest group first

private:
	int IncreaseStep(int index, int amount);
	int DecreaseStep(int index, int amount);
	bool Borrow(std::size_t index);

	BOOST_DESCRIBE_CLASS(InfluencePoint, (), (points), (), ())
};

}  // namespace game
