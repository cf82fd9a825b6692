import { use, useEffect, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { attachmentsText } from "@/renderer/transcript/messages/message-contents";
import { plainPreviewText, shortenedLine } from "@/renderer/transcript/rich-text/plain-preview-text";
import { isBrokenOff } from "@/renderer/transcript/rows/tool-parts";
import {
  type MessageRow,
  messageRowsIn,
  type TranscriptRow,
} from "@/renderer/transcript/rows/transcript-row";
import { senderName } from "@/renderer/transcript/senders/sender-name";
import { type ThreadPeople, ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import { toolStatusText } from "@/renderer/transcript/tools/tool-invocations";
import { type Arrival, createArrivalTracker } from "./arrival-tracker";

type Props = Readonly<{
  rows: readonly TranscriptRow[];
  isHistory: boolean;
  rowElement(key: string): HTMLElement | undefined;
}>;
type Announcement = Readonly<{ key: string; messageId: string | undefined; text: string }>;

const MOST_AT_ONCE = 5;
const SPOKEN_LENGTH = 300;
const LATEST_MS = 500;
/** The first card of its family loads its drawing. */
const CARD_PATIENCE_MS = 2000;
const LOOK_AGAIN_MS = 100;
/** Left standing, they would be met again by someone who reads on past the list. */
const KEPT_MS = 5000;

/** Tells a screen reader of new messages. The log itself is silent: its rows come and go as it scrolls. */
export function MessageAnnouncer({ rows, isHistory, rowElement }: Props) {
  const people = use(ThreadPeopleContext);
  const [track] = useState(() => createArrivalTracker(Date.now()));
  const [announcements, setAnnouncements] = useState<readonly Announcement[]>([]);

  const announce = useStableCallback(
    (arrivals: readonly Arrival[], patienceMs: number = CARD_PATIENCE_MS) => {
      const latest = arrivals.slice(-MOST_AT_ONCE);
      const cardOf = (row: MessageRow) => (row.kind === "tool" ? contentIn(rowElement(row.key)) : undefined);
      if (patienceMs > 0 && latest.flat().some((row) => cardOf(row)?.textContent === "")) {
        setTimeout(announce, LOOK_AGAIN_MS, latest, patienceMs - LOOK_AGAIN_MS);
        return;
      }
      const added = latest
        .flatMap((arrival) => announcementOf(arrival, people, (row) => waitingText(cardOf(row))) ?? [])
        .filter(hasRow(rows));
      if (added.length > 0) setAnnouncements((earlier) => [...earlier, ...added].slice(-MOST_AT_ONCE));
    },
  );
  useEffect(() => {
    const arrivals = track(rows, isHistory);
    // The frame in which an answer settles has enough to do.
    if (arrivals.length > 0) requestIdleCallback(() => announce(arrivals), { timeout: LATEST_MS });
  }, [rows, isHistory, track, announce]);

  // What somebody has deleted is nobody's to read any more.
  const remaining = announcements.filter(hasRow(rows));
  if (remaining.length < announcements.length) setAnnouncements(remaining);

  useEffect(() => {
    if (announcements.length === 0) return;
    const timer = setTimeout(() => setAnnouncements([]), KEPT_MS);
    return () => clearTimeout(timer);
  }, [announcements]);

  return (
    <div aria-live="polite" data-announcer className={VISUALLY_HIDDEN_STYLE}>
      {announcements.map(({ key, text }) => (
        <p key={key}>{text}</p>
      ))}
    </div>
  );
}

function hasRow(rows: readonly TranscriptRow[]): (announcement: Announcement) => boolean {
  return ({ messageId }) =>
    rows.findLast((row) => messageRowsIn(row).some((each) => each.messageId === messageId)) !== undefined;
}

/** Nothing for a message that only used a tool, unless its card waits for an answer or it came to nothing. */
function announcementOf(
  parts: Arrival,
  people: ThreadPeople | undefined,
  cardText: (row: MessageRow) => string,
): Announcement | undefined {
  const cards = parts.map(cardText).filter(Boolean);
  const last = parts.at(-1);
  const isEnd = last?.kind === "tool" && isBrokenOff(last.invocation) && !cardText(last);
  const end = isEnd && toolStatusText(last.invocation);
  const first = parts.find((row) => row.kind !== "tool") ?? (end || cards.length > 0 ? parts[0] : undefined);
  if (!first) return undefined;
  const name =
    senderName(first.author, people?.members, people?.viewerId) ?? rendererCopy["chat.typing.someone"];
  const texts = parts.filter((row) => row.kind === "text");
  const written = texts.map(({ text }) => text).join("\n\n");
  const words = texts.some(({ isPlain }) => isPlain)
    ? written.replace(/\s+/g, " ").trim()
    : plainPreviewText(written, 2 * SPOKEN_LENGTH);
  const said = shortenedLine([words, ...cards].filter(Boolean).join(" "), SPOKEN_LENGTH);
  const text = withAttachments(parts, [said, end].filter(Boolean).join(" "));
  return {
    key: first.key,
    messageId: first.messageId,
    text: text
      ? rendererCopy["chat.transcript.announce.message"]({ name, text })
      : rendererCopy["chat.transcript.announce.attachment"]({ name }),
  };
}

/** Without words, what was sent has a sentence of its own. */
function withAttachments(parts: Arrival, words: string): string {
  const row = parts.find((each) => each.kind === "attachments");
  if (!row || !words) return words;
  const name =
    row.attachments.length > 0 ? attachmentsText(row.attachments) : rendererCopy["chat.reply.preview.gif"];
  return rendererCopy["chat.media.label.detail"]({ name, detail: words });
}

/** Without the buttons that every message has. */
function contentIn(row: HTMLElement | undefined): HTMLElement | null {
  const describedBy = row?.querySelector("[data-message-row]")?.getAttribute("aria-describedby");
  return document.getElementById(describedBy ?? "");
}

function waitingText(card: HTMLElement | null | undefined): string {
  // biome-ignore lint/performance/useDomNodeTextContent: only as it is laid out do its lines stand apart
  return card?.querySelector("button:enabled") ? card.innerText.replace(/\s+/g, " ").trim() : "";
}
