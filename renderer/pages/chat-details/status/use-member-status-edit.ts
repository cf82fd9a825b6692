import { useState } from "react";
import type { MemberStatus, MemberStatusChange } from "@/renderer/chat/model/members";
import { serviceTimeOf } from "@/renderer/platform/service-clock";
import { DEFAULT_EXPIRY, expiryMs, type StatusExpiry } from "./status-expiries";

/** The viewer's status as they are changing it. It always starts out with the usual end. */
export function useMemberStatusEdit(current: MemberStatus | undefined) {
  const [emoji, setEmoji] = useState(current?.emoji);
  const [text, setText] = useState(current?.text ?? "");
  const [expiry, setExpiry] = useState<StatusExpiry>(DEFAULT_EXPIRY);
  const trimmed = text.trim();
  return {
    emoji,
    setEmoji,
    text,
    setText,
    expiry,
    setExpiry,
    isEmpty: !emoji && trimmed === "",
    isChanged:
      emoji !== current?.emoji || trimmed !== (current?.text ?? "").trim() || expiry !== DEFAULT_EXPIRY,
    /** What to save now: the status lasts from this moment. */
    change(): MemberStatusChange {
      const duration = expiryMs(expiry);
      return {
        emoji,
        text: trimmed || undefined,
        expiresAt: duration === undefined ? undefined : new Date(serviceTimeOf(Date.now()) + duration),
      };
    },
  };
}
