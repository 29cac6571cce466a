/*
 * Holds the sources as pieces that are joined before they are compiled. Corner has no main: it
 * supplies the inputs and Place for LitCorner, ShadowCorner and OutlineCorner, so it must stand
 * before them, while sky, specks and depth copy stand alone. With BONES, Place reads three texels
 * per bone, the rows of its matrix: bone 2 lies at 6, 7 and 8 in the row that state.x names, and a
 * negative state.x means no pose. What a corner source puts out must match in name and type what
 * its pixel source takes in.
 */
#pragma once

#include <string_view>

// What runs on the graphics card. Light is reckoned at the corners, as colours are flat; a pixel costs one look at
// the shadows, so that machines without a graphics card can keep up.
namespace engine::shader_sources {

// Places a corner of an instance: bones, shivering.
inline constexpr std::string_view Corner = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normal;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec4 kind;      // bone, -, tinted, glow
layout(location = 4) in vec2 picture;
layout(location = 5) in vec4 place0;
layout(location = 6) in vec4 place1;
layout(location = 7) in vec4 place2;
layout(location = 8) in vec4 tint;
layout(location = 9) in vec4 splash;
layout(location = 10) in vec3 state;    // pose, glow, shiver
uniform mat4 toClip;
uniform float time;
#ifdef BONES
uniform highp sampler2D poses;
#endif

vec3 InWorld(vec4 way) {
	return vec3(dot(place0, way), dot(place1, way), dot(place2, way));
}

void Place(out vec3 world, out vec3 facing) {
	vec4 own = vec4(position, 1.0);
	vec4 ownNormal = vec4(normal.xyz, 0.0);
#ifdef BONES
	if (state.x >= 0.0) {
		ivec2 row = ivec2(int(kind.x) * 3, int(state.x));
		vec4 a = texelFetch(poses, row, 0);
		vec4 b = texelFetch(poses, row + ivec2(1, 0), 0);
		vec4 c = texelFetch(poses, row + ivec2(2, 0), 0);
		own.xyz = vec3(dot(a, own), dot(b, own), dot(c, own));
		ownNormal.xyz = vec3(dot(a, ownNormal), dot(b, ownNormal), dot(c, ownNormal));
	}
#endif
	world = InWorld(own);
	world.x += state.z * 0.03 * sin(time * 55.0 + position.y * 9.0);
	facing = normalize(InWorld(ownNormal));
}
)";

// Goes after Corner and splits the light in two: steady is there in any case, sunny is what
// LitPixel takes away in the shadow. A kind.z of 0 keeps the corner's own colour, 255 multiplies
// it fully by the tint. The square turns 0.5 into 0.25, and the root at the end of LitPixel undoes
// it. A wall at height 0 loses 22 percent of the light around it, at height 2 nothing. Full glow
// leaves no sunny part, so shadows don't show on it. As inShadow is never divided by w, toShadow
// must be without perspective and end in texture coordinates from 0 to 1.
inline constexpr std::string_view LitCorner = R"(
uniform vec3 toSun;
uniform vec3 sun;
uniform vec3 fromSky;
uniform vec3 fromGround;
uniform mat4 toShadow;
uniform float offWall;  // metres that a look at the shadows keeps from the surface, or it would shade itself
uniform vec2 pictureOffset;
out vec3 steady;
out vec3 sunny;
out vec3 inShadow;
out float opacity;
out vec2 pictureAt;

void main() {
	vec3 world, facing;
	Place(world, facing);
	gl_Position = toClip * vec4(world, 1.0);

	vec3 own = colour.rgb * mix(vec3(1.0), tint.rgb, kind.z / 255.0);
	own = mix(own, splash.rgb, splash.a);
	own *= own;  // light adds up in proportion to energy
#ifdef PLAIN
	steady = own;
	sunny = vec3(0.0);
#else
	float glow = clamp(kind.w / 255.0 + state.y, 0.0, 1.0);
	vec3 around = mix(fromGround, fromSky, facing.y * 0.5 + 0.5);
	// Walls stand darker where they meet the ground.
	around *= 1.0 - 0.22 * (1.0 - abs(facing.y)) * clamp(1.0 - world.y * 0.5, 0.0, 1.0);
	float towardsSun = max(dot(facing, toSun), 0.0);
	steady = own * mix(around, vec3(1.15), glow);
	sunny = own * sun * (towardsSun * (1.0 - glow));
#endif
	inShadow = (toShadow * vec4(world + facing * offWall, 1.0)).xyz;
	opacity = colour.a * tint.a;
	pictureAt = picture + pictureOffset;
}
)";

// Before it stand constants, see ScenePainter::Air: a machine without a graphics card fetches what is uniform anew
// for every pixel.
inline constexpr std::string_view LitPixel = R"(
uniform highp sampler2DShadow shadows;
uniform sampler2D image;
in vec3 steady;
in vec3 sunny;
in vec3 inShadow;
in float opacity;
in vec2 pictureAt;
out vec4 result;

#ifdef FADING
// A pattern of holes, the same for every frame.
bool IsHole() {
	ivec2 at = ivec2(gl_FragCoord.xy) & 3;
	int rank = ((at.x ^ at.y) & 1) * 8 + (at.y & 1) * 4 + (((at.x ^ at.y) >> 1) & 1) * 2 + ((at.y >> 1) & 1);
	return opacity * 16.0 < float(rank) + 0.5;
}
#endif

