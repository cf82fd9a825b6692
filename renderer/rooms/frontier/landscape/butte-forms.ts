/** A mesa or spire, in columns and rows from its foot. */
export type ButteForm = Readonly<{
  centre: number;
  /** Half the width of its flat top. */
  top: number;
  height: number;
  /** How much wider each side gets with every row downwards. */
  taper: number;
  /** How high the rubble at its foot lies, and how much farther it reaches. */
  talus: number;
  spread: number;
  /** What each row is off by. */
  rough: readonly number[];
}>;

type Draw = () => number;

/** Each layer has its own country. Numbers are drawn in the order in which they stand here. */
export const BUTTE_FORMS = {
  /** Low and broad, far away. */
  tableland(draw: Draw, width: number): ButteForm[] {
    return across(0, width, 45, 60, draw, (x) => [mesaForm(draw, x, 16 + 46 * draw(), 5 + 9 * draw(), 1.8)]);
  },
  hills(draw: Draw, width: number): ButteForm[] {
    return across(0, width, 60, 70, draw, (x) => {
      const kind = draw();
      if (kind < 0.45) return [mesaForm(draw, x, 18 + 40 * draw(), 10 + 9 * draw(), 1.2)];
      if (kind < 0.85) return [mesaForm(draw, x, 6 + 14 * draw(), 16 + 12 * draw())];
      return [spireForm(draw, x, 22 + 8 * draw())];
    });
  },
  monuments(draw: Draw, width: number): ButteForm[] {
    return across(30, width - 40, 170, 170, draw, (x) => {
      const kind = draw();
      if (kind < 0.5) return [mesaForm(draw, x, 11 + 20 * draw(), 32 + 18 * draw())];
      if (kind >= 0.75) return [spireForm(draw, x, 42 + 16 * draw())];
      const height = 38 + 12 * draw();
      const mesa = mesaForm(draw, x, 9 + 8 * draw(), height);
      return [mesa, spireForm(draw, x + 24 + 8 * draw(), height * (0.85 + 0.1 * draw()))];
    });
  },
  /** Two great ones and a spire, with open country between. */
  landmarks(draw: Draw): ButteForm[] {
    return [
      mesaForm(draw, 470, 17 + 8 * draw(), 62 + 10 * draw(), 0.8, 0.2),
      spireForm(draw, 532, 56 + 10 * draw()),
      mesaForm(draw, 1260, 24 + 10 * draw(), 58 + 10 * draw(), 0.9, 0.18),
    ];
  },
} as const;

/** How far it reaches to either side in a row, or nothing above its top. */
export function halfWidth(form: ButteForm, y: number): number | undefined {
  const { top, height, taper, talus, spread, rough } = form;
  if (y >= height) return undefined;
  const off = rough[y] ?? 0;
  if (y < talus) return top + (height - talus) * taper + spread * (1 - y / talus) ** 1.8 + off;
  // The hard rock on top stands out a little.
  const overhang = top > 3 && y >= height - 2 ? 1 : 0;
  return top + (height - y) * taper + off + overhang;
}

function across(
  from: number,
  until: number,
  step: number,
  more: number,
  draw: Draw,
  formsAt: (x: number) => readonly ButteForm[],
): ButteForm[] {
  const forms: ButteForm[] = [];
  for (let x = from; x < until; x += step + more * draw()) forms.push(...formsAt(x));
  return forms;
}

function mesaForm(
  draw: Draw,
  centre: number,
  top: number,
  height: number,
  spread = 0.7,
  taper = 0.06,
): ButteForm {
  return {
    centre,
    top,
    height: Math.round(height),
    taper: taper + 0.08 * draw(),
    talus: Math.round(height * (0.32 + 0.14 * draw())),
    spread: Math.round(height * spread * (0.7 + 0.5 * draw())),
    rough: roughness(draw, height),
  };
}

function spireForm(draw: Draw, centre: number, height: number): ButteForm {
  return {
    centre,
    top: 1 + 1.5 * draw(),
    height: Math.round(height),
    taper: 0.03 + 0.03 * draw(),
    talus: Math.round(0.24 * height),
    spread: Math.round(0.32 * height),
    rough: roughness(draw, height).map((off) => Math.min(0, off)),
  };
}

function roughness(draw: Draw, height: number): number[] {
  return Array.from({ length: Math.ceil(height) }, () => (draw() < 0.22 ? Math.sign(draw() - 0.5) : 0));
}
