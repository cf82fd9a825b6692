/*
 * Lets a person pick a connected Slack account and some of its channels, and has the work object
 * prepare an import from them. `useSlackImportSelection` holds the choice and loads the account's
 * channels, while the component merges the failures of loading and of preparing into one footer
 * message or a row to reconnect. The same form serves a first import, a change of channels through
 * `start`, and another round through `completedRevision`. The prepared record reaches other
 * screens through the query cache; `onPrepared` only tells the caller that this form has done its
 * part.
 */
import { skipToken, useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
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
export function SlackImportSetup(props: Props) {
  const { source, workspace, work, completedRevision, onDone, onPrepared } = props;
  const { connection, handle, account, list, chosen, isChanged, chooseAccount, chooseChannels } =
    useSlackImportSelection(props);
  // The account comes in as an argument because the submit handler has already ruled out
  // `undefined`. The channels are those of the current render, cut down to what Slack still lists.
  const preparing = useSingleMutation({
    run: (from: string) => work.prepare({ account: from, channels: chosen, completedRevision }),
    onSuccess: () => onPrepared?.(),
  });
  // The hold is released while preparing, since the choice is then on its way to the service. If
  // that fails, it returns.
  useHoldDialogUnsaved(isChanged && !preparing.isPending);
  const skip = useSkipAction(onDone);
  const track = useTrackAction();

  // A failure of the list comes before one of preparing, and `failureText` below follows the same
  // order. Changing one without the other would pair an error with the wrong text.
  const failure = list.error ?? preparing.error;
  const needsReconnect = failure !== null && slackImportFailureKind(failure) === "reconnect";
  const failureText = list.isError ? "workspace.import.channels_failed" : "workspace.import.people_failed";

  return (
    <SlackImportStep
      title={rendererCopy["workspace.import.title"]}
      detail={rendererCopy["workspace.import.description"]}
      onSubmit={() => {
        // `track` returns a handler, hence the call at the end. It stands inside the check so that
        // a submit with nothing to prepare does not get that far.
        if (account && chosen.length > 0) track("review_people", () => preparing.mutate(account))();
      }}
    >
      <SlackAccountPicker
        {...{ source, workspaceId: workspace.id }}
        state={connection}
        chosen={handle}
        onChoose={(next) => {
          // An error from the previous account would otherwise stay and show its message, or the
          // reconnect row, for the newly chosen one.
          preparing.reset();
          chooseAccount(next);
        }}
        disabled={preparing.isPending}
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
            // Either failure can have brought up this row. Refetching the list alone would leave
            // an error of preparing in place, and the row with it.
            preparing.reset();
            void list.refetch();
          }}
        />
      )}
      {list.data && !needsReconnect && (
        <SlackChannelPicker
          channels={list.data}
          chosen={chosen}
          onChange={chooseChannels}
          disabled={preparing.isPending}
        />
      )}
      <SlackImportStepFooter
        error={failure && !needsReconnect ? rendererCopy[failureText] : undefined}
        secondary={{ ...skip, disabled: preparing.isPending }}
        primary={
          list.isError && !needsReconnect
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

/** Until the person chooses channels, all of the account's are chosen, or those that are to be changed. */
function useSlackImportSelection({ source, workspace, start }: Props) {
  const { session } = source;
  const connection = useSlackConnectionState(session, workspace.id);
  const [handle, setHandle] = useState(start?.account);
  // Taken once, because `isChanged` compares by identity. A new array on a later render would make
  // an untouched choice look changed.
  const [before] = useState(() => start?.channels.map(({ id }) => id));
  const [picked, chooseChannels] = useState<readonly string[] | undefined>(before);
  // A handle whose account is no longer connected gives `undefined`, which stops the channel query
  // through `skipToken`. The handle itself is kept, so the choice holds again once that account is
  // back.
  const account = connection.connected.find((each) => each.handle === handle)?.handle;
  const list = useQuery({
    queryKey: workspaceQueryKeys.slackChannels(workspace.id, account ?? ""),
    queryFn: account
      ? ({ signal }) =>
          clientFor(session.api, createWorkspacesApi).slackImport.channels(workspace.id, account, signal)
      : skipToken,
    // After a refusal, the person connects Slack again on a page of its own, and another try would end that.
    refetchOnWindowFocus: ({ state }) => state.data !== undefined,
  });
  // Empty while the list loads, which leaves `chosen` empty as well and keeps the continue button
  // disabled.
  const listed = list.data?.map(({ id }) => id) ?? [];
  // With "C1" and "C2" picked and "C2" and "C3" listed, `chosen` is just "C2". Without a pick it
  // is "C2" and "C3". An empty pick stays empty, as `??` replaces only null and undefined, so
  // clearing all channels does not select them all again.
  return {
    connection,
    handle,
    /** Only while it is connected. */
    account,
    list,
    // Slack may have lost some since.
    chosen: picked?.filter((id) => listed.includes(id)) ?? listed,
    isChanged: picked !== before,
    chooseAccount(next: string) {
      setHandle(next);
      // Channel ids belong to the account they were listed for. `undefined`, unlike an empty
      // array, selects all channels of the new account.
      chooseChannels(undefined);
    },
    chooseChannels,
  };
}
