/*
 * Holds the state of a form in which a person picks or types a work address and confirms it. An
 * address among `emails` goes straight to `verify`, while any other first has a code sent through
 * `useSentCode`, after which `submit` turns from sending into verifying. A code belongs to the
 * address it was sent for, so changing the address forgets the code and the last failure with it.
 */
import { useState } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import type {
  WorkspaceEmailOptions,
  WorkspaceOnboardingTarget,
} from "@/renderer/platform/workspaces/workspace-joining";
import type { WorkspaceOnboardingApi } from "@/renderer/platform/workspaces/workspaces-api";
import { useSentCode } from "./use-sent-code";

type Needs = Readonly<{
  client: WorkspaceOnboardingApi;
  target: WorkspaceOnboardingTarget;
  choices: WorkspaceEmailOptions;
  /**
   * Gets the address that the service returns from `verify`, not the one that was typed.
   */
  onVerified(email: string): void;
}>;

/** The person's own addresses are confirmed at once. Any other gets a code first. */
export function useWorkEmailVerification({ client, target, choices, onVerified }: Needs) {
  const { emails, primary_email, email_hint } = choices;
  const track = useTrackAction();
  // Read from the choices on the first render only, so a caller with new choices must mount the
  // form again. Nothing selected means that the person types an address.
  const [selected, setSelected] = useState(primary_email ?? emails[0] ?? "");
  const [other, setOther] = useState("");

  // Stays empty if nothing is selected or typed, which `isReady` accepts only when the service has
  // given a hint.
  const address = selected || other.trim();
  const isKnown = emails.includes(address);

  const code = useSentCode(() => client.sendCode(target, address));
  const awaitsCode = code.wasSent;
  const verifying = useSingleMutation({
    // Without a typed code, `undefined` is sent in its place, as for the person's own addresses.
    run: () => client.verify(target, address, code.text || undefined),
    onError: code.noteFailure,
  });

  const send = track("send_verification_code", () => code.send());
  // What follows is given to the call, so that it leads nobody on who has left meanwhile.
  const verify = track("verify_workspace_email", () =>
    verifying.mutate(undefined, { onSuccess: ({ email }) => onVerified(email) }),
  );

  function select(email: string) {
    setSelected(email);
    code.forget();
    verifying.reset();
  }

  return {
    picked: {
      selected,
      other,
      onSelect: select,
      onOther(text: string) {
        // The code went to the address as it was before this keystroke.
        if (awaitsCode) select("");
        setOther(text);
      },
    },
    notice: noticeOf(awaitsCode, address, email_hint),
    /** Absent until one was sent. */
    code: awaitsCode
      ? {
          text: code.text,
          // Typing takes away the error of the code that was refused before.
          change(text: string) {
            code.change(text);
            verifying.reset();
          },
          error: verifying.isError ? rendererCopy["workspace.onboarding.code.failed"] : undefined,
          resendIn: code.resendIn,
          resend: send,
        }
      : undefined,
    sendsCode: !awaitsCode && !isKnown,
    isReady: awaitsCode ? code.isComplete : email_hint !== null || address !== "",
    isBusy: code.isSending || verifying.isPending,
    error: code.hasFailed
      ? rendererCopy["workspace.onboarding.code.send_failed"]
      : verifying.isError && !awaitsCode
        ? rendererCopy["workspace.onboarding.email.verify_failed"]
        : undefined,
    submit: isKnown || awaitsCode ? verify : send,
  };
}

function noticeOf(awaitsCode: boolean, address: string, hint: string | null): string | undefined {
  // With only a hint to go by, no address was typed, and the hint names the mailbox instead.
  if (awaitsCode) return rendererCopy["auth.mailbox.code.sent_to"]({ email: address || (hint ?? "") });
  return hint === null ? undefined : rendererCopy["workspace.onboarding.code.hint"]({ email: hint });
}
