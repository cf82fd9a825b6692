/*
 * Lets the person choose which connected e-mail account signs them in. The mark beside an account
 * shows that it is the one, offers to make it so, or stays away. A click on the offer leads the
 * owner to set a question, which the dialog then asks, and confirming passes on the handle and
 * revision. Errors of the change itself are turned into text by the last function.
 */
import { accountDisplayName, type ConnectorAccount } from "@/renderer/connectors/connector-account";
import { ToneBadge } from "@/renderer/design/composites/status/tone-badge";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { CheckIcon } from "@/renderer/design/foundation/icons/icons";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { PrimaryEmailChangeError, type PrimaryEmailState } from "@/renderer/platform/security/primary-email";
import { describeAccountSecurityError } from "@/renderer/platform/security/security-texts";

type MarkProps = Readonly<{
  account: ConnectorAccount;
  state: PrimaryEmailState;
  disabled: boolean;
  onChoose(): void;
}>;

/** Whether the account's e-mail signs the person in, or could. */
export function SignInEmailMark({ account, state, disabled, onChoose }: MarkProps) {
  const track = useTrackAction();
  // The state has its own list of accounts, matched by handle. A connected account may be missing
  // from it.
  const listed = state.accounts.find(({ handle }) => handle === account.handle);
  if (listed?.isPrimary)
    return (
      <ToneBadge tone="success" leading={<CheckIcon size={12} />}>
        {rendererCopy["connectors.sign_in.primary"]}
      </ToneBadge>
    );
  // Covers an account that isn't listed as well as one that is listed but can't become primary.
  if (!listed?.canMakePrimary) return null;
  // Several accounts can show this same label, so the aria-label adds the account's name to tell
  // the buttons apart.
  const label = rendererCopy["connectors.sign_in.action"];
  return (
    <Button
      variant="glass"
      size="small"
      disabled={disabled}
      aria-label={`${label}: ${accountDisplayName(account)}`}
      onClick={track("primary_email_choose", onChoose)}
    >
      {label}
    </Button>
  );
}

/** The state is the one that the person chose from. */
export type PrimaryEmailQuestion = Readonly<{ account: ConnectorAccount; state: PrimaryEmailState }>;

type DialogProps = Readonly<{
  /**
   * Undefined closes the dialog.
   */
  question: PrimaryEmailQuestion | undefined;
  onClose(): void;
  onConfirm(handle: string, revision: number): void;
}>;

export function PrimaryEmailConfirmDialog({ question, onClose, onConfirm }: DialogProps) {
  const track = useTrackAction();
  // Holds on to the last question after the owner clears it, so that the dialog still has its
  // account and text when it is told to close. Before the first question there is nothing to draw.
  const shown = useLastDefined(question);
  if (!shown) return null;
  const { account, state } = shown;
  // Whether this choice would also swap the backup address, in which case the message has to say
  // so.
  const swaps = state.accounts.some(
    ({ handle, willSwapBackup }) => handle === account.handle && willSwapBackup,
  );
  const message = rendererCopy[swaps ? "connectors.sign_in.message_swap" : "connectors.sign_in.message"];
  // The revision comes from the question's own state and not from a newer one, so the receiver can
  // tell that a choice was made on settings that have changed since.
  return (
    <ConfirmDialog
      open={question !== undefined}
      onOpenChange={onClose}
      destructive={false}
      title={rendererCopy["connectors.sign_in.title"]}
      description={message({ email: accountDisplayName(account) })}
      confirmLabel={rendererCopy["connectors.sign_in.action"]}
      onConfirm={track("primary_email_confirm", () => onConfirm(account.handle, state.revision))}
    />
  );
}

const CHANGE_ERRORS = {
  "settings-changed": rendererCopy["connectors.sign_in.error.settings_changed"],
  reconnect: rendererCopy["connectors.sign_in.error.reconnect"],
  "sign-in-again": rendererCopy["connectors.sign_in.error.sign_in_again"],
  unavailable: rendererCopy["connectors.sign_in.error.unavailable"],
};

export function primaryEmailErrorText(error: unknown): string {
  // The reason is used as a key, so a new reason needs an entry in CHANGE_ERRORS. Other errors go
  // to the general account security texts.
  if (error instanceof PrimaryEmailChangeError) return CHANGE_ERRORS[error.reason];
  return describeAccountSecurityError(error, CHANGE_ERRORS.unavailable);
}
