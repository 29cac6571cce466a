/*
 * Tests the order in which an event calls its handlers and what happens when these remove
 * themselves, clear the event or destroy another listener during a raise. Each handler appends its
 * name to one string, and Heard raises the event and returns that string emptied for the next
 * time.
 */
#include "engine/base/Event.h"

#include <gtest/gtest.h>

namespace {

using namespace engine;

class Listener : public Referable {
public:
	Listener(std::string name, std::string& heard) : name_(std::move(name)), heard_(heard) {}
	void Hear(int) { heard_ += name_; }
	void HearOnce(int) {
		heard_ += name_;
		event->Remove(this, &Listener::HearOnce);
	}
	void HearAndClear(int) {
		heard_ += name_;
		event->Clear();
	}
	Event<int>* event = nullptr;

private:
	std::string name_;
	std::string& heard_;
};

class EventTest : public testing::Test {
protected:
	std::string Heard() {
		event(1);
		return std::exchange(heard, "");
	}
	std::string heard;
	Event<int> event;
	Listener a{"a", heard};
	Listener b{"b", heard};
};

}  // namespace

TEST_F(EventTest, CallsInOrderAsOftenAsAddedAndRemovesOneAtATime) {
	event.Add(&a, &Listener::Hear);
	event.Add(&b, &Listener::Hear);
	event.Add(&a, &Listener::Hear);
	EXPECT_EQ(Heard(), "aba");
	// Takes away the one added last: the first would have left "ba".
	event.Remove(&a, &Listener::Hear);
	EXPECT_EQ(Heard(), "ab");
	event.RemoveAll(&a);
	event.Add(&a, [this] { heard += "!"; });
	EXPECT_EQ(Heard(), "b!");
}

TEST_F(EventTest, ARaiseKeepsItsListWhateverHandlersDo) {
	a.event = b.event = &event;
	event.Add(&a, &Listener::HearOnce);
	event.Add(&b, &Listener::HearAndClear);
	event.Add(&a, &Listener::Hear);
	// The third handler is called although the second has cleared the event. Only the next raise
	// finds it empty.
	EXPECT_EQ(Heard(), "aba");
	EXPECT_EQ(Heard(), "");
}

TEST_F(EventTest, HandlersGoWithTheirOwnerEvenInTheMiddleOfARaise) {
	auto c = std::make_unique<Listener>("c", heard);
	event.Add(&a, [&](int) { c.reset(); });
	event.Add(c.get(), &Listener::Hear);
	event.Add(&b, &Listener::Hear);
	// Unlike a removed handler, one whose owner has died is skipped even in the raise under way.
	EXPECT_EQ(Heard(), "b");
	EXPECT_EQ(event.Count(), 2);
}
