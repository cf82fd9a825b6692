import { Vector3 } from "three";

/** A place in the V. The lead has no arm; ranks count from the front. */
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
}>;

export const SLOT_SPACING = { back: 3.1, side: 1.8, down: 1.1, up: 1.4 } as const;

const LEAD: FormationSlot = { key: "lead", rank: 0, position: new Vector3() };

export function createFormationOrder(): FormationOrder {
  const arms: readonly [string[], string[]] = [[], []];
  const [near, far] = arms;
  const slots: [FormationSlot[], FormationSlot[]] = [[], []];
  let lead: string | undefined;

  function balance(): void {
    while (far.length > near.length + 1) near.push(far.pop() as string);
    while (near.length > far.length) far.push(near.pop() as string);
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
      slots[arm][index] ??= armSlot(arm, index + 1);
      return slots[arm][index];
    },
    join: (id) => void (far.length > near.length ? near : far).push(id),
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
  };
}

function armSlot(arm: 0 | 1, rank: number): FormationSlot {
  const { back, side, down, up } = SLOT_SPACING;
  const position = arm === 0 ? new Vector3(-back, -down, side) : new Vector3(-back, up, -side);
  return { key: `${arm}:${rank}`, rank, position: position.multiplyScalar(rank) };
}
