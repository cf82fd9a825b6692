import { useEffect } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { recordingsOf } from "@/renderer/composer/dictation/recordings";

/** What was said in a chat gets its words while the person is elsewhere, and after a restart or an outage. */
export function useRecordings({ chat, reach }: AccountSession): void {
  useEffect(() => {
    const retryWhenReached = () => reach.getSnapshot() && recordingsOf(chat).retryAll();
    retryWhenReached();
    return reach.subscribe(retryWhenReached);
  }, [chat, reach]);
}
