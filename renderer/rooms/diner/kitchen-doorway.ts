/*
 * Paints a kitchen on a flat pane with a fragment shader, so the room behind the door needs no
 * geometry. What moves in it follows from the single time uniform, and frame() does no more than
 * advance that.
 */
import { paintedPane } from "./painted-pane";

/** The lit kitchen behind the open door, where a cook comes by, and tosses a pancake every third time. */
export function buildKitchenDoorway(width: number, height: number, reducedMotion: boolean) {
  // Handed to the pane as its time uniform and written to by frame() later. The pane has to read
  // this very object for the cook to move.
  const clock = { value: 0 };
  const pane = paintedPane(width, height, { time: clock }, KITCHEN);
  return {
    ...pane,
    frame(time: number): void {
      // Under reduced motion the clock stays at 0, where the cook is at the start of the walk,
      // centred 0.25 to the left of the doorway.
      if (!reducedMotion) clock.value = time;
    },
  };
}

/**
 * Shapes joined with min() are filled as one, and later fills cover earlier ones. The cook comes
 * last and darkens what is behind instead of replacing it. A cycle takes 17 s, of which the walk
 * takes 3.2 s. In every third cycle the walk halts at 1.28 s for a toss of 2.2 s, then goes on
 * from the same spot, because `walked` leaves out the pause. At time 36, cycle is 2 and t is 2, so
 * walked stays 1.28 and flip is about 0.33: the pancake is in the air.
 */
const KITCHEN = /* glsl */ `
vec3 color = AMBER;
if (abs(p.x - 0.55 * aspect) <= (0.8 - p.y) * 0.42 + 0.05 && p.y <= 0.8) color = GLOW;
if (p.y <= 0.24) color = UMBER;

float kept = box(p, vec2(0.5 * aspect, 0.575), vec2(0.5 * aspect, 0.01));
for (int i = 0; i < 3; i++) {
  float jar = float(i);
  float x = aspect * (0.1 + 0.14 * jar);
  float s = 0.03 + 0.01 * hashOf(vec2(jar, 2.0));
  kept = min(kept, oval(p, vec2(x, 0.585 + s), vec2(0.9 * s, s)));
  kept = min(kept, box(p, vec2(x, 0.585 + 2.05 * s), vec2(0.6 * s, 0.007)));
}
for (int i = 0; i < 4; i++) {
  kept = min(kept, oval(p, vec2(0.6 * aspect, 0.592 + 0.016 * float(i)), vec2(0.055, 0.009)));
}
kept = min(kept, softBox(p, vec2(0.83 * aspect, 0.625), vec2(0.055, 0.04), 0.01));
kept = min(kept, box(p, vec2(0.83 * aspect, 0.64), vec2(0.075, 0.008)));
color = mix(color, UMBER, fill(kept));

color = mix(color, DEEP, fill(box(p, vec2(0.86 * aspect, 0.17), vec2(0.2 * aspect, 0.17))));
color = mix(color, GLOW, fill(box(p, vec2(0.86 * aspect, 0.335), vec2(0.2 * aspect, 0.008))));

float shade = max(oval(p, vec2(0.55 * aspect, 0.82), vec2(0.07, 0.05)), 0.82 - p.y);
shade = min(shade, box(p, vec2(0.55 * aspect, 0.93), vec2(0.004, 0.08)));
color = mix(color, DEEP, fill(shade));
color = mix(color, vec3(1.6, 1.45, 1.1), fill(oval(p, vec2(0.55 * aspect, 0.815), vec2(0.028, 0.018))));

float cycle = floor(time / 17.0);
float t = time - 17.0 * cycle;
float walked = t;
float flip = -1.0;
if (mod(cycle, 3.0) == 2.0 && t > 1.28) {
  if (t < 3.48) {
    walked = 1.28;
    flip = (t - 1.28) / 2.2;
  } else {
    walked = t - 2.2;
  }
}
float passing = walked / 3.2;
if (passing < 1.0) {
  float x = mix(-0.25, aspect + 0.25, passing);
  float bob = flip > 0.0 ? 0.0 : 0.01 * sin(40.0 * passing);
  float cook = softBox(p, vec2(x, 0.38 + bob), vec2(0.14, 0.26), 0.04);
  cook = min(cook, oval(p, vec2(x + 0.01, 0.73 + bob), vec2(0.075, 0.08)));
  cook = min(cook, box(p, vec2(x + 0.01, 0.84 + bob), vec2(0.06, 0.04)));
  cook = min(cook, oval(p, vec2(x + 0.01, 0.92 + bob), vec2(0.085, 0.06)));
  float toss = flip > 0.0 ? 0.03 * smoothstep(0.1, 0.18, flip) * (1.0 - smoothstep(0.2, 0.3, flip)) : 0.0;
  vec2 pan = vec2(x + 0.21, 0.5 + toss);
  cook = min(cook, box(p, vec2(x + 0.12, 0.5 + 0.5 * toss), vec2(0.09, 0.018)));
  cook = min(cook, box(p, pan, vec2(0.075, 0.012)));
  if (flip > 0.15 && flip < 0.85) {
    float f = (flip - 0.15) / 0.7;
    vec2 pancake = pan + vec2(0.0, 0.025 + 0.22 * sin(PI * f));
    cook = min(cook, oval(p, pancake, vec2(0.06, 0.012 + 0.03 * abs(sin(2.0 * PI * f)))));
  }
  color *= 1.0 - 0.5 * fill(cook);
}
gl_FragColor = vec4(color * 1.15, 1.0);
`;
