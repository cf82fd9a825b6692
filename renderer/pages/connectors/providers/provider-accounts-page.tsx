/*
 * Shows one provider's accounts and lets the person connect, reconnect or disconnect them and, for
 * mail, choose the address that signs them in. Inventory, activity and the state of a primary
 * change come from the caller, and what the person does goes back through callbacks. The page
 * itself keeps just the pending question: choosing an address sets it, the dialog asks, and a
 * confirmation hands the handle and revision to onChoosePrimary. One busy flag ties connects,
 * removals and primary changes together, so that one can't be started here while another runs.
 */
import { useState } from "react";
import { accountDisplayName, type ConnectorAccount } from "@/renderer/connectors/connector-account";
import { accountsIn, type ConnectorInventory } from "@/renderer/connectors/provider-inventories";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import type { ConnectorActivity } from "@/renderer/pages/connectors/connector-activity";
import {
  CONNECTOR_CATALOGUE,
  type ProviderKey,
  providerBrand,
  providerFamily,
  providerName,
} from "@/renderer/pages/connectors/connector-catalogue";
import { ConnectNotice } from "@/renderer/pages/connectors/parts/connect-notice";
import { ConnectedAccounts, disconnectLabel } from "@/renderer/pages/connectors/parts/connected-accounts";
import { ConnectorPage } from "@/renderer/pages/connectors/parts/connector-page";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { PrimaryEmailState } from "@/renderer/platform/security/primary-email";
import { ProviderAccountTile } from "./provider-tile";
import {
  PrimaryEmailConfirmDialog,
  type PrimaryEmailQuestion,
  primaryEmailErrorText,
  SignInEmailMark,
} from "./sign-in-email";

type Props = Readonly<{
  provider: ProviderKey;
  inventory: ConnectorInventory;
  /** The names of workspaces. */
  sharedWith(account: ConnectorAccount): readonly string[];
  activity: ConnectorActivity;
  onBack(): void;
  /** Absent where this client can't connect the provider. */
  onConnect?(): void;
  onCancel(): void;
  onDisconnect(account: ConnectorAccount): void;
  onRetry(): void;
  /** Which of the person's e-mail accounts signs them in. */
  primaryEmail?: PrimaryEmailState;
  /**
   * True during a change from any provider's page, as the caller runs them all through one
   * mutation.
   */
  changingPrimary: boolean;
  /**
   * Undefined unless the last change was started for this provider, so that one page doesn't show
   * another's error.
   */
  primaryError: unknown;
  /**
   * The revision is that of the state on show when the person chose, which may be older than the
   * current one.
   */
  onChoosePrimary(handle: string, revision: number): void;
}>;

/** The page of one provider with its accounts. */
export function ProviderAccountsPage(props: Props) {
  const { provider, inventory, sharedWith, activity, onBack, onConnect, onCancel, onDisconnect, onRetry } =
    props;
  // primaryEmail is left out here because it must first pass the mail test below.
  const { changingPrimary, primaryError, onChoosePrimary } = props;
  const name = providerName(provider);
  const track = useTrackAction();
  // Undefined while nothing is asked. It keeps the state along with the account, so a reload
  // during the question doesn't alter what is being confirmed.
  const [question, setQuestion] = useState<PrimaryEmailQuestion>();
  const accounts = accountsIn(inventory);
  // Tests the family and not the key, so that a mailbox key whose family is "mail" passes as well.
  const isMail = ["gmail", "mail"].includes(providerFamily(provider));
  // Undefined for other families, which leaves their accounts without a sign-in mark.
  const primaryEmail = isMail ? props.primaryEmail : undefined;
  const busy = activity.kind !== "idle" || changingPrimary;

  // The connect button waits for a known inventory, since an empty list during the check doesn't
  // yet mean that there is no account. It also goes away during a connect, when ConnectNotice
  // takes over with the means to cancel. During a removal or a primary change it stays in place
  // but is disabled. An aborted primary change shows no error.
  return (
    <ConnectorPage
      brand={providerBrand(provider, accounts)}
      name={name}
      description={CONNECTOR_CATALOGUE[provider].description}
      onBack={onBack}
    >
      {inventory.kind === "checking" && <Spinner label={rendererCopy["connectors.status.checking"]} />}
      {inventory.kind === "unavailable" && (
        <Notice action={{ label: rendererCopy["common.action.retry"], onClick: track("retry", onRetry) }}>
          {rendererCopy["connected_accounts.error.load"]({ provider: name })}
        </Notice>
      )}
      <ConnectedAccounts
        provider={name}
        accounts={accounts}
        tileOf={(account) => <ProviderAccountTile provider={provider} account={account} />}
        detailOf={(account) => {
          const workspaces = sharedWith(account);
          const shared = workspaces.length > 0 ? [rendererCopy["workspace.connections.shared_by_you"]] : [];
          // Shared with workspaces A and B, the line holds the permission text, the "shared by
          // you" text, A and B, with dots between. Unshared, it is the permission text alone.
          return [permissionSummary(account), ...shared, ...workspaces].join(" · ");
        }}
        signInOf={(account) =>
          primaryEmail && (
            <SignInEmailMark
              account={account}
              state={primaryEmail}
              disabled={busy}
              onChoose={() => setQuestion({ account, state: primaryEmail })}
            />
          )
        }
        busy={busy}
        onReconnect={onConnect && track("reconnect_account", onConnect)}
        question={{ description: disconnectMessage, confirmLabel: disconnectLabel }}
        onDisconnect={track("disconnect_account_confirm", onDisconnect)}
      />
      {changingPrimary && <Notice tone="waiting">{rendererCopy["connectors.sign_in.changing"]}</Notice>}
      {isMail && !changingPrimary && Boolean(primaryError) && !isAbortError(primaryError) && (
        <Notice>{primaryEmailErrorText(primaryError)}</Notice>
      )}
      <ConnectNotice provider={name} activity={activity} onCancel={onCancel} />
      {activity.kind !== "connecting" && inventory.kind === "known" && onConnect && (
        <div>
          <Button disabled={busy} onClick={track("connect_account", onConnect)}>
            {accounts.length > 0
              ? rendererCopy["connected_accounts.action.connect_another"]
              : rendererCopy["connected_accounts.action.connect"]({ provider: name })}
          </Button>
        </div>
      )}
      <PrimaryEmailConfirmDialog
        question={question}
        onClose={() => setQuestion(undefined)}
        onConfirm={onChoosePrimary}
      />
    </ConnectorPage>
  );
}

/**
 * Names the account, so that someone with two accounts of one provider sees which of them goes.
 */
function disconnectMessage(account: ConnectorAccount): string {
  return rendererCopy["connected_accounts.dialog.disconnect_message"]({
    account: accountDisplayName(account),
  });
}

/** The service names each after what it allows, as in "gmail.search_read". */
function permissionSummary({ permissions }: ConnectorAccount): string {
  // Has to come first: every() is true for an empty list, so an account without listed permissions
  // would otherwise be called read-only.
  if (permissions.length === 0) return rendererCopy["connectors.status.connected"];
  // A single permission with another ending makes the whole account count as one that can change
  // things. "gmail.search_read" and "files.readonly" match, while "gmail.thread" doesn't, because
  // a dot or underscore must stand before "read".
  return permissions.every((permission) => /[._]read(only)?$/.test(permission))
    ? rendererCopy["connected_accounts.permissions.read"]
    : rendererCopy["connected_accounts.permissions.change"];
}
