import type { RoomPerson } from "./room";

/** How long somebody speaks until they hold the floor. */
const TAKES_S = 0.25;
/** How long somebody is quiet until they lose it: sooner where another one speaks. */
const LEAVES_S = { amongOthers: 0.5, alone: 1.4 };

type Turn = { isSpeaking: boolean; spokenS: number; quietS: number; since?: number | undefined };

/** Who holds the floor of a call. A word in passing doesn't take it, and a pause for breath doesn't lose it. */
export type Floor = Readonly<{
  setPeople(people: readonly Pick<RoomPerson, "id" | "isSpeaking">[]): void;
  /** After `dt` seconds, at any time that grows. Earliest first, and the same list while nothing changed. */
  step(now: number, dt: number): readonly string[];
}>;

export function createFloor(): Floor {
  // In the order in which people came, which settles equal times.
  const turns = new Map<string, Turn>();
  let speakers = 0;
  let holders: readonly string[] = [];

  function readHolders(): void {
    const since = (id: string) => turns.get(id)?.since ?? 0;
    holders = [...turns.keys()]
      .filter((id) => turns.get(id)?.since !== undefined)
      .sort((a, b) => since(a) - since(b));
  }

  return {
    setPeople(people) {
      const ids = new Set(people.map(({ id }) => id));
      for (const id of turns.keys()) if (!ids.has(id)) turns.delete(id);
      for (const { id, isSpeaking } of people) {
        const turn = turns.get(id);
        if (turn) turn.isSpeaking = isSpeaking;
        else turns.set(id, { isSpeaking, spokenS: 0, quietS: 0 });
      }
      speakers = people.filter(({ isSpeaking }) => isSpeaking).length;
      readHolders();
    },
    step(now, dt) {
      const leavesS = speakers > 0 ? LEAVES_S.amongOthers : LEAVES_S.alone;
      let hasChanged = false;
      for (const turn of turns.values()) {
        turn.spokenS = turn.isSpeaking ? turn.spokenS + dt : 0;
        turn.quietS = turn.isSpeaking ? 0 : turn.quietS + dt;
        const holds = turn.since === undefined ? turn.spokenS > TAKES_S : turn.quietS <= leavesS;
        if (holds === (turn.since !== undefined)) continue;
        turn.since = holds ? now : undefined;
        hasChanged = true;
      }
      if (hasChanged) readHolders();
      return holders;
    },
  };
}