void main() {
#ifdef FADING
	if (IsHole()) discard;
#endif
	float depth = 1.0 / gl_FragCoord.w;
	vec3 light = steady;
#ifndef PLAIN
#ifdef SOFT
	// Four places round the point make a soft edge.
	vec4 off = vec4(softness, softness * 0.5, -softness, -softness * 0.5);
	float lit = (texture(shadows, inShadow + vec3(off.xy, 0.0)) + texture(shadows, inShadow + vec3(off.wx, 0.0)) +
				 texture(shadows, inShadow + vec3(off.zw, 0.0)) + texture(shadows, inShadow + vec3(off.yz, 0.0))) * 0.25;
#else
	float lit = texture(shadows, inShadow);
#endif
	lit = min(1.0, lit + max(0.0, (depth - shadowsEnd) * 0.1));
	light += sunny * lit;
#endif
#ifdef IMAGE
	vec4 texel = texture(image, pictureAt);
	light *= texel.rgb * texel.rgb;
#endif
	float air = clamp((depth - hazeBegins) * hazeDepth, 0.0, 1.0);
	light = mix(light, haze, air * (2.0 - air) * 0.9);
	result.rgb = sqrt(light);
#ifdef CLEAR
	result.a = opacity;
#ifdef IMAGE
	result.a *= texel.a;
#endif
#else
	result.a = 1.0;
#endif
}
)";

// Goes after Corner, so that a shadow bends and shivers exactly as the lit thing does. The normal
// is asked for only because Place gives both.
inline constexpr std::string_view ShadowCorner = R"(
void main() {
	vec3 world, facing;
	Place(world, facing);
	gl_Position = toClip * vec4(world, 1.0);
}
)";

// Nothing to colour: the depth is written without the shader's help, and that is all a shadow map
// keeps.
inline constexpr std::string_view ShadowPixel = R"(
void main() {}
)";

// The thing itself, grown by its outline's width on the screen.
inline constexpr std::string_view OutlineCorner = R"(
uniform float width;
uniform float aspect;
out vec4 shade;

void main() {
	vec3 world, facing;
	Place(world, facing);
	gl_Position = toClip * vec4(world, 1.0);
	vec2 way = (toClip * vec4(facing, 0.0)).xy * vec2(aspect, 1.0);
	gl_Position.xy += normalize(way + vec2(1e-5)) * vec2(1.0 / aspect, 1.0) * width * gl_Position.w;
	shade = tint;
}
)";

// The tint goes out as it came, without light, haze or the square and root of the lit shaders, so
// an outline has the very colour that the instance names.
inline constexpr std::string_view OutlinePixel = R"(
in vec4 shade;
out vec4 result;
void main() { result = shade; }
)";

// The corners come in clip coordinates, from -1 to 1, and need no matrix. Their depth of 1 doesn't
// matter, as DepthCopyPixel writes its own.
inline constexpr std::string_view DepthCopyCorner = R"(
layout(location = 0) in vec2 at;
void main() { gl_Position = vec4(at, 1.0, 1.0); }
)";

// Fetches the texel at the very place of the pixel, without filter or scale, so both textures must
// have the same size. The source must not be set to compare, or a plain sampler2D could not read
// its depths. The depth test has to be on and let everything pass, or the value would not be
// written.
inline constexpr std::string_view DepthCopyPixel = R"(
uniform highp sampler2D depths;
void main() { gl_FragDepth = texelFetch(depths, ivec2(gl_FragCoord.xy), 0).r; }
)";

// One triangle that covers the whole picture.
inline constexpr std::string_view SkyCorner = R"(
uniform mat4 fromClip;
out vec3 way;
void main() {
	vec2 corner = vec2(gl_VertexID == 1 ? 3.0 : -1.0, gl_VertexID == 2 ? 3.0 : -1.0);
	gl_Position = vec4(corner, 1.0, 1.0);
	vec4 far = fromClip * vec4(corner, 1.0, 1.0);
	way = far.xyz / far.w;
}
)";

// The way is made unit length here, as blending between corners doesn't keep its length; toSun
// must come with length 1. Below the horizon the colour stays that of the horizon, and from a
// height of 0.625 on, where 0.625 * 1.6 is 1, it is that of the top. Squaring twice makes near a
// fourth power: the limits of smoothstep then lie about 2.4 and 2 degrees from the sun and give
// its disc a narrow soft edge. The eighth power makes the wide glow round it.
inline constexpr std::string_view SkyPixel = R"(
uniform vec3 top;
uniform vec3 horizon;
uniform vec3 toSun;
uniform vec3 sun;
in vec3 way;
out vec4 result;
void main() {
	vec3 to = normalize(way);
	float up = clamp(to.y * 1.6, 0.0, 1.0);
	vec3 light = mix(horizon, top, up * (2.0 - up));
	float near = max(dot(to, toSun), 0.0);
	near *= near;
	near *= near;
	light += sun * (near * near * 0.18 + smoothstep(0.9965, 0.9975, near));
	result = vec4(sqrt(light), 1.0);
}
)";

// Particles, trails and lines: put together by the processor, already in the world.
inline constexpr std::string_view SpeckCorner = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 colour;
layout(location = 2) in vec2 picture;
uniform mat4 toClip;
out vec4 shade;
out vec2 pictureAt;
void main() {
	gl_Position = toClip * vec4(position, 1.0);
	shade = colour;
	pictureAt = picture;
}
)";

// Colour and opacity are both multiplied, so a white, opaque picture leaves the speck's own
// colour. No light, shadow or haze is added.
inline constexpr std::string_view SpeckPixel = R"(
uniform sampler2D image;
in vec4 shade;
in vec2 pictureAt;
out vec4 result;
void main() { result = shade * texture(image, pictureAt); }
)";

}  // namespace engine::shader_sources
