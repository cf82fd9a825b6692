import { skipToken, useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import type { SlackImport } from "@/renderer/platform/workspaces/slack-import";
import { slackImportFailureKind } from "@/renderer/platform/workspaces/slack-import-api";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { SlackAccountPicker } from "./slack-account-picker";
import { SlackChannelPicker } from "./slack-channels";
import { SlackConnectRow } from "./slack-connect-row";
import { type SlackConnectSource, useSlackConnectionState } from "./slack-connect-source";
import { LoadingRow, SlackImportStep, SlackImportStepFooter, useSkipAction } from "./slack-import-step";
import type { SlackImportWork } from "./slack-import-work";

type Props = Readonly<{
  source: SlackConnectSource;
  workspace: Workspace;
  work: SlackImportWork;
  /** Whose channels are changed. */
  start?: Pick<SlackImport, "account" | "channels">;
  /** Of the finished import after which this is another round. */
  completedRevision?: number;
  onDone(): void;
  onPrepared?(): void;
}>;

/** Chooses the Slack channels whose people are brought in. */
export function SlackImportSetup({ source, workspace, work, start, completedRevision, ...props }: Props) {
  const { api, signal } = source.session;
  const connection = useSlackConnectionState(source.session, workspace.id);
  const [handle, setHandle] = useState(start?.account);
  const account = connection.connected.find((each) => each.handle === handle)?.handle;
  const list = useQuery({
    queryKey: workspaceQueryKeys.slackChannels(workspace.id, account ?? ""),
    queryFn: account
      ? (query) =>
          clientFor(api, createWorkspacesApi).slackImport.channels(workspace.id, account, query.signal)
      : skipToken,
  });
  const channels = list.data ?? [];
  const [picked, setPicked] = useState<readonly string[] | undefined>(start?.channels.map(({ id }) => id));
  const chosen = picked
    ? picked.filter((id) => channels.some((channel) => channel.id === id))
    : channels.map(({ id }) => id);
  const preparing = useSingleMutation({
    run: (from: string) => work.prepare({ account: from, channels: chosen, completedRevision }, signal),
    onSuccess: () => props.onPrepared?.(),
  });
  const skip = useSkipAction(props.onDone);
  const track = useTrackAction();

  const failure = list.error ?? preparing.error;
  const needsReconnect = failure !== null && slackImportFailureKind(failure) === "reconnect";
  const canRetry = list.isError && !needsReconnect;
  const failureText = list.isError ? "workspace.import.channels_failed" : "workspace.import.people_failed";

  function chooseAccount(next: string): void {
    preparing.reset();
    setHandle(next);
    setPicked(undefined);
  }

  return (
    <SlackImportStep
      title={rendererCopy["workspace.import.title"]}
      detail={rendererCopy["workspace.import.description"]}
      onSubmit={() => {
        if (account && chosen.length > 0) track("review_people", () => preparing.mutate(account))();
      }}
    >
      <SlackAccountPicker
        {...{ source, workspaceId: workspace.id }}
        state={connection}
        chosen={handle}
        onChoose={chooseAccount}
        title={rendererCopy["workspace.import.account"]}
        description={rendererCopy["workspace.import.connect"]}
      />
      {list.isLoading && (
        <OptionGroup title={rendererCopy["workspace.import.channels"]}>
          <LoadingRow>{rendererCopy["workspace.import.loading_channels"]}</LoadingRow>
        </OptionGroup>
      )}
      {needsReconnect && account && (
        <SlackConnectRow
          {...{ source, workspaceId: workspace.id }}
          description={rendererCopy["workspace.import.reconnect"]}
          onConnected={() => {
            preparing.reset();
            void list.refetch();
          }}
        />
      )}
      {list.data && !needsReconnect && (
        <SlackChannelPicker channels={channels} chosen={chosen} onChange={setPicked} />
      )}
      <SlackImportStepFooter
        error={failure && !needsReconnect ? rendererCopy[failureText] : undefined}
        secondary={skip}
        primary={
          canRetry
            ? {
                label: rendererCopy["common.action.retry"],
                loading: list.isFetching,
                onClick: track("retry_channels", () => void list.refetch()),
              }
            : {
                label: rendererCopy["common.action.continue"],
                disabled: needsReconnect || chosen.length === 0,
                loading: preparing.isPending,
              }
        }
      />
    </SlackImportStep>
  );
}
