/** Why the viewer can't write in a thread, with the ways out. Each of those rejects when it fails. */
export type Standing = Readonly<
  | { kind: "invitation"; join(): Promise<"joined" | "unavailable">; decline?(): Promise<void> }
  /** Who asked for the chat and is blocked now leaves their request behind, which can be archived. */
  | { kind: "blocked"; name: string; unblock?(): Promise<void>; archive?(): Promise<void> }
  | { kind: "archived"; restore(): Promise<void> }
  | { kind: "pending"; accept(): Promise<void>; archive(): Promise<void> }
>;
