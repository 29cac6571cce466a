/*
 * Checks which objects a pool hands out again, how many it keeps and what becomes of destroyed
 * ones. Each test gets its own world and a pool built from two JSON entries put into Content: a
 * template, and a pool that keeps at most two objects made from it. Objects go back by being
 * marked and then switched off.
 */
#include <gtest/gtest.h>

#include "engine/scene/ClassInfo.h"
#include "engine/scene/World.h"
#include "game/core/kinds/Iinit.h"
#include "game/core/pools/GameObjectPool.h"
#include "game/core/pools/PooledGameObject.h"

namespace game {

class PreparedThing : public engine::Component, public Iinit {
public:
	void Init() override { ++prepared; }
	int prepared = 0;
	BOOST_DESCRIBE_CLASS(PreparedThing, (engine::Component), (), (), (prepared))
};
REGISTER_COMPONENT(PreparedThing);

}  // namespace game

namespace {

class Pool : public testing::Test {
protected:
	Pool() {
		using engine::Content;
		Content::Put("template", "thing",
					 engine::Json::parse(R"({"name": "thing", "PreparedThing": {}, "PooledGameObject": {}})"));
		Content::Put("pool", "things", engine::Json::parse(R"({"_pooledGameobject": "thing", "maxSize": 2})"));
		pool = &Content::Load<game::GameObjectPool>("things");
	}
	~Pool() override { engine::Content::Close(); }
	static void GiveBack(engine::Object& thing) {
		// Switching off alone just hides an object, so the mark has to be set first for it to
		// count as given back.
		thing.Get<game::PooledGameObject>()->Release = true;
		thing.SetActive(false);
	}

	engine::World world;
	const game::GameObjectPool* pool;
};

}  // namespace

TEST_F(Pool, UsesAgainWhatWasGivenBackAndNothingElse) {
	engine::Object& one = pool->Get();
	engine::Object& two = pool->Get();
	EXPECT_NE(&one, &two);
	two.SetActive(false);  // only hidden
	GiveBack(one);
	EXPECT_EQ(&pool->Get(), &one);
	EXPECT_TRUE(one.IsActive());
	// Handed out twice by now, yet prepared once.
	EXPECT_EQ(one.Get<game::PreparedThing>()->prepared, 1);
	EXPECT_NE(&pool->Get(), &two);
}

TEST_F(Pool, KeepsNoMoreThanItMayAndNothingThatWasDestroyed) {
	std::vector<engine::Ref<engine::Object>> things;
	for (int i = 0; i < 4; ++i) things.emplace_back(&pool->Get());
	for (int i = 0; i < 3; ++i) GiveBack(*things[static_cast<std::size_t>(i)]);
	// Four may be out at once, but of the three given back the pool keeps two and destroys the
	// third. A Ref to a destroyed object turns false.
	EXPECT_TRUE(things[0] && things[1]);
	EXPECT_FALSE(things[2]);
	// Marked for a pool that is full, and destroyed: it goes once.
	things[3]->Get<game::PooledGameObject>()->Release = true;
	things[3]->Destroy();
	things[1]->Destroy();
	world.Step(0.02);
	EXPECT_EQ(&pool->Get(), things[0].Get());
	EXPECT_TRUE(pool->Get().IsActive()) << "a new one";
	pool->Clear();
}
