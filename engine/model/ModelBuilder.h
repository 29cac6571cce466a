#pragma once

#include <functional>

#include "engine/model/Mesh.h"
#include "engine/model/ModelPart.h"

namespace engine {

// Makes the triangles of a model from its description.
class ModelBuilder {
public:
	using FindModel = std::function<const Mesh&(const std::string& address)>;

	explicit ModelBuilder(FindModel findModel) : findModel_(std::move(findModel)) {}

	// Throws JsonError for a part that can't be built, naming it.
	Mesh Build(const std::vector<ModelPart>& parts);

private:
	// What a part hands on to those within it.
	struct Look {
		Colour colour;
		std::optional<Colour> foot;
		float glow = 0;
		bool tinted = false;
		int material = 0;
		std::optional<Bone> bone;
		int region = 0;
	};

	Mesh BuildAs(Mesh::Fineness fineness, const std::vector<ModelPart>& parts);
	void Add(const std::vector<ModelPart>& parts, const glm::mat4& place, const Look& look);
	void AddRepeated(const ModelPart& part, const glm::mat4& place, const Look& look);
	void AddOne(const ModelPart& part, const glm::mat4& place, const Look& look);
	Look LookOf(const ModelPart& part, Look look) const;
	void AddModel(const ModelPart& part, const glm::mat4& place, const Look& look);

	FindModel findModel_;
	Mesh model_;
	bool anyTinted_ = false;
	Mesh::Fineness fineness_ = Mesh::Fineness::Full;  // now
};

}  // namespace engine
