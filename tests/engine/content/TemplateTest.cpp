/*
 * Checks how templates and scenes written as JSON become objects in a world. The fixture puts a
 * door template into Content, and the tests spawn it, build a house from it, feed in faulty ones
 * or load it on a later frame. The Door component notes in a shared string when its Created hook
 * runs and whether its handle was there by then, so the order of filling in and activating can be
 * read off. The last test takes scenes through loading, holding back and unloading.
 */
#include "engine/content/Template.h"

#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/scene/Calls.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Scenes.h"

namespace {

using namespace engine;

class Door : public Component {
public:
	int width = 1;
	Ref<Door> partner;
	Ref<Object> handle;
	std::vector<Ref<Object>> hinges;
	Asset<Template> key;
	Calls opened;
	int opens = 0;
	void Open(int times) { opens += times; }
	static inline std::string story;

private:
	// The sign after the name tells whether handle was filled in by the time of the hook: "Door+ "
	// when it was, "House- " for a door that has none.
	void Created() override { story += Owner().Name() + (handle ? "+ " : "- "); }
	BOOST_DESCRIBE_CLASS(Door, (Component), (width, partner, handle, hinges, key, opened, Open), (), ())
};
REGISTER_COMPONENT(Door);

class TemplateTest : public testing::Test {
protected:
	TemplateTest() {
		Clock::Reset();
		Content::Close();
		Door::story.clear();
		// Paths start at the object that holds the component: "Plate/Handle" goes down by names,
		// "#Handle" finds the same object without the way to it, and "." means the object itself.
		Content::Put("template", "doors/Door", ParseJsonText(R"({
			"name": "Door", "tag": "Way", "position": [0, 0, 1],
			"Door": {"width": 2, "handle": "Plate/Handle", "hinges": ["Plate", "#Handle"], "partner": "."},
			"children": [{"name": "Plate", "children": [{"name": "Handle"}]}]
		})"));
	}
	~TemplateTest() override { Content::Close(); }
	// Each call puts its JSON under the same name, in place of the one before, and returns the
	// message of the ContentError, or "none" if the template loads.
	std::string FaultOf(const char* json) {
		Content::Put("template", "Faulty", ParseJsonText(json));
		try {
			Content::Load<Template>("Faulty");
		} catch (const ContentError& error) {
			return error.what();
		}
		return "none";
	}
	World world;
};

}  // namespace

TEST_F(TemplateTest, CopiesHaveTheirFieldsAndReferencesBeforeTheirFirstHook) {
	const Template& door = Content::Load<Template>("Door");
	Object& copy = door.Spawn({5, 0, 0}, {1, 0, 0, 0});
	EXPECT_EQ(Door::story, "Door+ ");
	Door& component = *copy.Get<Door>();
	EXPECT_EQ(component.width, 2);
	EXPECT_EQ(component.handle, copy.Find("Plate/Handle"));
	EXPECT_EQ(component.hinges.at(1), copy.Find("Plate/Handle"));
	EXPECT_EQ(component.partner, &component);
	EXPECT_TRUE(copy.HasTag("Way"));
	// The place given to Spawn replaces the template's own [0, 0, 1] and isn't added to it.
	EXPECT_EQ(copy.Position(), glm::vec3(5, 0, 0));
	EXPECT_EQ(world.ObjectCount(), 3);
}

TEST_F(TemplateTest, UsesOthersAndChangesWhatIsWithinThem) {
	Content::Put("template", "House", ParseJsonText(R"({
		"name": "House",
		"Door": {"partner": "Front", "key": "Door", "opened": [{"target": "Back", "component": "Door", "method": "Open", "value": 3}]},
		"children": [
			{"use": "doors/Door", "name": "Front", "Door": {"width": 5}, "set": {"Plate/Handle": {"tag": "Golden"}}},
			{"use": "Door", "name": "Back", "active": false}
		]})"));
	Object& house = Content::Load<Template>("House").Spawn();
	Object& front = *house.Find("Front");
	EXPECT_EQ(front.Get<Door>()->width, 5);
	EXPECT_EQ(front.Get<Door>()->handle, front.Find("Plate/Handle"));
	EXPECT_TRUE(front.Find("Plate/Handle")->HasTag("Golden"));
	EXPECT_FALSE(house.Find("Back/Plate/Handle")->HasTag("Golden"));
	EXPECT_EQ(house.Get<Door>()->partner, front.Get<Door>());
	EXPECT_EQ(house.Get<Door>()->key->Name(), "Door");
	EXPECT_EQ(Door::story, "House- Front+ ") << "the back door is not active yet";
	// Needs the namespace, since inside a test the bare name finds testing::Test::Run first. The
	// call reaches the back door although that one is inactive.
	engine::Run(house.Get<Door>()->opened);
	EXPECT_EQ(house.Find("Back")->Get<Door>()->opens, 3);
}

