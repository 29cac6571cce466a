// Writes a picture of models or templates, for whoever makes them:
//   look PICTURE.png [--from x,y,z] [--to x,y,z] [--size WIDTHxHEIGHT] [--seconds N] [--language ar] name...
// Models stand in a row, each in a colour if wanted: "sofa:mint"; "+cap:coral" is put on the one before. Without --from
// the camera stands in front of all.

#include <cstdio>
#include <iostream>

#include "engine/content/Template.h"
#include "engine/render/Camera.h"
#include "engine/render/Image.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Layers.h"
#include "engine/scene/World.h"
#include "engine/text/Localization.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/window/Window.h"
#include "game/core/ConstStrings.h"

using namespace engine;

namespace {

struct Wish {
	std::string picture;
	std::optional<glm::vec3> from, to;
	glm::ivec2 size{1280, 720};
	double seconds = 0.05;
	std::vector<std::string> names;
};

glm::vec3 Place(const char* text) {
	glm::vec3 place(0);
	std::sscanf(text, "%f,%f,%f", &place.x, &place.y, &place.z);
	return place;
}

Wish Read(int argc, char** argv) {
	Wish wish;
	wish.picture = argv[1];
	for (int i = 2; i < argc; ++i) {
		const std::string_view option = argv[i];
		if (!option.starts_with("--")) {
			wish.names.emplace_back(option);
			continue;
		}
		if (++i == argc) throw std::runtime_error(std::string(option) + " needs a value");
		if (option == "--from")
			wish.from = Place(argv[i]);
		else if (option == "--to")
			wish.to = Place(argv[i]);
		else if (option == "--size")
			std::sscanf(argv[i], "%dx%d", &wish.size.x, &wish.size.y);
		else if (option == "--language")
			Localization::Get().Select(std::string_view(argv[i]) == "ar" ? 0 : 1);
		else if (option == "--seconds")
			wish.seconds = std::stod(argv[i]);
		else
			throw std::runtime_error("unknown option " + std::string(option));
	}
	return wish;
}

// Puts all into the world and tells how much room it takes.
Bounds Put(World& world, const std::vector<std::string>& names) {
	Bounds all;
	float next = 0;  // seen from the front, the row goes from left to right
	glm::vec3 last(0);
	for (std::string name : names) {
		const bool onTheLast = name.starts_with('+');
		if (onTheLast) name.erase(0, 1);
		const auto colon = name.find(':');
		const std::string address = name.substr(0, colon);
		if (!Content::Has<Model>(address)) {
			const Template& authored = Content::Load<Template>(address);
			Object* sheet = nullptr;
			// A part of a screen needs a sheet to lie on.
			if (authored.Prototype().Get<RectTransform>() && !authored.Prototype().Get<Canvas>()) {
				sheet = &world.Create("Sheet");
				sheet->Add<Canvas>();
			}
			for (const auto* mesh : authored.Spawn(sheet).GetAllInChildren<MeshRenderer>()) {
				all.Add(mesh->WorldBox());
			}
			continue;
		}
		Object& object = world.Create(address);
		auto& renderer = object.Add<MeshRenderer>();
		renderer.SetModel(address);
		if (colon != std::string::npos) renderer.values.Set("_BaseColor", Colour::From(name.substr(colon + 1)));
		const Bounds& box = renderer.Shape()->Box();
		if (!onTheLast) {
			last = {next - box.high.x, 0, 0};
			next -= box.Size().x + 0.3f;
		}
		object.SetPosition(last);
		all.Add(box.Moved(object.Matrix()));
	}
	return all;
}

void PutGround(World& world) {
	auto ground = std::make_shared<Mesh>();
	ground->AddQuad({{{-200, -0.01f, -200}, {200, -0.01f, -200}, {200, -0.01f, 200}, {-200, -0.01f, 200}}}, Up,
					Colour::From("pavement"));
	world.Create("Ground").Add<MeshRenderer>().SetMesh(ground);
}

void Draw(const Wish& wish) {
	Window window({.size = wish.size, .offscreen = true});
	World world;
	const Bounds all = Put(world, wish.names);
	PutGround(world);
	Object& eye = world.Create("Eye");
	eye.Add<Camera>().fieldOfView = 40;
	const float away = std::max(all.Size().x * 0.8f, all.Size().y * 1.7f) + all.Size().z / 2 + 0.5f;
	eye.SetPosition(wish.from.value_or(all.Centre() + glm::vec3(0, away * 0.25f, away)));
	eye.LookAt(wish.to.value_or(all.Centre()));
	for (double time = 0; time < wish.seconds; time += 0.02) world.Step(0.02);
	window.Picture().Write(wish.picture);
}

}  // namespace

int main(int argc, char** argv) {
	if (argc < 3) {
		std::cerr << "look PICTURE.png [--from x,y,z] [--to x,y,z] [--size WIDTHxHEIGHT] [--seconds N] [--language ar] "
					 "name...\n";
		return 2;
	}
	try {
		const auto& layers = game::ConstStrings::LayerStrings::All;
		Layers::SetNames({layers.begin(), layers.end()});
		Content::Open("content");
		Draw(Read(argc, argv));
	} catch (const std::exception& error) {
		std::cerr << error.what() << '\n';
		return 1;
	}
}
