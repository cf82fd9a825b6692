/*
 * A shader paints the pane, and `frame` steers it through two uniforms, `lit` and `peek`. Unbroken
 * busy time starts a peek, and a separate timetable of outages switches the light. Both are worked
 * out from the running `time`, so `frame` has to be called steadily with a clock that moves
 * forward.
 */
import { MathUtils } from "three";
import { paintedPane } from "./painted-pane";

const FLICKERS_BACK_S = 0.5;
const BUSY_FOR_S = 1.5;
const PEEKS_EVERY_S = 120;
const RISE_S = 0.6;
const STAYS_UNTIL_S = 3.8;

/** A frosted window. Its light fails now and then, and a neighbour looks out when it gets loud. */
export function buildStoreroomWindow(width: number, height: number, reducedMotion: boolean) {
  const lit = { value: 1 };
  const peek = { value: 0 };
  const pane = paintedPane(width, height, { lit, peek }, WINDOW);
  let outage = { start: 45, length: 5 };
  let busyFor = 0;
  let peekStart = Number.NEGATIVE_INFINITY;

  // Also plans ahead: the first call after an outage sets the next one 70 to 130 s later, for 5 to
  // 8 s. The first outage starts at 45, is dark until 49.5, flickers until 50 and is then over.
  function isLit(time: number): boolean {
    const since = time - outage.start;
    const { length } = outage;
    if (since > length) {
      outage = { start: time + 70 + 60 * Math.random(), length: 5 + 3 * Math.random() };
      return true;
    }
    return since < 0 || (since > length - FLICKERS_BACK_S && Math.sin(60 * time) > 0);
  }

  return {
    ...pane,
    /** `busy` while several people hold the floor. */
    frame(time: number, dt: number, busy: boolean): void {
      if (reducedMotion) return;
      // One quiet frame sets the count back to zero, so the 1.5 s must be unbroken.
      busyFor = busy ? busyFor + dt : 0;
      if (busyFor > BUSY_FOR_S && time - peekStart > PEEKS_EVERY_S) peekStart = time;
      const since = time - peekStart;
      // Up within 0.6 s, held at 1 by the clamp, and down between 3.8 and 4.4 s. Before the first
      // peek `since` is infinite, which clamps to 0.
      const up = since < STAYS_UNTIL_S ? since / RISE_S : 1 - (since - STAYS_UNTIL_S) / RISE_S;
      peek.value = MathUtils.clamp(up, 0, 1);
      // `isLit` stands first so that the timetable moves on during a peek too. A peek keeps the
      // light on, or nobody would see the figure.
      lit.value = isLit(time) || peek.value > 0 ? 1 : 0;
    },
  };
}

/**
 * Painted from back to front: glow, ledge and uprights, then the figure. At `peek` 0 its centre is
 * at -0.45 and its cap ends 0.32 higher, still below the pane's lower edge.
 */
const WINDOW = /* glsl */ `
vec3 color = length((p - vec2(0.55 * aspect, 0.55)) * vec2(1.0, 1.2)) <= 0.32 ? GLOW : AMBER;
float kept = abs(p.y - 0.28) - 0.02;
for (int i = 0; i < 4; i++) {
  float top = 0.44 + 0.1 * hashOf(vec2(float(i), 4.0));
  float middle = 0.5 * (0.29 + top);
  kept = min(kept, box(p, vec2(aspect * (0.2 + 0.2 * float(i)), middle), vec2(0.045, top - middle)));
}
color = mix(color, UMBER, fill(kept));

if (peek >= 0.001) {
  vec2 c = p - vec2(0.45 * aspect, mix(-0.45, 0.4, peek));
  float head = length(c) - 0.2;
  float rise = c.y - 0.06;
  bool isCap = rise >= 0.0 && c.y <= 0.32 && abs(c.x - 0.18 * rise / 0.26) <= 0.2 - 0.55 * rise;
  float tip = oval(c, vec2(0.24), vec2(0.13, 0.07));
  if (isCap || head <= 0.0 || tip <= 0.0) color = DEEP;
  if (length(c - vec2(0.36, 0.13)) <= 0.055) color = GLOW;
  vec2 eye = abs(c - vec2(0.0, -0.02));
  if (abs(eye.x - 0.07) <= 0.022 && eye.y <= 0.028 && head <= 0.0) color = GLOW;
}
gl_FragColor = vec4(mix(DEEP * 0.45, color, lit), 1.0);
`;
