import { isComposing } from "./localization/is-composing";
import { rendererCopy } from "./localization/renderer-copy";

// Whoever has asked for a chat writes on before its field is there. Only a real field knows accents, compositions, Backspace
// and what is pasted: one out of sight has the focus until then. What it takes is for that chat and no other.

/** Leaving its scope without a chat, it gives the focus back. */
export type TypingAhead = Disposable &
  Readonly<{
    /** The chat opens now, also for somebody who has been elsewhere meanwhile. */
    leadTo(threadId: string): void;
  }>;

/** Gets what was typed, which may be nothing, and the focus. */
type Take = (typed: string) => void;

type Ahead = {
  readonly field: HTMLTextAreaElement;
  /** What had the focus before. */
  readonly opener: Element | null;
  threadId?: string;
  isComposing?: boolean;
  /** For a field that still loads, or a chat that is asked for in its place. */
  isForNext?: boolean;
  /** What stands in for the field that the chat doesn't have yet. */
  standIn?: Take;
};

const takers = new Map<string, Take>();
/** Only while its field has the focus. */
let ahead: Ahead | undefined;

/** For a chat that still has to be made, from the press that asks for it. */
export function typeAhead(): TypingAhead {
  const own = ahead?.isForNext ? ahead : begin();
  own.isForNext = false;
  return {
    leadTo: (threadId) => leadTo(own, threadId),
    [Symbol.dispose]() {
      if (ahead === own && own.threadId === undefined) leave(own);
    },
  };
}

function begin(): Ahead {
  const own: Ahead = { field: createField(), opener: document.activeElement };
  const { field, opener } = own;
  // With its Enter, the field from which somebody has gone would send.
  const isFromField = opener?.matches(":read-write") ?? false;
  field.addEventListener("keydown", (event) => {
    const { key } = event;
    // These belong to what the person sees, and with nothing written yet so do those that a field would take.
    const isMeantElsewhere =
      /^(Tab|Escape)$/.test(key) || (!field.value && !isFromField && /^(Enter|Arrow|Page)/.test(key));
    if (isMeantElsewhere && !isComposing(event)) leave(own);
  });
  field.addEventListener("compositionstart", () => {
    own.isComposing = true;
  });
  field.addEventListener("compositionend", () => {
    own.isComposing = false;
    handOver();
  });
  field.addEventListener("blur", () => {
    // A window that goes to the back keeps its focus.
    if (document.hasFocus()) end(own);
  });
  listen(own);
  return own;
}

function leadTo(own: Ahead, threadId: string): void {
  own.threadId = threadId;
  if (ahead !== own && own.field.value) listen(own);
  handOver();
}

/**
 * For a chat that opens now: until it shows, the letters would still go into the one before, or into a search. Without a chat
 * another screen opens, which takes none.
 */
export function leadTypingTo(threadId: string | undefined): void {
  if (ahead?.threadId === threadId) return;
  const take = takers.get(threadId ?? "");
  if (threadId === undefined) end(ahead);
  else if (take) take("");
  else if (document.activeElement?.matches(":read-write")) leadTo(begin(), threadId);
}

/** From when the chat's own field is there. Returns the end of it. */
export function takeTypingAhead(threadId: string, take: Take): () => void {
  takers.set(threadId, take);
  handOver();
  return () => {
    if (takers.get(threadId) === take) takers.delete(threadId);
  };
}

/**
 * From a press that lets somebody write in the open chat: what they type is for the field that comes. Returns what calls it
 * off, for when none does.
 */
export function typeToComingField(threadId: string): () => void {
  const own = begin();
  own.standIn = takers.get(threadId);
  own.threadId = threadId;
  return () => {
    own.threadId = undefined;
    if (ahead === own) leave(own);
  };
}

/**
 * For a dialog or popup that still loads, and gives its first focus to a field: what is typed until then goes there, and to no
 * field that the person goes to before. Returns what calls it off.
 */
export function typeToNextField(hasLoaded: () => boolean): () => void {
  const own = begin();
  own.isForNext = true;
  const { field, opener } = own;
  field.addEventListener("blur", ({ relatedTarget: next }) => {
    const typed = typedIn(own);
    if (!own.isForNext || !typed || next === opener || !hasLoaded()) return;
    if (!(next instanceof HTMLElement) || !next.matches(":read-write")) return;
    next.addEventListener("focus", () => document.execCommand("insertText", false, typed), { once: true });
  });
  return () => {
    if (ahead === own && own.isForNext) leave(own);
  };
}

/** Whether somebody has gone on, by letters or by Enter, to what still loaded. */
export const hasTypedToNext = (): boolean => Boolean(ahead?.isForNext && ahead.field.value);

export const isTypingAhead = (place: Element): boolean => place === ahead?.field;

/** What the person themselves has given the focus, and where it returns to, unless a chat comes in its place. */
export const openerBehind = (focused: Element | null): Element | null =>
  ahead?.field === focused && ahead.threadId === undefined ? ahead.opener : focused;

function createField(): HTMLTextAreaElement {
  const field = document.createElement("textarea");
  field.ariaLabel = rendererCopy["chat.composer.field"];
  field.tabIndex = -1;
  // Where the composer will be, since suggestions of the system's show beside the caret.
  field.style.cssText =
    "position: fixed; inset: auto auto 0 50%; inline-size: 1px; opacity: 0; pointer-events: none";
  return field;
}

function listen(own: Ahead): void {
  document.body.append(own.field);
  own.field.focus({ preventScroll: true });
  end(ahead);
  ahead = own;
}

function leave(own: Ahead): void {
  const { opener, threadId } = own;
  // With a chat on its way, what was there before goes.
  if (threadId === undefined && opener instanceof HTMLElement) opener.focus({ preventScroll: true });
  end(own);
}

/** Also in a window in the back, where no event tells of a focus that moves. */
function end(own: Ahead | undefined): void {
  if (ahead === own) ahead = undefined;
  own?.field.blur();
  own?.field.remove();
}

function handOver(): void {
  const take = takers.get(ahead?.threadId ?? "");
  // A syllable that is being composed would come apart.
  if (!ahead || !take || take === ahead.standIn || ahead.isComposing) return;
  const own = ahead;
  take(typedIn(own));
  end(own);
}

/** An Enter that came too early sends nothing. */
const typedIn = ({ field }: Ahead): string => field.value.replace(/^\n+|\n+$/g, "");
