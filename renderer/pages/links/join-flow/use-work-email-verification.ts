import { useState } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSecondsUntil } from "@/renderer/platform/localization/use-seconds-until";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import { CODE_LENGTH } from "@/renderer/platform/sign-in/verification-code";
import type {
  WorkspaceEmailOptions,
  WorkspaceOnboardingTarget,
} from "@/renderer/platform/workspaces/workspace-joining";
import type { WorkspaceOnboardingApi } from "@/renderer/platform/workspaces/workspaces-api";

type Needs = Readonly<{
  client: WorkspaceOnboardingApi;
  signal: AbortSignal;
  target: WorkspaceOnboardingTarget;
  choices: WorkspaceEmailOptions;
  onVerified(email: string): void;
}>;

/** The person's own addresses are confirmed at once. Any other gets a code first. */
export function useWorkEmailVerification({ client, signal, target, choices, onVerified }: Needs) {
  const { emails, primary_email, email_hint } = choices;
  const track = useTrackAction();
  const [selected, setSelected] = useState(primary_email ?? emails[0] ?? "");
  const [other, setOther] = useState("");
  const [code, setCode] = useState("");
  /** There once a code is on its way. */
  const [resendAt, setResendAt] = useState<number>();
  const resendIn = useSecondsUntil(resendAt);

  const address = selected || other.trim();
  const isKnown = emails.includes(address);
  const awaitsCode = resendAt !== undefined;

  const sending = useSingleMutation({ run: () => client.sendCode(target, address, signal) });
  const verifying = useSingleMutation({
    run: () => client.verify(target, address, code || undefined, signal),
  });

  // What follows is given to the calls. So nobody joins who has left meanwhile, and the code's field comes when
  // nothing is busy any more, to take the focus.
  const send = track("send_verification_code", () =>
    sending.mutate(undefined, {
      onSuccess: ({ resend_seconds }) => setResendAt(Date.now() + resend_seconds * 1000),
    }),
  );
  const verify = track("verify_workspace_email", () =>
    verifying.mutate(undefined, { onSuccess: ({ email }) => onVerified(email) }),
  );

  function select(email: string) {
    setSelected(email);
    setCode("");
    setResendAt(undefined);
    sending.reset();
    verifying.reset();
  }

  return {
    picked: {
      selected,
      other,
      onSelect: select,
      onOther(text: string) {
        if (awaitsCode) select("");
        setOther(text);
      },
    },
    notice: noticeOf(awaitsCode, address, email_hint),
    /** Absent until one was sent. */
    code: awaitsCode
      ? {
          text: code,
          change(text: string) {
            setCode(text);
            verifying.reset();
          },
          error: verifying.isError ? rendererCopy["workspace.onboarding.code.failed"] : undefined,
          resendIn,
          resend: send,
        }
      : undefined,
    sendsCode: !awaitsCode && !isKnown,
    isReady: awaitsCode ? code.length === CODE_LENGTH : email_hint !== null || address !== "",
    isBusy: sending.isPending || verifying.isPending,
    error: sending.isError
      ? rendererCopy["workspace.onboarding.code.send_failed"]
      : verifying.isError && !awaitsCode
        ? rendererCopy["workspace.onboarding.email.verify_failed"]
        : undefined,
    submit: isKnown || awaitsCode ? verify : send,
  };
}

function noticeOf(awaitsCode: boolean, address: string, hint: string | null): string | undefined {
  if (awaitsCode) return rendererCopy["auth.mailbox.code.sent_to"]({ email: address || (hint ?? "") });
  return hint === null ? undefined : rendererCopy["workspace.onboarding.code.hint"]({ email: hint });
}
