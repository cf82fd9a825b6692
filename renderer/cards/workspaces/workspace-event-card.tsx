/*
 * Shows an invitation to a workspace or a request to join one, and lets the viewer answer it. The
 * event comes from the tool's result, but whether it is still open follows from the workspace as
 * the host knows it now. From these two come the spinner, the retry, the outcome or the answering
 * buttons, which both kinds of card share as their content. Accepting an invitation leads to the
 * workspace's page; the other answers are sent from here.
 */
import { type ReactNode, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { CompactToolCard } from "@/renderer/cards/kit/compact-tool-card";
import { StatusPill } from "@/renderer/cards/kit/status-pill";
import { ToolCardFrame } from "@/renderer/cards/kit/tool-card-frame";
import { ToolCardBody, ToolCardText, ToolCardTitle } from "@/renderer/cards/kit/tool-card-text";
import { useReadTerms } from "@/renderer/cards/kit/use-read-terms";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { ARRIVAL_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { DeclineQuestion } from "@/renderer/threads/decline-question";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import {
  readWorkspaceEvent,
  type WorkspaceEvent,
  type WorkspaceJoinRequestEvent,
  workspaceEventState,
} from "./workspace-event";
import styles from "./workspace-event-card.module.css";
import type { WorkspaceEventHost } from "./workspace-event-cards";

type Props = ToolCardProps & Readonly<{ host: WorkspaceEventHost }>;

const log = createLogger("workspaces");
/**
 * Read once, as the module loads, and used for the single flight and the line in the card.
 */
const answerFailed = rendererCopy["workspace.invitation.answer_failed"];

export function WorkspaceEventCard({ state, context, host }: Props) {
  const event = readWorkspaceEvent(state.invocation.result?.content);
  // Content that doesn't parse draws nothing. The hooks sit in the inner component, so they run
  // only with a readable event.
  return event && <ReadableEventCard {...{ event, host }} canSend={context.canSend} />;
}

type EventProps = Readonly<{ event: WorkspaceEvent; host: WorkspaceEventHost; canSend: boolean }>;

function ReadableEventCard({ event, host, canSend }: EventProps) {
  const { workspace, loading, failed, review, reload } = host.useWorkspace(event.workspace_id);
  // While the workspace is still undefined this gives not pending and a closed status. That is why
  // the content holds the status back during loading and after a failure.
  const { pending, status } = workspaceEventState(event, workspace);
  const { running, failure, run } = useSingleFlight({ message: answerFailed, detail: event.name });
  const isInvitation = event.kind === "invitation";
  const title = isInvitation
    ? rendererCopy["workspace.invitation.title"]({ name: event.name })
    : rendererCopy["workspace.event.request_title"](event);
  // The title is what the person agrees to, so it is handed over only while an answer is possible.
  // If it is rewritten, say because the request now names another username, the next press shows a
  // notice and sends nothing.
  const terms = useReadTerms(pending ? [title] : undefined);
  const track = useTrackAction();
  const [isAsking, setAsking] = useState(false);
  // All three must hold: the event is open, its state is known, and the viewer may write in this
  // chat.
  const canAnswer = pending && !loading && canSend;
  // Closes the decline question when the event is settled or can't be answered any more. Setting
  // state while rendering makes React render again at once, and the condition is false by then, so
  // it doesn't loop.
  if (isAsking && !canAnswer) setAsking(false);

  // Invitations come here only to be declined, after the question; join requests come for both
  // answers.
  function answer(accept: boolean): void {
    // Must come before the run, so that an answer to words that have changed since is never sent.
    if (!terms.holds()) return;
    // The key tells the buttons apart: only "accept" shows the approving button as loading, while
    // either key disables both. The permissions version is the one of the workspace in this
    // render, or undefined without a workspace.
    run(accept ? "accept" : "decline", () => host.answer(event, accept, workspace?.permissionsVersion)).catch(
      (error) => {
        // An aborted answer is no failure to report, so it is neither logged nor followed by a
        // reload.
        if (isAbortError(error)) return;
        log.warning("Could not answer a workspace's event", { error });
        // The event may have been settled elsewhere meanwhile. With the workspace read again,
        // pending is worked out anew and the buttons go if it is closed.
        reload();
      },
    );
  }

  // Only one of spinner, retry and outcome suits a given state, but the button to open a workspace
  // comes in addition to the outcome, once an invitation has led to an active workspace.
  const content = (
    <>
      {loading && <Spinner size={16} />}
      {failed && (
        <div className={styles.actions}>
          <Button variant="secondary" size="small" onClick={reload}>
            {rendererCopy["common.action.retry"]}
          </Button>
        </div>
      )}
      {!loading &&
        !failed &&
        !pending &&
        (isInvitation ? (
          <ToolCardBody>{status}</ToolCardBody>
        ) : (
          <div className={styles.actions}>
            <StatusPill>{status}</StatusPill>
          </div>
        ))}
      {isInvitation && !loading && workspace?.status === "active" && (
        <div className={styles.actions}>
          <Button variant="secondary" onClick={track("workspace_card_open", review)}>
            {rendererCopy["workspace.onboarding.tools.done"]}
          </Button>
        </div>
      )}
      {canAnswer && isInvitation && workspace && host.defaults(workspace)}
      {(terms.notice || failure) && <Notice variant="line">{terms.notice || answerFailed}</Notice>}
      {canAnswer && (
        <ButtonRow
          className={ARRIVAL_STYLES.read}
          primary={
            <Button
              variant="secondary"
              size={isInvitation ? "regular" : "small"}
              loading={running === "accept"}
              disabled={running !== undefined}
              focusableWhenDisabled
              onClick={track("workspace_card_accept", isInvitation ? review : () => answer(true))}
            >
              {rendererCopy[isInvitation ? "workspace.people.review_invitation" : "workspace.event.approve"]}
            </Button>
          }
        >
          <Button
            variant="tertiary"
            size={isInvitation ? "regular" : "small"}
            disabled={running !== undefined}
            focusableWhenDisabled
            // Whoever asked to join can ask again, but nobody can invite themselves.
            onClick={track("workspace_card_decline", () => (isInvitation ? setAsking(true) : answer(false)))}
          >
            {rendererCopy["invitation.action.decline"]}
          </Button>
        </ButtonRow>
      )}
      <DeclineQuestion
        open={isAsking}
        onOpenChange={setAsking}
        onConfirm={track("workspace_card_decline_confirm", () => answer(false))}
      />
    </>
  );

  // Comparing the kind here also narrows the event to the type that the request card needs.
  if (event.kind === "join_request")
    return <WorkspaceJoinRequestCard {...{ event, title, workspace }}>{content}</WorkspaceJoinRequestCard>;
  return (
    <ToolCardFrame as="section" aria-label={event.name} className={styles.invitation}>
      <ToolCardTitle>{title}</ToolCardTitle>
      {content}
    </ToolCardFrame>
  );
}

type JoinRequestProps = Readonly<{
  event: WorkspaceJoinRequestEvent;
  title: string;
  workspace: Workspace | undefined;
  children: ReactNode;
}>;

function WorkspaceJoinRequestCard({ event, title, workspace, children }: JoinRequestProps) {
  const { user_id, username, name } = event;
  // Requests come first, so someone who is in both lists is shown as the request has them. Once
  // approved, the person is found among the members and the card keeps name and picture.
  const people = [...(workspace?.joinRequests ?? []), ...(workspace?.members ?? [])];
  const person = people.find(({ id }) => id === user_id);
  // An unknown person, or one whose full name is empty, is shown by the username from the event.
  const shownName = (person && fullNameOf(person)) || username;
  return (
    <section aria-label={name}>
      <CompactToolCard
        title={<bdi>{shownName}</bdi>}
        icon={
          <Avatar
            src={person?.avatarUrl}
            name={shownName}
            seed={user_id}
            size={SIZES.menu}
            hasShadow={false}
          />
        }
      >
        <ToolCardText>{title}</ToolCardText>
        {children}
      </CompactToolCard>
    </section>
  );
}
