export type TypistActor = Readonly<
  { kind: "person"; userId: string } | { kind: "vesk"; turnId: string; activity?: string }
>;

/** `since` is in epoch milliseconds. */
export type Typist = Readonly<{ actor: TypistActor; since: number }>;

/** With `coversVesk` the list speaks for the assistant too: if it isn't in there, it isn't typing. */
export type Typists = Readonly<{ typists: readonly Typist[]; coversVesk: boolean }>;

export type TurnState = Readonly<{
  revision: number;
  activeTurn?: Readonly<{ turnId: string }>;
  hasBackgroundWork: boolean;
  /** The newest message that the assistant has read. */
  agentReadMessageId?: string;
}>;

/** The assistant stays the same typist while its activity changes. */
export function typistActorsEqual(a: TypistActor, b: TypistActor): boolean {
  return a.kind === "person"
    ? b.kind === "person" && a.userId === b.userId
    : b.kind === "vesk" && a.turnId === b.turnId;
}
