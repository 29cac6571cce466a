/*
 * Drives a state graph by events and elapsed time, half a second a frame, while the hooks of its
 * states write into one string that shows their order.
 */
#include "engine/behaviour/StateGraph.h"

#include <gtest/gtest.h>

#include "engine/base/Clock.h"

TEST(StateGraph, MovesByEventsConditionsAndTime) {
	using engine::Clock;
	Clock::Reset();
	std::string told;
	bool wantsUp = false;
	engine::StateGraph graph;
	graph.Add("Normal",
			  {.enter = [&] { told += "N("; }, .update = [&] { told += "."; }, .exit = [&] { told += ") "; }});
	graph.Add("Slipping", {.enter = [&] { told += "S("; }, .update = {}, .exit = [&] { told += ") "; }});
	graph.Add("Down", {.enter = [&] { told += "D("; },
					   .update =
						   [&] {
							   // Sends before it writes, so "!) N(" proves that a move asked for
							   // inside update waits until that update has returned, whereas a
							   // Send between frames moves at once.
							   if (wantsUp) graph.Send("Recover"), told += "!";
						   },
					   .exit = [&] { told += ") "; }});
	graph.On("Slip", "Slipping", "Normal");
	graph.On("Knocked", "Down");
	graph.After(1, "Slipping", "Down");
	graph.On("Recover", "Normal", "Down");
	const auto frame = [&] { Clock::Advance(0.5), graph.Update(); };

	frame();
	graph.Send("Recover");  // leads nowhere from here
	graph.Send("Slip");
	EXPECT_EQ(std::exchange(told, ""), "N(.) S(");
	frame(), frame();
	EXPECT_EQ(std::exchange(told, ""), ") D(");
	graph.Send("Knocked");  // is down already
	wantsUp = true;
	frame();
	EXPECT_EQ(std::exchange(told, ""), "!) N(") << "a state finishes its own work before the next begins";
	EXPECT_EQ(graph.Current(), "Normal");
}
