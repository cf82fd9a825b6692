import type { ChatDevice } from "@/tests/chat/chat-device";
import type { Dice } from "./dice";
import type { Ledger } from "./ledger";
import type { Page } from "./page";

export type Scene = Readonly<{
  device: ChatDevice;
  ledger: Ledger;
  dice: Dice;
  page: Page;
  threadId: string;
}>;

/** Something that happens in one page and one thread. It starts things and waits for none. */
export type Step = Readonly<{
  name: string;
  /** How often, beside the other steps. */
  weight: number;
  /** A text that it answers with goes into the story of a failed run. */
  take(scene: Scene): unknown;
}>;

export function step(name: string, weight: number, take: Step["take"]): Step {
  return { name, weight, take };
}

/** One of the latest as a rule, since that is where most happens. */
export function pickRecent<Item>(dice: Dice, items: readonly Item[]): Item | undefined {
  return dice.pickIfAny(items.slice(-dice.pick([1, 5, 40, 1_000])));
}
