import type { Page } from "playwright-core";
import type { MessageRecord } from "@/stand-ins/service/chat/records";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { composer } from "./conversation";
import { until, untilFocused } from "./until";

/** What a chat shows between its header and its dock. All places are in pixels under the header. */
type View = Readonly<{
  thread: string;
  height: number;
  /** From the top, with those of which only a part shows. */
  messages: readonly ShownMessage[];
  /** Nobody reads what a list glides past by itself. */
  isReadable: boolean;
}>;

export type ShownMessage = Readonly<{ key: string; top: number; bottom: number }>;

export type Reader = Readonly<{
  view(): View;
  shows(message: MessageRecord): boolean;
  hasSeen(message: MessageRecord): boolean;
  /** They skip these on purpose, but not what is still being written at their end. */
  pass(messages: readonly MessageRecord[]): void;
  leaveComputer(): void;
  comeBack(): void;
  /** In frames, since a busy page stands still in the middle of a move. */
  hasRested(frames: number): Promise<boolean>;
  /** What was in view before may count only now, such as an answer that has just been finished. */
  untilAtRest(): Promise<void>;
}>;

const REST_FRAMES = 12;
const GLANCE_MS = 50;
/** What the client may still cover of a message that it takes for seen, as where it stands nearly at the end. */
const COVERED_PX = 25;
const NOTHING: View = { thread: "", height: 0, messages: [], isReadable: false };

/** A message keeps the name that the client gave it before it was sent. */
export const keyOf = ({ id, client_id }: MessageRecord): string => client_id ?? id;

/**
 * Loads the page anew, and follows what somebody sees of its chats: whatever ended in view while the list stood there, or
 * while they scrolled it by hand.
 */
export async function followReader(page: Page, { chat }: ServiceStandIn): Promise<Reader> {
  const seen = new Set<string>();
  let view = NOTHING;
  let isThere = true;

  /** What others say under a long answer is read, and so is the answer as far as it was. */
  const see = (messages: readonly MessageRecord[]) => {
    const lastOfOthers = messages.findLastIndex(({ role, client_id }) => role === "user" && !client_id);
    for (const [index, message] of messages.entries())
      if (message.status !== "in_progress" || index < lastOfOthers) seen.add(keyOf(message));
  };
  function read(before: View): void {
    if (!isThere || !view.isReadable || !view.thread) return;
    const messages = chat.messages({ thread: view.thread });
    const ended = new Set(endedIn(view));
    // A busy page draws few frames of a list that somebody scrolls.
    if (before.thread === view.thread && before.isReadable) for (const key of endedIn(before)) ended.add(key);
    const places = messages.flatMap((message, index) => (ended.has(keyOf(message)) ? [index] : []));
    see(messages.slice(places[0], (places.at(-1) ?? -1) + 1));
  }

  await page.exposeBinding("tellView", (_source, next: View) => {
    const before = view;
    view = next;
    read(before);
  });
  await page.addInitScript(tellViews, GLANCE_MS);
  await page.reload();
  await untilFocused(composer(page));

  const hasRested = (frames: number) =>
    page.evaluate(async (least) => {
      const { telling, stillFrames = 0 } = window as Telling;
      await telling;
      return stillFrames >= least;
    }, frames);
  return {
    view: () => view,
    shows: (message) => view.messages.some(({ key }) => key === keyOf(message)),
    hasSeen: (message) => seen.has(keyOf(message)),
    pass(messages) {
      const last = messages.findLastIndex(({ status }) => status !== "in_progress");
      for (const message of messages.slice(0, last + 1)) seen.add(keyOf(message));
    },
    leaveComputer() {
      isThere = false;
    },
    comeBack() {
      isThere = true;
      read(NOTHING);
    },
    hasRested,
    async untilAtRest() {
      await until(() => hasRested(REST_FRAMES));
      read(NOTHING);
    },
  };
}

const endedIn = ({ messages, height }: View): string[] =>
  messages.filter(({ bottom }) => bottom <= height + COVERED_PX).map(({ key }) => key);

type Telling = {
  tellView?(view: View): Promise<void>;
  telling?: Promise<void>;
  /** For how many frames the list has stood still. */
  stillFrames?: number;
};

/** Runs in the page, so it uses nothing of this module. */
function tellViews(glanceMs: number): void {
  const page = window as Telling;
  if (page.stillFrames !== undefined) return;
  page.stillFrames = 0;
  /** Somebody scrolls the list, until it rests or is led elsewhere. */
  let isByHand = false;
  let place = { path: "", top: 0, at: 0 };
  let last: View | undefined;
  let told = "";

  const look = () => {
    const list = document.querySelector("main [role=log]");
    const now = performance.now();
    const [path, top] = [location.pathname, list?.scrollTop ?? 0];
    const hasRested = now - place.at >= glanceMs;
    // A glide ends so slowly that nobody sees the last of it.
    const isStill = path === place.path && Math.abs(top - place.top) < 1;
    // A busy page can show a single frame for as long as anybody needs, and a hand goes on from what it sees.
    if (!isStill && last && (hasRested || isByHand)) tell({ ...last, isReadable: true });
    if (isStill && hasRested) isByHand = false;
    page.stillFrames = isStill ? (page.stillFrames ?? 0) + 1 : 0;
    place = { path, top, at: isStill ? place.at : now };
    const isReadable = isByHand || (isStill && hasRested);
    last = viewOf(list, isReadable);
    if (last) tell(last);
    requestAnimationFrame(lookAfterPaint);
  };
  const tell = (view: View) => {
    const text = JSON.stringify(view);
    if (text !== told) page.telling = page.tellView?.(view);
    told = text;
  };
  const viewOf = (list: Element | null, isReadable: boolean): View | undefined => {
    if (list?.ariaBusy !== "false") return undefined;
    const box = list.getBoundingClientRect();
    const { scrollPaddingTop, scrollPaddingBottom } = getComputedStyle(list);
    const top = box.top + (Number.parseFloat(scrollPaddingTop) || 0);
    const height = box.bottom - (Number.parseFloat(scrollPaddingBottom) || 0) - top;
    const messages: { key: string; top: number; bottom: number }[] = [];
    for (const row of list.querySelectorAll<HTMLElement>("[data-row-key]")) {
      const [key = ""] = row.dataset.rowKey?.split(":") ?? [];
      const place = row.getBoundingClientRect();
      const last = messages.at(-1);
      if (last?.key === key) last.bottom = place.bottom - top;
      else messages.push({ key, top: place.top - top, bottom: place.bottom - top });
    }
    const [, thread = ""] = /^\/threads\/(\w+)$/.exec(location.pathname) ?? [];
    const shown = messages.filter(({ top, bottom }) => bottom > 0 && top < height);
    return { thread, height, messages: shown, isReadable };
  };

  const painted = new MessageChannel();
  painted.port1.onmessage = look;
  const lookAfterPaint = () => painted.port2.postMessage(undefined);
  lookAfterPaint();
  const scroll = () => {
    isByHand = true;
    page.stillFrames = 0;
    place.at = performance.now();
  };
  const lead = () => {
    isByHand = false;
  };
  addEventListener("wheel", scroll, { capture: true, passive: true });
  for (const type of ["keydown", "click"]) addEventListener(type, lead, true);
}
