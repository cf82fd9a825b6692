/*
 * Turns the record of a started import into a list of invitations, a count of created channels and
 * the buttons that fit its state. `slackImportRemedy` decides the main button: with a remedy it
 * runs the import again through `running`, and without one it leaves the screen. Progress isn't
 * stored here, so the screen changes only as the caller passes in a new record or mutation state.
 */
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { SlackImport } from "@/renderer/platform/workspaces/slack-import";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import type { SlackConnectSource } from "./slack-connect-source";
import { canInviteMoreFromSlack, slackImportRemedy } from "./slack-import-rules";
import { SlackImportStep, SlackImportStepFooter } from "./slack-import-step";
import type { SlackImportWork } from "./slack-import-work";
import { SlackInvitationList } from "./slack-invitation-list";

type Props = Readonly<{
  source: Pick<SlackConnectSource, "session">;
  workspace: Workspace;
  work: SlackImportWork;
  record: SlackImport;
  /**
   * The caller's mutation. While it is pending, the main button shows as loading, and leaving or
   * inviting more is disabled.
   */
  running: Readonly<{
    isPending: boolean;
    isError: boolean;
    /**
     * `retry` is false for "resume" and true for both "renew" and "retry".
     */
    mutate(how: Readonly<{ retry: boolean }>): void;
  }>;
  onInviteMore(): void;
  onDone(): void;
  /** On the way to a new workspace: goes on to its next step. */
  onFinish?(): void;
}>;

/**
 * The keys are the results of `slackImportRemedy`, so a new remedy needs an entry here. Two of
 * them share one tracked action.
 */
const REMEDIES = {
  resume: { label: rendererCopy["workspace.import.resume"], action: "resume_import" },
  renew: { label: rendererCopy["workspace.import.renew"], action: "retry_invitations" },
  retry: { label: rendererCopy["workspace.import.retry_failed"], action: "retry_invitations" },
} as const;

/** How far a started import is, and everything that can be done about it. */
export function SlackImportProgress({ source, workspace, work, record, running, ...leaving }: Props) {
  const { onInviteMore, onDone, onFinish } = leaving;
  const { pending, channels } = record;
  const { isPending: isRunning } = running;
  const track = useTrackAction();
  // Expiry wins: a record that is both expired and pending gives "renew", not "resume".
  const remedy = slackImportRemedy(record);
  // Used by both ways out. With `onFinish` set, "continue later" also goes on to the next step,
  // and `onDone` isn't called.
  const finish = track("finish_import", () => (onFinish ?? onDone)());
  // Shown in one place at a time: as a row of its own when a remedy fills the footer, otherwise as
  // the secondary button.
  const inviteMore = canInviteMoreFromSlack(record)
    ? {
        label: rendererCopy["workspace.import.invite_more"],
        disabled: isRunning,
        onClick: track("invite_more_people", () => onInviteMore()),
      }
    : undefined;
  // The label follows `pending`, not the remedy: if only some deliveries failed, it reads as done
  // although a retry is offered.
  const leave = {
    label: rendererCopy[pending ? "workspace.import.continue_later" : "common.action.done"],
    disabled: isRunning,
    onClick: finish,
  };

  // A channel counts as created once it has a `thread_id`, so two channels of which one has it
  // show 1 of 2.
  return (
    <SlackImportStep
      title={rendererCopy[pending ? "workspace.import.ready" : "workspace.import.done"]({
        name: workspace.name,
      })}
      detail={rendererCopy["workspace.import.progress"]({
        created: channels.filter(({ thread_id }) => thread_id).length,
        total: channels.length,
      })}
    >
      <SlackInvitationList {...{ session: source.session, work, record }} />
      {remedy && inviteMore && (
        <OptionGroup>
          <Row adds title={inviteMore.label} disabled={inviteMore.disabled} onClick={inviteMore.onClick} />
        </OptionGroup>
      )}
      <SlackImportStepFooter
        error={running.isError ? rendererCopy["workspace.import.run_failed"] : undefined}
        secondary={remedy ? leave : inviteMore}
        primary={
          remedy
            ? {
                label: REMEDIES[remedy].label,
                loading: isRunning,
                onClick: track(REMEDIES[remedy].action, () => running.mutate({ retry: remedy !== "resume" })),
              }
            : {
                label: rendererCopy[onFinish ? "common.action.continue" : "common.action.done"],
                onClick: finish,
              }
        }
      />
    </SlackImportStep>
  );
}
