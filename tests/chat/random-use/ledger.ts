export type Ledger = ReturnType<typeof createLedger>;

/** A message that the person sent or forwarded. */
export type Letter = {
  readonly threadId: string;
  /** What the person was told: `open` until `send` settles, and for ever when its page died first. */
  answer: "open" | "accepted" | "rejected";
  /** They asked to cancel, dismiss or discard it, and weren't told that this failed. */
  withdrawals: number;
  /** The service's messages that it became. */
  readonly messageIds: Set<string>;
};

/** What the person did and was told, noted down without a look into the engine. */
export function createLedger(threadIds: readonly string[]) {
  let texts = 0;
  return {
    /** The threads that the person uses and that nobody has deleted. */
    threadIds: new Set(threadIds),
    /** By `letterName`. */
    letters: new Map<string, Letter>(),
    /** Every text that has ever been a stored draft. */
    storedTexts: new Set([""]),
    /** Drafts that the person gave up for another: they wrote over them in a composer, or kept theirs against them. */
    replacedTexts: new Set<string>(),
    /** Messages that a changed history took away. */
    erasedIds: new Set<string>(),
    /** The person's highest read mark at the service, by thread. */
    serviceMarks: new Map<string, string>(),
    /** The newest message of the service that was counted towards a letter, by thread. */
    countedUpTo: new Map<string, string>(),
    /** Broken rules that came to light in the middle of a step. */
    complaints: [] as string[],
    /** Unlike any other, and still known by its start after an edit. */
    newText: () => `#${++texts}.`,
  };
}

/** Nothing for a text that isn't one of this run. A message is forwarded once at most, so its copy has a name too. */
export function letterName(text: string | undefined, isForwarded: boolean | undefined): string | undefined {
  const name = text?.match(/^#\d+\./)?.[0];
  return name && isForwarded ? `the forward of ${name}` : name;
}
