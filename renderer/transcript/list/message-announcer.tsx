import { use, useEffect, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { copiedText } from "@/renderer/transcript/rich-text/copied-markdown";
import { parseMarkdown } from "@/renderer/transcript/rich-text/parse-markdown";
import { messageRowsIn, type TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import { senderName } from "@/renderer/transcript/senders/sender-name";
import { type ThreadPeople, ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import { type Arrival, createArrivalTracker } from "./arrival-tracker";

type Props = Readonly<{ rows: readonly TranscriptRow[]; isHistory: boolean }>;
type Announcement = Readonly<{ key: string; messageId: string | undefined; text: string }>;

const MOST_AT_ONCE = 5;
const SPOKEN_LENGTH = 300;
/** Enough to fill what is spoken, also where much of it is marks and addresses. */
const PARSED_LENGTH = 2000;
const LATEST_MS = 500;
/** Left standing, they would be met again by someone who reads on past the list. */
const KEPT_MS = 5000;

/** Tells a screen reader of new messages. The log itself is silent: its rows come and go as it scrolls. */
export function MessageAnnouncer({ rows, isHistory }: Props) {
  const people = use(ThreadPeopleContext);
  const [track] = useState(() => createArrivalTracker(Date.now()));
  const [announcements, setAnnouncements] = useState<readonly Announcement[]>([]);

  const announce = useStableCallback((arrivals: readonly Arrival[]) => {
    const added = arrivals
      .slice(-MOST_AT_ONCE)
      .flatMap((arrival) => announcementOf(arrival, people) ?? [])
      .filter(hasRow(rows));
    if (added.length > 0) setAnnouncements((earlier) => [...earlier, ...added].slice(-MOST_AT_ONCE));
  });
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

/** Nothing for a message that only used a tool. */
function announcementOf(parts: Arrival, people: ThreadPeople | undefined): Announcement | undefined {
  const first = parts.find((row) => row.kind !== "tool");
  if (!first) return undefined;
  const name =
    senderName(first.author, people?.members, people?.viewerId) ?? rendererCopy["chat.typing.someone"];
  const text = spokenText(parts.flatMap((row) => (row.kind === "text" ? row.text : [])).join("\n\n"));
  return {
    key: first.key,
    messageId: first.messageId,
    text: text
      ? rendererCopy["chat.transcript.announce.message"]({ name, text })
      : rendererCopy["chat.transcript.announce.attachment"]({ name }),
  };
}

function spokenText(markdown: string): string {
  const { root } = parseMarkdown(markdown.slice(0, PARSED_LENGTH));
  const text = copiedText(root).replace(/\s+/g, " ").trim();
  if (text.length <= SPOKEN_LENGTH) return text;
  return `${[...text]
    .slice(0, SPOKEN_LENGTH)
    .join("")
    .replace(/ \S{0,30}$/, "")}…`;
}
