import { Vector3 } from "three";

/** A place in the V, or in the Vs of a crowd. The lead has no arm; ranks count from the front. */
type FormationSlot = Readonly<{ key: string; rank: number; position: Vector3 }>;

/** Who flies where. The far arm (1) holds as many people as the near one (0), or one more. */
export type FormationOrder = Readonly<{
  lead(): string | undefined;
  slotOf(id: string): FormationSlot | undefined;
  arm(index: 0 | 1): readonly string[];
  /** At the end of the shorter arm. */
  join(id: string): void;
  /** To the front. Who led takes the place that becomes free. */
  promote(id: string): void;
  remove(id: string): void;
  /** For a view that is higher than wide. */
  setUpright(isUpright: boolean): void;
}>;

export const SLOT_SPACING = { back: 3.1, side: 1.8, down: 1.1, up: 1.4 } as const;

/** One V holds that many. More would be tiny in it: they fly in several short ones, one behind the other. */
const V_CROWD = 7;
const V_ROWS = 2;
const CROWD_SPACING = {
  wide: { back: 1.6, side: 1.2, rise: 2.1, apart: 4.1, first: 1.4 },
  upright: { back: 0.6, side: 0.8, rise: 2.05, apart: 3.7, first: 0.9 },
} as const;

const LEAD: FormationSlot = { key: "lead", rank: 0, position: new Vector3() };

export function createFormationOrder(): FormationOrder {
  const arms: readonly [string[], string[]] = [[], []];
  const [near, far] = arms;
  const slots: [FormationSlot[], FormationSlot[]] = [[], []];
  let lead: string | undefined;
  let upright = false;
  /** How many fly in each arm of a V. */
  let rows = Number.POSITIVE_INFINITY;

  function arrange(): void {
    const count = near.length + far.length + 1;
    const crowdRows = count > V_CROWD ? V_ROWS : Number.POSITIVE_INFINITY;
    const next = upright ? Math.floor(Math.sqrt(count)) : crowdRows;
    if (next === rows) return;
    rows = next;
    for (const known of slots) known.length = 0;
  }

  function balance(): void {
    while (far.length > near.length + 1) near.push(far.pop() as string);
    while (near.length > far.length) far.push(near.pop() as string);
    arrange();
  }

  function takeOut(id: string, replacement?: string): void {
    for (const arm of arms) {
      const index = arm.indexOf(id);
      if (index >= 0) arm.splice(index, 1, ...(replacement === undefined ? [] : [replacement]));
    }
  }

  return {
    lead: () => lead,
    arm: (index) => arms[index],
    slotOf(id) {
      if (id === lead) return LEAD;
      const arm = near.includes(id) ? 0 : 1;
      const index = arms[arm].indexOf(id);
      if (index < 0) return undefined;
      slots[arm][index] ??= Number.isFinite(rows)
        ? crowdSlot(arm, index, rows, upright ? "upright" : "wide")
        : armSlot(arm, index + 1);
      return slots[arm][index];
    },
    join(id) {
      (far.length > near.length ? near : far).push(id);
      arrange();
    },
    promote(id) {
      if (id === lead) return;
      takeOut(id, lead);
      lead = id;
      balance();
    },
    remove(id) {
      if (id === lead) lead = undefined;
      takeOut(id);
      balance();
    },
    setUpright(isUpright) {
      if (isUpright === upright) return;
      upright = isUpright;
      rows = 0;
      arrange();
    },
  };
}

function armSlot(arm: 0 | 1, rank: number): FormationSlot {
  const { back, side, down, up } = SLOT_SPACING;
  const position = arm === 0 ? new Vector3(-back, -down, side) : new Vector3(-back, up, -side);
  return { key: `${arm}:${rank}`, rank, position: position.multiplyScalar(rank) };
}

function crowdSlot(arm: 0 | 1, index: number, rows: number, view: keyof typeof CROWD_SPACING): FormationSlot {
  const { back, side, rise, apart, first } = CROWD_SPACING[view];
  const [behind, row] = [Math.floor(index / rows), (index % rows) + 1];
  const up = arm === 0 ? -row : row;
  const position = new Vector3(-first - behind * apart - row * back, up * rise, -up * side);
  return { key: `${view} ${rows}:${arm}:${index}`, rank: behind + row, position };
}
