/*
 * Keeps a visually hidden, polite live region in the page and fills it with one sentence for each
 * ringing call. The region is rendered even when there are no calls, because screen readers
 * announce changes inside a live region that is already there. Entries are keyed by thread, so
 * each one decides at its own mount whether it may speak.
 */
import { useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { IncomingCallLines } from "@/renderer/calls/hooks/incoming-call-lines";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { incomingCallNoticeLabels } from "@/renderer/calls/texts/incoming-call-texts";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { isWindowFocused } from "@/renderer/platform/page-attention";
import { useThreadSummary } from "@/renderer/threads/use-thread-summary";

type Props = Readonly<{ session: AccountSession; calls: IncomingCallLines }>;

/** Tells a screen reader who calls, wherever in the window that shows. */
export function RingingCallAnnouncer({ session, calls }: Props) {
  return (
    <div aria-live="polite" className={VISUALLY_HIDDEN_STYLE}>
      {[...calls].map(([threadId, { isDirect, line }]) => (
        <RingingCall key={threadId} {...{ session, threadId, isDirect, line }} />
      ))}
    </div>
  );
}

type CallProps = Readonly<{ session: AccountSession; threadId: string; isDirect: boolean; line: string }>;

function RingingCall({ session, threadId, isDirect, line }: CallProps) {
  const summary = useThreadSummary(session, threadId);
  // Whoever is elsewhere when it begins hears the system's notification.
  const [isHere] = useState(isWindowFocused);
  // The summary can be missing or unnamed at first. The sentence then appears, and is announced,
  // with the later render that has a title.
  if (!isHere || !summary?.isNamed) return null;
  return (
    <p>{`${GROUP_CALL_COPY.incomingCall}: ${summary.title}, ${incomingCallNoticeLabels(isDirect, line).line}`}</p>
  );
}
