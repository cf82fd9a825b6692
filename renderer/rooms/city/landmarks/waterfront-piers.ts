/*
 * Turns the list of piers into solid shapes. Promenades become a bare deck, and other piers get a
 * deck, a shed, a gate and, for one kind, a glass end. Lengths are shared out along the pier from
 * the street: gate, shed, glass. Prisms cast no shadows of their own here; a shed's shadow is cast
 * once for its whole length by castAlong.
 */
import { LandmarkFinish, type LandmarkKit, type LandmarkStyle } from "@/renderer/rooms/city/kit/landmark-kit";
import { bearingRect, pointOnBearing } from "@/renderer/rooms/city/kit/rings";
import { addPierGate, GATE_LENGTH } from "./waterfront-gate";
import { DECK_FOOT, DECK_TOP, FOG_BRIDGE, PIERS, type Pier } from "./waterfront-places";
import { castAlong } from "./waterfront-shadows";
import { PIER_DECK, PROMENADE } from "./waterfront-styles";

const NO_SHADOW = { shadow: false } as const;

/** The promenades, and the long sheds that stand in the water side by side. */
export function waterfrontPiers(kit: LandmarkKit): void {
  for (const pier of PIERS) {
    if (pier.kind === "promenade") {
      const deck = bearingRect(pier.start, pier.bearing, pier.length, pier.width);
      kit.prism(deck, deck, DECK_FOOT, DECK_TOP, PROMENADE, NO_SHADOW);
    } else {
      addShed(kit, pier);
    }
  }
  // The footbridge is not in PIERS, so it is added by itself, as high as the decks it joins.
  const bridge = bearingRect(FOG_BRIDGE, FOG_BRIDGE.bearing, FOG_BRIDGE.length, 0.08);
  kit.prism(bridge, bridge, DECK_FOOT, DECK_TOP, PROMENADE, NO_SHADOW);
}

const GLASS_LENGTH = 0.35;

function addShed(kit: LandmarkKit, pier: Pier): void {
  const { start, bearing, length, width, kind } = pier;
  // The deck shows 0.04 on each long side and 0.08 at the far end. The gate, 0.06 wider than the
  // pier, still stands within it.
  const deck = bearingRect(start, bearing, length + 0.08, width + 0.08);
  kit.prism(deck, deck, DECK_FOOT, DECK_TOP, PIER_DECK, NO_SHADOW);

  const glass = kind === "exploratorium" ? GLASS_LENGTH : 0;
  const shedStart = pointOnBearing(start, bearing, GATE_LENGTH);
  // What gate and glass leave over: 0.8 - 0.12 = 0.68 for a plain shed of 0.8, and 0.95 - 0.35 -
  // 0.12 = 0.48 for the one with glass.
  const shedLength = length - glass - GATE_LENGTH;
  const shed = bearingRect(shedStart, bearing, shedLength, width);
  const walls: LandmarkStyle = {
    colour: "#D9D2C2",
    accent: "#6A7078",
    finish: LandmarkFinish.Windows,
    params: [4, 5, 3, 1],
    base: 3,
  };
  kit.prism(shed, shed, DECK_TOP, 7, walls, { cap: { colour: "#A3A098" }, shadow: false });
  // This length includes the glass end, so the shadow has no gap where the shed stops.
  castAlong(kit, shedStart, bearing, length - GATE_LENGTH, width, 7);
  // A raised strip along the middle of the roof, 0.4 of its width and one pixel high.
  const monitor = bearingRect(shedStart, bearing, shedLength, 0.4 * width);
  kit.prism(monitor, monitor, 7, 8, { colour: "#B3B0A6" }, NO_SHADOW);

  addPierGate(kit, pier);

  if (glass === 0) return;
  // Starts just where the shed ends, at 0.95 - 0.35 = 0.6 along the pier. It is 0.06 narrower than
  // the shed and reaches 8, level with the raised strip.
  const end = bearingRect(pointOnBearing(start, bearing, length - glass), bearing, glass, width - 0.06);
  const panes: LandmarkStyle = {
    colour: "#DCE6EA",
    accent: "#7FA4BA",
    finish: LandmarkFinish.Curtain,
    params: [2, 3, 0, 0],
    base: DECK_TOP,
  };
  kit.prism(end, end, DECK_TOP, 8, panes, { cap: { colour: "#E8E8E2" }, shadow: false });
}
