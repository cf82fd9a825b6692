import { useState } from "react";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { isLastingRefusal } from "@/renderer/platform/api/retries";
import { useSecondsUntil } from "@/renderer/platform/localization/use-seconds-until";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import { CODE_LENGTH } from "@/renderer/platform/sign-in/verification-code";
import type { ResendWait } from "@/renderer/platform/workspaces/workspace-joining";

/** A code that goes to the person's mailbox once they ask for it, and what they type of it. */
export function useSentCode(sendCode: () => Promise<ResendWait>) {
  const [text, change] = useState("");
  /** There once a code is on its way. */
  const [resendAt, setResendAt] = useState<number>();
  const { mutate, reset, isPending, isError } = useSingleMutation({ run: sendCode });
  return {
    text,
    change,
    isComplete: text.length === CODE_LENGTH,
    wasSent: resendAt !== undefined,
    resendIn: useSecondsUntil(resendAt),
    // Not with the mutation itself, which would still run when the code's field comes to take the focus.
    send: () =>
      mutate(undefined, {
        onSuccess({ resend_seconds }) {
          change("");
          setResendAt(Date.now() + resend_seconds * 1000);
        },
      }),
    isSending: isPending,
    hasFailed: isError,
    /** A refused code makes room for the next: a full field takes no keys. */
    noteFailure(error: unknown) {
      // What has changed meanwhile is refused, too, and the code still good.
      if (isLastingRefusal(error) && !hasStatus(error, 409)) change((now) => (now === text ? "" : now));
    },
    /** Another address wants another code. */
    forget() {
      change("");
      setResendAt(undefined);
      reset();
    },
  };
}
