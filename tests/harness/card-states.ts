import { SPECIMENS } from "@/stand-ins/service/cards/specimens";
import type { CardScene } from "@/stand-ins/service/cards/specimens/specimen";

/** Only to name the specimens. */
const SCENE: CardScene = {
  viewer: { id: "viewer", name: "Robin" },
  other: { id: "other", name: "Maya" },
  threadId: "thread",
  now: Date.now(),
  newId: () => "id",
  picture: (subject) => subject,
};

/** What to write for each state of each family of cards, by family. The assistant then shows it. */
export const CARD_STATES: Readonly<Record<string, readonly string[]>> = Object.fromEntries(
  Object.entries(SPECIMENS).map(([family, specimens]) => [
    family,
    Object.keys(specimens(SCENE)).map((state) => `card ${family} ${state}`),
  ]),
);
