/*
 * Lets the person pick, for each workspace, one of their connected Gmail addresses as the sender.
 * The accounts are queried once and turned into one list of options that the rows share, while
 * each row holds its own save. Addresses are trimmed and lower-cased on both sides, options and
 * current value, because the select matches them as plain strings. A successful save goes into the
 * cached workspace, and a failed one leaves the stored sender showing.
 */
import { useQuery } from "@tanstack/react-query";
import type { AccountSession } from "@/renderer/account/account-session";
import type { ConnectorAccount } from "@/renderer/connectors/connector-account";
import { connectorAccountsQuery } from "@/renderer/connectors/connector-queries";
import { connectorServices } from "@/renderer/connectors/connector-services";
import type { ChoiceOption } from "@/renderer/design/composites/fields/choice-option";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Select } from "@/renderer/design/composites/fields/select";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { useWorkspaceChange } from "@/renderer/pages/workspaces/use-workspace-change";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { updateCachedWorkspace } from "@/renderer/platform/workspaces/workspace-page-queries";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import styles from "./default-sender-settings.module.css";

type Props = Readonly<{ session: AccountSession }>;

/** From which of the person's addresses the assistant writes in each workspace. */
export function DefaultSenderSettings({ session }: Props) {
  const { enabled, workspaces } = useWorkspaceScope();
  // Without workspaces there is nothing to choose for, so the accounts aren't fetched either. The
  // early return has to stay below the hooks, which must run in the same order on each render.
  const isShown = enabled && workspaces.length > 0;
  const accounts = useQuery({
    ...connectorAccountsQuery(connectorServices(session).accounts, "gmail"),
    enabled: isShown,
  });
  if (!isShown) return null;
  // Until the accounts arrive the list is empty, which disables the select in each row.
  const options = senderOptions(accounts.data ?? []);
  return (
    <OptionGroup
      title={rendererCopy["workspace.settings.default_sender"]}
      description={rendererCopy["workspace.settings.default_sender_hint"]}
    >
      {workspaces.map((workspace) => (
        <DefaultSenderRow
          key={workspace.id}
          {...{ session, workspace, options }}
          loading={accounts.isPending}
          loadFailed={accounts.isLoadingError}
        />
      ))}
    </OptionGroup>
  );
}

type RowProps = Props &
  Readonly<{
    workspace: Workspace;
    options: readonly ChoiceOption<string>[];
    loading: boolean;
    /**
     * True only when the first load failed. A failed refetch keeps the earlier accounts, so the
     * choice stays usable.
     */
    loadFailed: boolean;
  }>;

/**
 * Each row has its own mutation, so a pending or failed save in one workspace doesn't disable or
 * mark the others.
 */
function DefaultSenderRow({ session, workspace, options, loading, loadFailed }: RowProps) {
  const track = useTrackAction();
  const { mutate, variables, isPending, isError } = useWorkspaceChange({
    change: (email: string) =>
      clientFor(session.api, createWorkspacesApi).setDefaultSender(workspace.id, email),
    // Writes the workspace returned by the save into the cache, from which the row can take its
    // new sender once the mutation is no longer pending.
    onSuccess: (changed) => void updateCachedWorkspace(session.queryClient, changed),
    failure: rendererCopy["workspace.settings.default_sender_save_failed"],
  });
  const current = normalized((isPending ? variables : workspace.defaultSenderEmail) ?? "");
  const hasNone = !loading && options.length === 0;

  function detail(): string | undefined {
    // The order matters: a failed load also leaves the options empty, so it has to be tested
    // before hasNone, or the row would claim that there are no accounts.
    if (isError) return rendererCopy["workspace.settings.default_sender_save_failed"];
    if (loadFailed) return rendererCopy["common.error.generic.desc"];
    return hasNone ? rendererCopy["gmail.accounts.empty"] : undefined;
  }

  return (
    <Row
      className={styles.sender}
      title={<bdi>{workspace.name}</bdi>}
      detail={detail()}
      busy={loading || isPending}
      action={
        <Select
          label={workspace.name}
          options={options}
          value={current}
          placeholder={current || rendererCopy["settings.profile.email_not_set"]}
          disabled={options.length === 0 || isPending || loadFailed}
          onValueChange={track("default_sender", (email: string) => mutate(email))}
        />
      }
    />
  );
}

/** Each address once. One that has to be connected again can't send. */
function senderOptions(accounts: readonly ConnectorAccount[]): readonly ChoiceOption<string>[] {
  const usable = accounts.filter(({ email, status }) => email && status !== "reconnect-required");
  const addresses = new Set(usable.map(({ email }) => normalized(email)));
  return [...addresses].map((email) => ({ value: email, label: email }));
}

/**
 * The result is also what gets saved, since an option's value is passed to the mutation as it is.
 */
const normalized = (email: string) => email.trim().toLowerCase();
