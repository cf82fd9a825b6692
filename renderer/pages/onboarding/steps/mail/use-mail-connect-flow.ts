import { useMutation } from "@tanstack/react-query";
import { useEffect, useRef } from "react";
import type { HostSharing } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { type MailAttempt, type MailboxId, type MailProblem, runMailAttempt } from "./mail-attempt";

const PROBLEM_TEXTS: Readonly<Record<MailProblem, string>> = {
  thread: rendererCopy["gmail.accounts.main_thread_unavailable"],
  connect: rendererCopy["gmail.connect.error"],
  "connect-mail": rendererCopy["mail.connect.error"],
  permissions: rendererCopy["gmail.onboarding.permissions"],
  refresh: rendererCopy["gmail.onboarding.refresh_error"],
  "refresh-mail": rendererCopy["mail.onboarding.refresh_error"],
};

type Options = Readonly<{
  /** Whether Vesk can search a connected Gmail account already. Undefined until that is known. */
  connected: boolean | undefined;
  reservePresenter: HostSharing["reservePresenter"];
  /** Whether the step counts as done. */
  confirmProfile(signal: AbortSignal): Promise<boolean>;
  /** Gives the text of a failure. */
  onSkip(): Promise<string | undefined>;
}>;

export type MailConnectFlow = ReturnType<typeof useMailConnectFlow>;

export function useMailConnectFlow({ connected, reservePresenter, confirmProfile, onSkip }: Options) {
  const skip = useMutation({ mutationFn: onSkip });
  const running = useRef<AbortController>(undefined);
  const attempt = useMutation({
    mutationFn: (next: MailAttempt) =>
      runMailAttempt(next, confirmProfile).finally(() => {
        running.current = undefined;
      }),
  });
  useEffect(() => () => running.current?.abort(), []);

  const problem = attempt.data?.problem;
  const isConfirming = attempt.isPending && !attempt.variables.presenter;
  const isConnected =
    isConfirming ||
    attempt.data?.connected !== undefined ||
    (connected === true && problem !== "permissions");

  return {
    problem,
    isConnected,
    isUnknown: connected === undefined,
    pending: attempt.isPending ? attempt.variables.mailbox : undefined,
    isSkipping: skip.isPending,
    error: skip.isError
      ? rendererCopy["onboarding.error.complete"]
      : (skip.data ?? (problem && PROBLEM_TEXTS[problem])),
    /** Call it in the person's press. */
    start(mailbox: MailboxId | undefined, connect: MailAttempt["connect"]) {
      // A double click comes back before the button shows that it is busy.
      if (running.current) return;
      skip.reset();
      const controller = new AbortController();
      running.current = controller;
      attempt.mutate({
        mailbox: mailbox ?? attempt.data?.connected ?? "gmail",
        connect,
        presenter: isConnected ? undefined : reservePresenter(),
        controller,
      });
    },
    cancel: () => running.current?.abort(),
    skip: () => skip.mutate(),
  };
}
