/*
 * Reads a workspace's import record and shows the step that belongs to it. The loader sorts the
 * query result into still loading, never loaded, no import yet or a record, and the router maps a
 * record through `slackImportStage` to search, review or progress. One work object, made by the
 * loader, carries the changes and writes each answer of the service into the query cache, so steps
 * change because the record does and not because one step calls the next. The router keeps what
 * has to outlast a single step: the typed addresses, the running mutation and the wish to invite
 * more people.
 */
import { useQuery } from "@tanstack/react-query";
import { useMemo, useState } from "react";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useLifetimeController } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { OnboardingStepLayout } from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import type { SlackImport } from "@/renderer/platform/workspaces/slack-import";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { slackImportQuery } from "@/renderer/platform/workspaces/workspace-page-queries";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import type { SlackConnectSource } from "./slack-connect-source";
import { SlackDirectoryStep } from "./slack-directory-step";
import { SlackImportProgress } from "./slack-import-progress";
import { slackImportStage } from "./slack-import-rules";
import { SlackImportSetup } from "./slack-import-setup";
import {
  LoadingRow,
  SlackImportStandaloneContext,
  SlackImportStep,
  SlackImportStepFooter,
  useSkipAction,
} from "./slack-import-step";
import { createSlackImportWork } from "./slack-import-work";
import { SlackPeopleReview } from "./slack-people-review";

type Props = Readonly<{
  source: SlackConnectSource;
  workspace: Workspace;
  /** The person leaves, with whatever is done by then. */
  onDone(): void;
  /** On the way to a new workspace: the import is done. */
  onImported?(record: SlackImport): void;
}>;

/** Brings the people of Slack channels into a workspace. Whoever leaves in between goes on there the next time. */
export function SlackImportScreen(props: Props) {
  // The key remounts everything below for another workspace, so typed addresses and choices made
  // for one never show up in the next.
  const content = <SlackImportLoader key={props.workspace.id} {...props} />;
  // The presence of `onImported` alone decides the frame. Without the provider below, the step
  // context keeps its default of false, which gives the steps the onboarding footer and "skip" in
  // place of "cancel".
  if (props.onImported) {
    return (
      <OnboardingStepLayout step="slack_import" screen="WorkspaceSlackImport" wide align="start">
        {content}
      </OnboardingStepLayout>
    );
  }
  return (
    <SlackImportStandaloneContext value={true}>
      <Stack gap="lg">{content}</Stack>
    </SlackImportStandaloneContext>
  );
}

function SlackImportLoader(props: Props) {
  const { source, workspace, onDone } = props;
  const { session } = source;
  const work = useMemo(() => createSlackImportWork(session, workspace.id), [session, workspace.id]);
  const skip = useSkipAction(onDone);
  const track = useTrackAction();
  // A cached record may be behind the service, since an import also moves on from elsewhere. It is
  // therefore read again on each mount, while the cached one is already shown.
  const reading = useQuery({
    ...slackImportQuery(clientFor(session.api, createWorkspacesApi), workspace.id),
    refetchOnMount: "always",
  });
  const { data: record, isPending, isError, refetch } = reading;
  const title = rendererCopy["workspace.import.title"];

  if (isPending) {
    return (
      <SlackImportStep title={title} detail={rendererCopy["workspace.import.description"]}>
        <OptionGroup>
          <LoadingRow>{rendererCopy["workspace.import.loading"]}</LoadingRow>
        </OptionGroup>
        <SlackImportStepFooter secondary={skip} />
      </SlackImportStep>
    );
  }
  // `undefined` means that no read has succeeded yet, while `null` is an answer: there is no
  // import. A plain falsy check here would offer a retry to each workspace that has yet to start
  // one, instead of the setup.
  if (record === undefined) {
    return (
      <SlackImportStep title={title} detail={rendererCopy["workspace.import.load_failed"]}>
        <SlackImportStepFooter
          secondary={skip}
          primary={{
            label: rendererCopy["common.action.retry"],
            onClick: track("retry_import", () => void refetch()),
          }}
        />
      </SlackImportStep>
    );
  }
  // An error can arrive together with a record when a later read fails. The message then stands
  // above the step, which stays usable with the last known record.
  return (
    <>
      {isError && <ValidationMessage>{rendererCopy["workspace.import.load_failed"]}</ValidationMessage>}
      {record ? (
        <SlackImportRouter {...props} {...{ work, record }} />
      ) : (
        <SlackImportSetup {...{ source, workspace, work, onDone }} />
      )}
    </>
  );
}

type RouterProps = Props & Readonly<{ work: ReturnType<typeof createSlackImportWork>; record: SlackImport }>;

/** The step that the import is at. */
function SlackImportRouter({ record, onImported, ...step }: RouterProps) {
  const { work } = step;
  const lifetime = useLifetimeController();
  // The review starts this run through `onLaunched` and the progress step displays it, so it has
  // to live above both. The signal is taken when a run starts, not when the component renders.
  const running = useSingleMutation({
    run: (options: Readonly<{ retry: boolean }>) => work.run(options, lifetime.current.signal),
  });
  // Kept here because the review is unmounted whenever the stage goes back to "search", as it can
  // after a change of channels.
  const [addresses, setAddresses] = useState("");
  useHoldDialogUnsaved(addresses.trim() !== "");
  const [isInvitingMore, setInvitingMore] = useState(false);
  const stage = slackImportStage(record);

  if (stage === "search") return <SlackDirectoryStep {...step} record={record} />;
  if (stage === "review") {
    return (
      <SlackPeopleReview
        {...step}
        {...{ record, addresses }}
        onAddressesChange={setAddresses}
        onLaunched={() => running.mutate({ retry: false })}
      />
    );
  }
  // The stages above win over this wish, and a pending record ends the form too. `close` also
  // resets the flag after preparing; left on, it would bring the form back as soon as the new
  // round is finished.
  if (isInvitingMore && !record.pending) {
    const close = () => setInvitingMore(false);
    return (
      <SlackImportSetup {...step} completedRevision={record.revision} onDone={close} onPrepared={close} />
    );
  }
  // `onFinish` stays undefined outside onboarding, so the progress step can tell whether there is
  // anything to go on to.
  return (
    <SlackImportProgress
      {...step}
      record={record}
      running={running}
      onInviteMore={() => setInvitingMore(true)}
      onFinish={onImported && (() => onImported(record))}
    />
  );
}
