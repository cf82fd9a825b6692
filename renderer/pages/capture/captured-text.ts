import * as z from "zod/mini";
import { type Draft, EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { hasContent } from "@/renderer/chat/outbox/draft-content";
import type { PlaceKind, Unfinished } from "@/renderer/chat/outbox/unfinished";
import { isDraft } from "@/renderer/chat/storage/chat-codec";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";

/** Whom a text is for, by the name that the person saw: the chat may be gone by now. */
export type Addressee = Readonly<{ threadId: string; title: string }>;

export type Captured = Draft &
  Addressee &
  Readonly<{
    /** Somebody wrote something else over it. Nothing is wrong with it. */
    isLeft?: boolean;
  }>;

/**
 * What is written in the panel. It is kept until it was sent, and whatever becomes of its chat, it stays with whom the
 * person saw while they wrote.
 */
export type CapturedText = Readonly<{
  /** Without one, what is written next is for the assistant. */
  addressee: Observable<Addressee | undefined>;
  choose(addressee: Addressee | undefined): void;
  draft(): Draft;
  /** `shown` is who stands over the field. */
  keep(draft: Draft, shown: Addressee): void;
  /**
   * Keeps a message beside the panel's text: one that made way for it, or that the service has refused after the panel had
   * gone. By then something else may be written.
   */
  giveBack(id: string, waiting: Captured | undefined): void;
  /** Makes one of those the panel's text. */
  resume(): Captured | undefined;
}>;

const addresseeSchema = z.object({ threadId: z.string(), title: z.string() });

const KIND: PlaceKind<Captured> = {
  name: "capture",
  fits: (value): value is Captured => isDraft(value) && z.safeParse(addresseeSchema, value).success,
};
/** Of the panel's own text, and of all that waits beside it. */
export const PANEL = { kind: KIND };

export function createCapturedText(unfinished: Pick<Unfinished, "get" | "set" | "find">): CapturedText {
  const addressee = createObservableValue<Addressee | undefined>(undefined);
  const draft = () => unfinished.get(PANEL) ?? EMPTY_DRAFT;
  choose(unfinished.get(PANEL));

  return {
    addressee,
    choose,
    draft,
    keep(next, shown) {
      const chosen = addressee.getSnapshot();
      // The screen may be a moment behind.
      const { threadId, title } = chosen && chosen.threadId !== shown.threadId ? chosen : shown;
      if (hasContent(next) || chosen) choose({ threadId, title });
      unfinished.set(PANEL, hasContent(next) ? { ...next, threadId, title } : undefined);
    },
    giveBack: (id, waiting) => unfinished.set({ ...PANEL, id }, waiting),
    resume() {
      const waiting = unfinished.find(KIND).filter(({ place }) => place.id !== undefined);
      // The person hasn't seen yet that one was refused.
      const next = waiting.find(({ value }) => !value.isLeft) ?? waiting.at(-1);
      if (!next) return undefined;
      unfinished.set(PANEL, next.value);
      unfinished.set(next.place, undefined);
      choose(next.value);
      return next.value;
    },
  };

  function choose(next: Addressee | undefined): void {
    const chosen = next && { threadId: next.threadId, title: next.title };
    const before = addressee.getSnapshot();
    if (!chosen || !before || !haveSameMembers(before, chosen)) addressee.set(chosen);
  }
}
