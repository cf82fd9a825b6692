import type { RoomPerson } from "./room";

const NOBODY: readonly string[] = [];

/** Hears of every reaction once. Whoever comes with one has shown it already. */
export function followReactions() {
  let shown = new Map<string, string | undefined>();
  let reacted = NOBODY;
  return {
    setPeople(people: readonly Pick<RoomPerson, "id" | "reaction">[]): void {
      const isNew = ({ id, reaction }: (typeof people)[number]) =>
        reaction !== undefined && shown.has(id) && shown.get(id) !== reaction.id;
      reacted = [...reacted, ...people.filter(isNew).map(({ id }) => id)];
      shown = new Map(people.map(({ id, reaction }) => [id, reaction?.id]));
    },
    /** Who has reacted since this was last asked, once for each reaction. */
    take(): readonly string[] {
      const taken = reacted;
      reacted = NOBODY;
      return taken;
    },
  };
}

/** How many reactions within how many seconds are a burst, and how long none follows. */
type BurstRule = Readonly<{ reactions: number; within: number; rest: number; byDifferentPeople?: boolean }>;

/** Says when many react together. */
export function hearBursts(rule: BurstRule): (time: number, reacted: readonly string[]) => boolean {
  const recent: { id: string; at: number }[] = [];
  let last = Number.NEGATIVE_INFINITY;
  return (time, reacted) => {
    for (const id of reacted) recent.push({ id, at: time });
    while (recent[0] && time - recent[0].at > rule.within) recent.shift();
    if (recent.length < rule.reactions || time - last < rule.rest) return false;
    if (rule.byDifferentPeople && new Set(recent.map(({ id }) => id)).size < rule.reactions) return false;
    last = time;
    recent.length = 0;
    return true;
  };
}
