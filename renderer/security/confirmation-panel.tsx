/*
 * Offers the ways that both the guarded change accepts and this run supports, and carries out the
 * chosen one. A passkey goes straight to `request.attempt`, while a mailbox first gets a code and
 * opens a page over the choice, where the typed code is attempted. All steps go through one
 * `useAccountSecurityAction`, so only one runs at a time and they share one error and one code.
 * `sent` decides which of the two pages is in front, and thereby where the error appears.
 */
import { useState } from "react";
import { DialogBody, DialogFooter, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { SentCode } from "@/renderer/platform/security/account-security";
import type { ConfirmationMailbox, ConfirmationMethod } from "@/renderer/platform/security/confirmation";
import type { PendingConfirmation } from "@/renderer/platform/security/confirmation-broker";
import type { PasskeyCredential } from "@/renderer/platform/sign-in/passkey-device";
import { MailboxCodeForm } from "./codes/mailbox-code-form";
import { type IsCurrent, useAccountSecurityAction } from "./use-account-security-action";

/** How this run can confirm the person. */
export type ConfirmationWays = Readonly<{
  /**
   * Resolves once the code is sent, with the address to show and the seconds until another may be
   * asked for.
   */
  sendCode(via: ConfirmationMailbox, signal: AbortSignal): Promise<SentCode>;
  /** Absent where the run has no passkeys. */
  confirmWithPasskey?(signal: AbortSignal): Promise<PasskeyCredential>;
}>;

type Props = ConfirmationWays & Readonly<{ request: PendingConfirmation }>;

/**
 * The names that are tracked for each choice. The `satisfies` makes a new confirmation method a
 * type error until it has a name here.
 */
const ACTIONS = {
  passkey: "confirm_with_passkey",
  "sign-in-email": "confirm_with_sign_in_email",
  "backup-email": "confirm_with_backup_email",
} as const satisfies Record<ConfirmationMethod, string>;

const title = rendererCopy["settings.backup_email.confirm.title"];

/** Lets the person choose how to confirm that it is them, and then does it. */
export function ConfirmationPanel({ request, sendCode, confirmWithPasskey }: Props) {
  const track = useTrackAction();
  // Set while the code page is open. `resendAt` is in milliseconds, on the clock of `Date.now()`.
  const [sent, setSent] = useState<Readonly<{ via: ConfirmationMailbox; hint: string; resendAt: number }>>();
  // "send" and "check" are steps of the code page, apart from the methods, so that neither marks a
  // button of the choice as loading and only "check" keeps the page from being left. The callback
  // closes the code page when a failure has made the sent code useless.
  const { busy, error, code, setCode, run, leave } = useAccountSecurityAction<
    ConfirmationMethod | "send" | "check"
  >("Confirming it’s the person", () => setSent(undefined));
  // An error belongs to the page in front: with a code sent, the form shows it and the choice
  // stays quiet.
  const choiceError = sent ? undefined : error;
  // Holds the text while the notice folds away, when `choiceError` is already undefined.
  const shownError = useLastDefined(choiceError);
  const { methods, hints } = request.required;
  // A passkey counts only if the run can ask for one, and a mailbox only if there is a hint to
  // name it by. For the methods passkey and sign-in-email, with a hint for the latter and no
  // `confirmWithPasskey`, one button is left.
  const ways = methods.filter((method) => (method === "passkey" ? confirmWithPasskey : hints[method]));

  if (ways.length === 0) {
    return (
      <>
        <DialogHeader title={title} description={rendererCopy["settings.backup_email.confirm.unavailable"]} />
        <DialogFooter
          primary={<Button onClick={request.cancel}>{rendererCopy["common.action.done"]}</Button>}
        />
      </>
    );
  }
  return (
    <>
      <DialogHeader title={title} description={rendererCopy["account_security.confirm.message"]} />
      <DialogBody>
        <Stack gap="xs">
          {ways.map((method) => (
            <Button
              key={method}
              variant="secondary"
              loading={busy === method}
              disabled={busy !== undefined}
              onClick={track(ACTIONS[method], () => choose(method))}
            >
              {method === "passkey"
                ? rendererCopy["auth.passkey.action.use"]
                : rendererCopy["settings.backup_email.confirm.email"]({ email: hints[method] ?? "" })}
            </Button>
          ))}
          <Reveal open={choiceError !== undefined} gap={8}>
            <Notice>{shownError}</Notice>
          </Reveal>
        </Stack>
      </DialogBody>
      {sent && (
        <NavPage label={title} dismissible={busy !== "check"} onBack={leaveCode}>
          <DialogHeader title={title} />
          <DialogBody>
            <MailboxCodeForm
              {...sent}
              {...{ code, error, busy }}
              submitLabel={rendererCopy["common.action.confirm"]}
              onCodeChange={setCode}
              onSubmit={track("verify_confirmation_code", (typed: string) =>
                run("check", () => request.attempt({ via: sent.via, code: typed })),
              )}
              onResend={track("resend_confirmation_code", () =>
                run("send", (isCurrent) => mailCode(sent.via, isCurrent)),
              )}
            />
          </DialogBody>
        </NavPage>
      )}
    </>
  );

  function choose(method: ConfirmationMethod): void {
    // The method doubles as the name of the step, which is how its own button comes to show the
    // loading state.
    void run(method, async (isCurrent) => {
      if (method !== "passkey") await mailCode(method, isCurrent);
      else if (confirmWithPasskey) {
        // The passkey is asked for first, under the request's signal, so closing the dialog also
        // ends the wait for it. If that fails, no attempt is made.
        await request.attempt({ passkey: await confirmWithPasskey(request.signal) });
      }
    });
  }

  async function mailCode(via: ConfirmationMailbox, isCurrent: IsCurrent): Promise<void> {
    const { hint, retryAfterSeconds } = await sendCode(via, request.signal);
    // The person may have gone back while the code was being sent. Setting `sent` then would open
    // the page that they just left.
    if (!isCurrent()) return;
    // Going back keeps what was typed, so the field is emptied here for the code that is on its
    // way.
    setCode("");
    // Seconds become a point in time: a wait of 30 gives a moment 30,000 ms from now.
    setSent({ via, hint, resendAt: Date.now() + retryAfterSeconds * 1000 });
  }

  function leaveCode(): void {
    // Disowns the running step, so that when its call ends later, its error isn't shown and
    // `mailCode` stops at its check. The call itself isn't aborted.
    leave();
    setSent(undefined);
  }
}