TEST_F(TemplateTest, FaultsNameFileAndPlace) {
	EXPECT_EQ(FaultOf(R"({"name": "A", "children": [{"name": "B", "Door": {"width": "wide"}}]})"),
			  "Faulty (template): A/B, Door: width: wants a number, not \"wide\"");
	EXPECT_EQ(FaultOf(R"({"name": "A", "Door": {"wdth": 1}})"), "Faulty (template): A, Door: unknown member \"wdth\"");
	EXPECT_EQ(FaultOf(R"({"name": "A", "Gate": {}})"), "Faulty (template): A, Gate: there is no such component");
	EXPECT_EQ(FaultOf(R"({"name": "A", "Door": {"handle": "Hand"}})"),
			  "Faulty (template): A, Door: handle: wants an object, but there is no \"Hand\"");
	EXPECT_EQ(FaultOf(R"({"name": "A", "Door": {"key": "Kee"}})"),
			  "Faulty (template): A, Door: key: there is no template \"Kee\"");
	EXPECT_EQ(FaultOf(R"({"name": "A", "colour": 1})"), "Faulty (template): A, colour: unknown member");
	EXPECT_EQ(FaultOf(R"({"use": "Faulty"})"), "Faulty (template): a template can't hold itself");
	// The last fault, a template that uses itself, still stands under "Faulty", and the fixture's
	// door adds none, so one complaint is left.
	EXPECT_EQ(Content::Check().size(), 1u);
}

TEST_F(TemplateTest, LoadsEndOnALaterFrameAndCanBeLetGo) {
	std::string heard;
	Object& listener = world.Create("Listener");
	auto door = LoadLater<Template>("Door");
	auto missing = LoadLater<Template>("Gate");
	auto released = LoadLater<Template>("Door");
	door.WhenDone(&listener, [&](const Template* t) { heard += t ? t->Name() : "nothing"; });
	missing.WhenDone(&listener, [&](const Template* t) { heard += t ? "?" : " nothing"; });
	released.WhenDone(&listener, [&](const Template*) { heard += "?"; });
	released.Release();
	// Even a template that is already in Content isn't delivered at once, and a missing one
	// arrives as null, not as an exception.
	EXPECT_FALSE(door.IsDone());
	world.Step(0.01);
	EXPECT_EQ(heard, "Door nothing");
}

TEST_F(TemplateTest, ScenesComeInInTheOrderInWhichTheyWereAskedFor) {
	for (const char* name : {"Title", "City", "Traffic"}) {
		Content::Put("scene", name, Json{{"roots", Json::array({Json{{"name", std::string(name) + "Root"}}})}});
	}
	Scenes& scenes = Scenes::Get();
	std::string heard;
	Object& lasting = world.Create("Manager");
	// A plain Load clears away the objects of the scenes before it; without this line the listener
	// would go with them.
	lasting.KeepAcrossScenes();
	scenes.Loaded.Add(&lasting, [&](const std::string& name, Scenes::Mode) { heard += name + " "; });
	scenes.Load("Title");
	world.Step(0.01);
	ASSERT_TRUE(world.FindObject("TitleRoot"));

	auto city = scenes.Load("City", Scenes::Mode::Added);
	// A held scene waits at 0.9 and keeps back the one asked for after it. Once it is allowed,
	// both come in within one step, City first.
	city->SetActivationAllowed(false);
	auto traffic = scenes.Load("Traffic", Scenes::Mode::Added);
	for (int i = 0; i < 5; ++i) world.Step(0.01);
	EXPECT_FLOAT_EQ(city->Progress(), 0.9f);
	EXPECT_FLOAT_EQ(traffic->Progress(), 0.9f) << "ready, but behind the one that is held";
	EXPECT_EQ(heard, "Title ");
	city->SetActivationAllowed(true);
	world.Step(0.01);
	EXPECT_EQ(heard, "Title City Traffic ");
	EXPECT_TRUE(world.FindObject("TitleRoot"));
	scenes.Unload("Title");
	world.Step(0.01);
	EXPECT_FALSE(world.FindObject("TitleRoot"));

	scenes.Load("Title");
	world.Step(0.01);
	EXPECT_FALSE(world.FindObject("CityRoot"));
	EXPECT_EQ(scenes.ActiveName(), "Title");
	EXPECT_TRUE(world.FindObject("Manager"));
	EXPECT_TRUE(scenes.Load("Nowhere")->Done().IsValid());
	world.Step(0.01);
}
