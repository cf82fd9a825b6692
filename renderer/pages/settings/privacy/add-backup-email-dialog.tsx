/*
 * Adds a backup email in two steps inside one dialog: the person enters an address, receives a
 * code there and types it in. The address form stays mounted underneath, and the code page lies
 * over it as long as a sent code is remembered. Sending and checking run through one shared
 * action, which supplies the busy state, the error and the typed code. A successful check closes
 * the dialog.
 */
import { useState } from "react";
import { Dialog, type DialogProps } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { SentCode } from "@/renderer/platform/security/account-security";
import { MailboxCodeForm } from "@/renderer/security/codes/mailbox-code-form";
import { useAccountSecurityAction } from "@/renderer/security/use-account-security-action";
import { BackupEmailAddressForm } from "./backup-email-address-form";

type FlowProps = Readonly<{
  /**
   * Used for the first code and for each resend. The answer carries the hint to display and the
   * number of seconds before another code may be requested.
   */
  sendCode(email: string): Promise<SentCode>;
  add(email: string, code: string): Promise<void>;
}>;
type Props = FlowProps & Pick<DialogProps, "open" | "onOpenChange" | "finalFocus">;

export function AddBackupEmailDialog({ sendCode, add, onOpenChange, ...dialog }: Props) {
  return (
    <Dialog {...dialog} panel size="small" onOpenChange={onOpenChange}>
      <AddBackupEmail {...{ sendCode, add }} onAdded={() => onOpenChange(false)} />
    </Dialog>
  );
}

/**
 * Present only once a code has been sent, and so it also decides whether the code page is shown.
 * The resendAt field is in epoch milliseconds.
 */
type Sent = Readonly<{ email: string; hint: string; resendAt: number }>;

/** First the address, and then the code that was sent there. */
function AddBackupEmail({ sendCode, add, onAdded }: FlowProps & Readonly<{ onAdded(): void }>) {
  const track = useTrackAction();
  // Kept outside the form, so the address is still there when the person comes back from the code
  // page.
  const [email, setEmail] = useState("");
  const [sent, setSent] = useState<Sent>();
  const backToAddress = () => setSent(undefined);
  const { busy, error, code, setCode, run, leave } = useAccountSecurityAction<"send" | "check">(
    "Adding the backup email",
    backToAddress,
  );

  function send(address: string) {
    void run("send", async (isCurrent) => {
      const { hint, retryAfterSeconds } = await sendCode(address);
      // If this action is no longer the current one, its late answer must not open the code page
      // or clear what has been typed since.
      if (!isCurrent()) return;
      // A new code makes earlier input useless, so a resend starts with an empty field.
      setCode("");
      // Turns a waiting time into a point in time: 30 seconds become now plus 30,000 ms. The
      // address is stored with the code, so the check uses the one the code was sent to, not
      // whatever the field holds.
      setSent({ email: address, hint, resendAt: Date.now() + retryAfterSeconds * 1000 });
    });
  }

  function check(address: string, typed: string) {
    void run("check", async (isCurrent) => {
      await add(address, typed);
      // By now the address has been added in any case; only closing the dialog is skipped for an
      // outdated action.
      if (isCurrent()) onAdded();
    });
  }

  // Both pages share one error, so the address form gets it only while no code page covers it. The
  // code page can't be dismissed during a check, because the address may be added at that very
  // moment.
  return (
    <>
      <DialogHeader title={rendererCopy["settings.backup_email.add.title"]} />
      <DialogBody>
        <BackupEmailAddressForm
          email={email}
          onEmailChange={setEmail}
          isSending={busy === "send"}
          error={sent ? undefined : error}
          onSubmit={track("send_backup_email_code", send)}
        />
      </DialogBody>
      {sent && (
        <NavPage
          dismissible={busy !== "check"}
          onBack={() => {
            // Leaves the running action before the code page is taken away, so both the action and
            // the page are given up together.
            leave();
            backToAddress();
          }}
        >
          <DialogHeader title={rendererCopy["settings.backup_email.add.title"]} />
          <DialogBody>
            <MailboxCodeForm
              hint={sent.hint}
              submitLabel={rendererCopy["common.action.add"]}
              resendAt={sent.resendAt}
              {...{ code, error, busy }}
              onCodeChange={setCode}
              onSubmit={track("verify_backup_email_code", (typed) => check(sent.email, typed))}
              onResend={track("resend_backup_email_code", () => send(sent.email))}
            />
          </DialogBody>
        </NavPage>
      )}
    </>
  );
}
