/*
 * Starts a directory search when it mounts and shows how it goes, or puts the channel setup in its
 * place when other channels are wanted. One flag switches between the two. Returning from the
 * setup mounts a fresh scan, which searches again. When a search fails, the kind of failure
 * decides whether the person can retry or has to connect Slack first.
 */
import { type ComponentProps, useEffect, useEffectEvent, useState } from "react";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useLifetimeController } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import type { SlackImport } from "@/renderer/platform/workspaces/slack-import";
import { slackImportFailureKind } from "@/renderer/platform/workspaces/slack-import-api";
import { SlackChannelsSummary } from "./slack-channels";
import { SlackConnectRow } from "./slack-connect-row";
import { SlackImportSetup } from "./slack-import-setup";
import { LoadingRow, SlackImportStep, SlackImportStepFooter } from "./slack-import-step";

type Props = Pick<ComponentProps<typeof SlackImportSetup>, "source" | "workspace" | "work" | "onDone"> &
  Readonly<{ record: SlackImport }>;

/** Looks up the people of the chosen channels. */
export function SlackDirectoryStep(props: Props) {
  const [isChangingChannels, setChangingChannels] = useState(false);
  if (!isChangingChannels)
    return <SlackDirectoryScan {...props} onChangeChannels={() => setChangingChannels(true)} />;
  // Replaces the `onDone` that comes in with the props, so leaving the setup returns to the scan
  // instead of leaving the import.
  const close = () => setChangingChannels(false);
  return <SlackImportSetup {...props} start={props.record} onDone={close} onPrepared={close} />;
}

type ScanProps = Props & Readonly<{ onChangeChannels(): void }>;

function SlackDirectoryScan({ record, source, workspace, work, onDone, onChangeChannels }: ScanProps) {
  const lifetime = useLifetimeController();
  // The signal is read at each run, so a retry uses the one that is current at that moment.
  const { mutate: search, error } = useSingleMutation({
    run: () => work.search(lifetime.current.signal),
  });
  const track = useTrackAction();
  // Lets the effect below call the latest `search` without listing it as a dependency, which could
  // start the search again on later renders.
  const begin = useEffectEvent(() => search());
  // The timer also keeps React's Strict Mode, which mounts twice in development, from searching
  // twice: the first timer is cleared before it fires.
  useEffect(() => {
    // A step that goes at once looks nobody up.
    const starting = setTimeout(() => begin());
    return () => clearTimeout(starting);
  }, []);

  // Stays null while there is no error, and the loading row shows for exactly that case.
  const failure = error && slackImportFailureKind(error);
  // Also yields the "scan_failed" key when nothing failed, but the text is used only if `canRetry`
  // is true.
  const failureText =
    failure === "rate-limited" ? "workspace.import.collecting_paused" : "workspace.import.scan_failed";
  // No failure gives false and "rate-limited" gives true. "reconnect" gives false because the
  // connect row takes over there and searches again once Slack is connected.
  const canRetry = failure !== null && failure !== "reconnect";
  return (
    <SlackImportStep
      title={rendererCopy["workspace.import.collecting"]}
      detail={rendererCopy["workspace.import.found"]({ count: record.recipients.length })}
    >
      <SlackChannelsSummary channels={record.channels} onChange={onChangeChannels} />
      {!failure && (
        <OptionGroup>
          <LoadingRow>{rendererCopy["workspace.import.scanning"]}</LoadingRow>
        </OptionGroup>
      )}
      {failure === "reconnect" && (
        <SlackConnectRow
          {...{ source, workspaceId: workspace.id }}
          description={rendererCopy["workspace.import.reconnect_scan"]}
          onConnected={search}
        />
      )}
      <SlackImportStepFooter
        error={canRetry ? rendererCopy[failureText] : undefined}
        secondary={{
          label: rendererCopy["workspace.import.continue_later"],
          onClick: track("pause_import", () => onDone()),
        }}
        primary={
          canRetry
            ? {
                label: rendererCopy["common.action.retry"],
                onClick: track("retry_directory", () => search()),
              }
            : undefined
        }
      />
    </SlackImportStep>
  );
}
