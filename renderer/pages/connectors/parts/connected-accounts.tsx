/*
 * Lists a connector's accounts with their actions and puts a question before a disconnect. The
 * account in question is held in state: setting it opens the dialog, and a change of the dialog's
 * open state clears it. The list itself belongs to the caller, so a row only goes once new
 * accounts come in after onDisconnect.
 */
import { type ReactNode, useRef, useState } from "react";
import {
  accountDisplayName,
  type ConnectorAccount,
  needsReconnect,
} from "@/renderer/connectors/connector-account";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./connected-accounts.module.css";
import { ConnectorAccountRow } from "./connector-rows";

type Props = Readonly<{
  /** The connector's name. */
  provider: string;
  accounts: readonly ConnectorAccount[];
  tileOf(account: ConnectorAccount): ReactNode;
  /** Of an account that works. */
  detailOf(account: ConnectorAccount): ReactNode;
  /** Stands beside the detail. */
  signInOf?(account: ConnectorAccount): ReactNode;
  /**
   * Disables the reconnect and disconnect buttons of all the rows at once. It isn't passed to the
   * dialog, so a question that is already open can still be confirmed.
   */
  busy: boolean;
  /** Absent where nothing can be connected. */
  onReconnect?(): void;
  /**
   * Both texts are functions of the account, since they are worked out for the one being asked
   * about.
   */
  question: Readonly<{
    description(account: ConnectorAccount): string;
    confirmLabel(account: ConnectorAccount): string;
  }>;
  /**
   * Runs on the dialog's confirm, not on the click in the row.
   */
  onDisconnect(account: ConnectorAccount): void;
}>;

/** The accounts on a connector's page. A disconnect asks first. */
export function ConnectedAccounts(props: Props) {
  const { provider, accounts, tileOf, detailOf, signInOf, busy, onReconnect, question, onDisconnect } = props;
  const track = useTrackAction();
  // Undefined means that no question is open.
  const [asked, setAsked] = useState<ConnectorAccount>();
  // Keeps the account after `asked` is cleared, so the dialog stays mounted with its texts while
  // `open` is already false. The confirm uses this value too, and so doesn't depend on whether the
  // dialog reports its closing first.
  const askedLast = useLastDefined(asked);
  const list = useRef<HTMLDivElement>(null);
  // The button that opened the dialog can go together with its row, so the focus can't count on
  // returning there once the dialog has closed.
  const finalFocus = useFocusSuccessor(list);

  // The div renders even without accounts, so the ref still has an element after the last row is
  // gone. Its tabIndex of -1 lets code focus it without making it a tab stop.
  return (
    <div ref={list} tabIndex={-1} className={styles.list}>
      {accounts.length > 0 && (
        <OptionGroup>
          {accounts.map((account) => (
            <ConnectorAccountRow
              key={account.handle}
              tile={tileOf(account)}
              title={accountDisplayName(account)}
              detail={
                <span className={styles.detail}>
                  {needsReconnect(account) ? (
                    <span className={styles.warning}>
                      {rendererCopy["connected_accounts.status.reconnect_required"]}
                    </span>
                  ) : (
                    <span>{detailOf(account)}</span>
                  )}
                  {signInOf?.(account)}
                </span>
              }
              actions={
                <>
                  {needsReconnect(account) && onReconnect && (
                    <Button
                      variant="glass"
                      size="small"
                      disabled={busy}
                      focusableWhenDisabled
                      aria-label={rendererCopy["connectors.action.reconnect_account"]({
                        account: accountDisplayName(account),
                      })}
                      onClick={onReconnect}
                    >
                      {rendererCopy["connectors.action.reconnect"]}
                    </Button>
                  )}
                  <Button
                    variant="tertiary"
                    size="small"
                    disabled={busy}
                    focusableWhenDisabled
                    aria-label={disconnectLabel(account)}
                    onClick={track("disconnect_account", () => setAsked(account))}
                  >
                    {rendererCopy["gmail.accounts.action.disconnect"]}
                  </Button>
                </>
              }
            />
          ))}
        </OptionGroup>
      )}
      {askedLast && (
        <ConfirmDialog
          open={asked !== undefined}
          onOpenChange={() => setAsked(undefined)}
          title={rendererCopy["connected_accounts.dialog.disconnect_title"]({ provider })}
          description={question.description(askedLast)}
          confirmLabel={question.confirmLabel(askedLast)}
          onConfirm={() => onDisconnect(askedLast)}
          finalFocus={finalFocus}
        />
      )}
    </div>
  );
}

/**
 * Names the account as the row's title does, so the disconnect buttons of several rows sound
 * different to a screen reader.
 */
export function disconnectLabel(account: ConnectorAccount): string {
  return rendererCopy["gmail.accounts.action.disconnect_email"]({ email: accountDisplayName(account) });
}
