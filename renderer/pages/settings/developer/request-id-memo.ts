export type RequestIdMemo = Readonly<{
  id(message: string, threadId: string | undefined, attachmentIds: readonly string[]): string;
  reset(): void;
}>;

/** Gives the same request the same id however often it is sent, and every other request a new one. */
export function createRequestIdMemo(): RequestIdMemo {
  let last: Readonly<{ key: string; id: string }> | undefined;
  return {
    id(message, threadId, attachmentIds) {
      const key = JSON.stringify([message, threadId ?? null, attachmentIds]);
      if (last?.key !== key) last = { key, id: crypto.randomUUID() };
      return last.id;
    },
    reset() {
      last = undefined;
    },
  };
}
