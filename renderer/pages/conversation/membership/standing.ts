/** Why the viewer can't write in a thread, with the ways out. Each of those rejects when it fails. */
export type Standing = Readonly<
  | { kind: "invitation"; join(): Promise<"joined" | "unavailable">; decline?(): Promise<void> }
  | { kind: "blocked"; name: string; unblock?(): Promise<void> }
  | { kind: "archived"; restore(): Promise<void> }
  | { kind: "pending"; accept(): Promise<void>; archive(): Promise<void> }
>;
