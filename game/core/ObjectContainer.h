#pragma once

#include <boost/describe.hpp>

#include <vector>

namespace game {

// What authored lists of one kind of thing have in common.
template <class T>
struct ObjectContainer {
	std::vector<T> Items;

	BOOST_DESCRIBE_CLASS(ObjectContainer, (), (Items), (), ())
};

}  // namespace game
