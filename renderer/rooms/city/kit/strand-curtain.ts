/** What a curtain's pulse is while no wave runs over it. */
export const NO_PULSE = -100;

/** How many strands a wave of light reaches back. */
export const PULSE_TAIL = 14;

const PICTURE_S = 24;

/**
 * The light curtain's pictures, one after the other: `bayLights(index, row, low, high)` is how bright one lamp of a strand
 * is, from 0 to 1. The strands are numbered along the curtain, and lamps by their height in art pixels.
 */
export const CURTAIN_GLSL = /* glsl */ `
// Swell that rolls along under the cable.
float curtainSwell(float index, float up, float clock) {
  float crest = 0.45 + 0.3 * sin(index * 0.16 - clock * 1.3) + 0.14 * sin(index * 0.37 + clock * 0.8);
  return up <= crest ? 1.0 - 0.7 * (crest - up) / crest : 0.0;
}

// Drops that fall down the strands, each with a short trail.
float curtainRain(float index, float row, float clock) {
  float fallen = fract(row / 22.0 + clock * (0.35 + 0.25 * hashOf(vec2(index, 3.0))) + hashOf(vec2(index, 7.0)));
  return smoothstep(0.68, 0.98, fallen);
}

// A shoal that swims eastwards, every fish at its own pace.
float curtainShoal(float index, float row, float clock) {
  float level = 0.0;
  for (float fish = 0.0; fish < 7.0; fish++) {
    float own = hashOf(vec2(fish, 11.0));
    float nose = mod(clock * (5.0 + 4.0 * own) + fish * 23.0, 150.0) - 10.0;
    float depth = 16.0 + 9.0 * own + 1.5 * sin(clock * 1.4 + fish);
    float behind = nose - index;
    if (behind >= 0.0 && behind < 8.0 && abs(row - depth) < 0.5 + 1.6 * sin(behind * 0.45 + 0.3)) level = 1.0;
  }
  return level;
}

// Patches of light that drift like clouds.
float curtainClouds(float index, float row, float clock) {
  return smoothstep(0.42, 0.72, noiseOf(vec2(index * 0.11 - clock * 0.5, row * 0.17)));
}

float curtainPicture(float picture, float index, float row, float up, float clock) {
  if (picture < 0.5) return curtainSwell(index, up, clock);
  if (picture < 1.5) return curtainShoal(index, row, clock);
  if (picture < 2.5) return curtainRain(index, row, clock);
  return curtainClouds(index, row, clock);
}

float bayLights(float index, float row, float low, float high) {
  float clock = cityTime * motion;
  float up = (row - low) / max(1.0, high - low);
  float turn = clock / ${PICTURE_S.toFixed(1)};
  float picture = mod(floor(turn), 4.0);
  float level = curtainPicture(picture, index, row, up, clock);
  // The next picture comes in lamp by lamp.
  if (fract(turn) > 0.88 + 0.12 * hashOf(vec2(index, row))) {
    level = curtainPicture(mod(picture + 1.0, 4.0), index, row, up, clock);
  }
  float behind = pulse - index;
  if (behind >= 0.0 && behind < ${PULSE_TAIL.toFixed(1)}) level = max(level, 1.0 - behind / ${PULSE_TAIL.toFixed(1)});
  return banded(level, 4.0);
}
`;
