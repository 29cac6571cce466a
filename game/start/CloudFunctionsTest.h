#pragma once

#include <string>

#include "engine/base/Task.h"
#include "engine/scene/Component.h"

namespace game {

// A scene of its own for developers: signs in without the title screen, and out again for good.
class CloudFunctionsTest : public engine::Component {
public:
	engine::Task<> Authenticate();
	engine::Task<> DeleteAccount();
	void LoadFirstScene();

private:
	void Created() override;
	void Try() { Authenticate(); }
	void Delete() { DeleteAccount(); }
	void ListFiles();
	void FetchEnvironment();
	engine::Task<> Buy();

	BOOST_DESCRIBE_CLASS(CloudFunctionsTest, (engine::Component), (LoadFirstScene), (),
						 (Try, Delete, ListFiles, FetchEnvironment, Buy))
};

}  // namespace game
