import type { SendDraft } from "@/renderer/chat/model/draft";

export type LinedSend = Readonly<{
  draft: SendDraft;
  /** To where the composer wrote when it left the field. By its turn that may be another chat. */
  send(draft: SendDraft): Promise<void>;
  uploads: Readonly<{ commit(): void; restore(): void }>;
}>;

/** The sends that have left the field and that the owner hasn't accepted yet. They go to it one at a time. */
export type SendLine = Readonly<{
  add(send: LinedSend): void;
  /** Oldest first. Each has the client id by which it can be edited while it is on its way. */
  drafts(): readonly SendDraft[];
  /** For one that waits behind others. */
  takeOut(clientId: string): LinedSend | undefined;
  /** Resolves once nothing is in it. */
  emptied(): Promise<void>;
}>;

type Needs = Readonly<{
  onAccepted(draft: SendDraft): void;
  /** With the failed send come those behind it, which would otherwise overtake it. */
  onFailed(sends: readonly LinedSend[], error: unknown): void;
}>;

export function createSendLine({ onAccepted, onFailed }: Needs): SendLine {
  const waiting: LinedSend[] = [];
  let isRunning = false;
  let running = Promise.resolve();

  return {
    add(next) {
      waiting.push({ ...next, draft: { clientId: crypto.randomUUID(), ...next.draft } });
      if (!isRunning) running = run();
    },
    drafts: () => waiting.map(({ draft }) => draft),
    takeOut(clientId) {
      const place = waiting.findIndex(({ draft }) => draft.clientId === clientId);
      return place > 0 ? waiting.splice(place, 1)[0] : undefined;
    },
    emptied: () => running,
  };

  async function run(): Promise<void> {
    isRunning = true;
    for (let first = waiting[0]; first; first = waiting[0]) {
      try {
        await first.send(first.draft);
      } catch (error) {
        onFailed(waiting.splice(0), error);
        continue;
      }
      waiting.shift();
      first.uploads.commit();
      onAccepted(first.draft);
    }
    isRunning = false;
  }
}
