#!/bin/sh
# What a frame costs in the city, and in SuperTuxKart (a package of the same name) on the same machine without a
# graphics card, at 1280 x 720. "Work" is processor time on all cores; it says more than the time a frame takes when the
# machine has other things to do.
#   tests/bench/peers.sh [PROGRAM]          default: build/play/influencer; needs Xvfb, supertuxkart and GNU time
set -e
program=${1:-build/play/influencer}
folder=$(mktemp -d)
trap 'kill $screen 2>/dev/null; rm -rf "$folder"' EXIT
export LIBGL_ALWAYS_SOFTWARE=1

echo "The city: at home, phone, missions, street, park, car dealer, sea"
"$program" --offscreen --developer --seed 5 --data "$folder/data" --script tests/bench/places.play | grep Painted

Xvfb :78 -screen 0 1280x720x24 >/dev/null 2>&1 &
screen=$!
sleep 1
export HOME="$folder" DISPLAY=:78
PATH=$PATH:/usr/games

# Its first start writes its settings. With smoothed textures it never gets through loading here.
timeout 100 supertuxkart --no-graphics --no-start-screen --track=lighthouse --profile-time=1 >/dev/null 2>&1 || true
find "$folder" -name config.xml -exec sed -i 's/anisotropic="[0-9]*"/anisotropic="0"/
	s/enable_texture_compression="true"/enable_texture_compression="false"/; s/max_fps="[0-9]*"/max_fps="999"/' {} +

# Two races of different length: what both have in common is loading.
race() {
	log="$folder/race"
	/usr/bin/time -o "$folder/time" -f "%U %S" timeout 400 \
		supertuxkart --no-start-screen --windowed --screensize=1280x720 --track=lighthouse --numkarts=4 \
		--profile-time="$1" >"$log" 2>&1 || true
	frames=$(find "$folder" -name stdout.log -exec cat {} + | sed -n 's/.*[Nn]umber of frames: *\([0-9]*\).*/\1/p' | tail -1)
	echo "${frames:-0} $(tail -1 "$folder/time")"
}
{ race 5; race 25; } | awk '
	{ frames[NR] = $1; work[NR] = $2 + $3 }
	END {
		if (frames[2] <= frames[1]) { print "SuperTuxKart told no number of frames"; exit 1 }
		printf "SuperTuxKart: %.1f ms of work on all cores a frame\n",
			1000 * (work[2] - work[1]) / (frames[2] - frames[1])
	}'
