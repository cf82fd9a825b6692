import { createLogger } from "@/packages/log/logger";
import type { ConnectOutcome } from "@/renderer/connectors/connect-attempts";
import { canSearchGmail } from "@/renderer/connectors/connector-account";
import { ConnectionFailedError } from "@/renderer/platform/host/connection-failed-error";
import type { OAuthPresenter } from "@/renderer/platform/sign-in/oauth-browser";

const log = createLogger("onboarding");

export type MailboxId = "gmail" | "icloud" | "outlook";

export type MailAttempt = Readonly<{
  mailbox: MailboxId;
  connect(presenter: OAuthPresenter, signal: AbortSignal): Promise<ConnectOutcome>;
  /** Without one the mailbox is connected already, and only waits for the service to say so. */
  presenter?: OAuthPresenter;
  controller: AbortController;
}>;

export type MailAttemptResult = Readonly<{ connected?: MailboxId; problem?: MailProblem }>;

export type MailProblem = "thread" | "connect" | "connect-mail" | "permissions" | "refresh" | "refresh-mail";

/** Connects a mailbox, and then makes sure that the service counts the step as done. Never rejects. */
export async function runMailAttempt(
  { mailbox, connect, presenter, controller }: MailAttempt,
  confirmProfile: (signal: AbortSignal) => Promise<boolean>,
): Promise<MailAttemptResult> {
  const { signal } = controller;
  const isGmail = mailbox === "gmail";
  const notConfirmed = isGmail ? "refresh" : "refresh-mail";
  let connected = presenter ? undefined : mailbox;
  try {
    if (presenter) {
      const outcome = await connect(presenter, signal);
      if (outcome.kind === "cancelled") return {};
      if (isGmail && !canSearchGmail(outcome.account)) return { problem: "permissions" };
      connected = mailbox;
    }
    return { connected, problem: (await confirmProfile(signal)) ? undefined : notConfirmed };
  } catch (error) {
    if (signal.aborted) return { connected };
    log.warning("Could not connect a mailbox", { error, metadata: { mailbox } });
    if (connected) return { connected, problem: notConfirmed };
    const isThreadMissing = error instanceof ConnectionFailedError && error.failure === "thread-unavailable";
    if (isThreadMissing) return { problem: "thread" };
    return { problem: isGmail ? "connect" : "connect-mail" };
  } finally {
    presenter?.close();
  }
}
