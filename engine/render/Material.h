#pragma once

#include <memory>
#include <string>

#include "engine/render/NamedValues.h"
#include "engine/render/Texture.h"

namespace engine {

enum class Surface {
	Lit,
	Plain,        // its colour as it is, without light or shadow
	Clear,        // lit and see-through: glass, water
	Shine,        // adds light to what is behind it
	OutlineMask,  // appended after others: keeps the outline off the thing itself
	OutlineFill,  // appended after the mask: the outline
	Silhouette    // appended to the materials of small things: where a house or a tree hides them
};
BOOST_DESCRIBE_ENUM(Surface, Lit, Plain, Clear, Shine, OutlineMask, OutlineFill, Silhouette)

// What something is made of. Renderers share materials; one that needs its own takes a copy
// (MeshRenderer::OwnMaterial).
class Material {
public:
	Material() = default;
	explicit Material(std::string name, Surface surface = Surface::Lit) : name(std::move(name)), surface(surface) {}

	std::string name;
	Surface surface = Surface::Lit;
	NamedValues values;
	std::shared_ptr<Texture> texture;

	std::shared_ptr<Material> Copy() const { return std::make_shared<Material>(*this); }

	// The one that all share who name this address of the content. Throws ContentError.
	static std::shared_ptr<Material> Shared(const std::string& address);
	static const std::shared_ptr<Material>& Default();

	BOOST_DESCRIBE_CLASS(Material, (), (name, surface, values), (), ())
};

// In files a material is the address of a shared one, or written out for this one use.
template <>
struct JsonForm<std::shared_ptr<Material>> {
	static Json Write(const std::shared_ptr<Material>& material, const JsonStyle&);
	static void Read(const Json& json, std::shared_ptr<Material>& material, const JsonStyle&);
};

}  // namespace engine
