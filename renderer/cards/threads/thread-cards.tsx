/*
 * Draws the cards for a thread that was created, one shared with others, and an offer to invite
 * people. Each reads ids and a title from the tool's invocation, asks the host for the live thread
 * and passes both through faceOf to the common face. Joining and inviting go through a single
 * flight, whose running and failure states drive the button and the failure text. The hooks run
 * before any early return, an order React needs.
 */
import { createLogger } from "@/packages/log/logger";
import { ToolCardFrame } from "@/renderer/cards/kit/tool-card-frame";
import { ToolCardText } from "@/renderer/cards/kit/tool-card-text";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { LoadingMark } from "@/renderer/design/foundation/brand/product-marks";
import { Button } from "@/renderer/design/foundation/buttons/button";
import {
  isLifetimeAlive,
  useLifetimeController,
} from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { ChevronForwardIcon } from "@/renderer/design/foundation/icons/icons";
import { useLateOpening } from "@/renderer/design/foundation/notices/use-late-opening";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { typeAhead } from "@/renderer/platform/typing-ahead";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { ToolInvocationStatus } from "@/renderer/transcript/tools/tool-invocation-status";
import type { CardInvitation, SharedThreadHost } from "./shared-thread-cards";
import { ThreadCardFace, type ThreadFace } from "./thread-card-face";
import styles from "./thread-card-face.module.css";
import { readThreadResult } from "./thread-result";

type Props = ToolCardProps & Readonly<{ host: SharedThreadHost }>;

const log = createLogger("cards");

const OPEN_MARK = <ChevronForwardIcon size={14} />;

export function CreatedThreadCard({ state: { invocation }, host }: Props) {
  const { threadId, title } = readThreadResult(invocation);
  const thread = host.useThread(threadId);
  const openThread = host.useOpenThread();
  const track = useTrackAction();
  // A tool that ended without a thread id has nothing to open, so its status is shown instead.
  // While it still runs, the card is drawn with a loading mark and can't be clicked.
  if (!threadId && invocation.phase !== "running") return <ToolInvocationStatus invocation={invocation} />;
  return (
    <ToolCardFrame
      className={styles.card}
      onClick={threadId ? track("tool_card_thread_open", () => openThread(threadId)) : undefined}
    >
      <ThreadCardFace
        invocation={invocation}
        face={faceOf(title, thread)}
        trailing={threadId ? OPEN_MARK : <LoadingMark height={14} />}
      />
    </ToolCardFrame>
  );
}

/** Open to other people too. Who was invited joins from here. */
export function SharedThreadCard({ state: { invocation }, host }: Props) {
  const { threadId, title } = readThreadResult(invocation);
  const thread = host.useThread(threadId);
  // An invitation is looked up only while the host knows no thread for the id. The hook itself is
  // still called on each render, with undefined when there is nothing to look up.
  const invitation = host.useInvitation(thread ? undefined : threadId);
  const openThread = host.useOpenThread();
  const { running, failure, run } = useSingleFlight({ detail: title });
  const lifetime = useLifetimeController();
  const beginOpening = useLateOpening();
  const track = useTrackAction();
  if (!threadId && invocation.phase !== "running") return <ToolInvocationStatus invocation={invocation} />;

  // Once the host knows the thread the card as a whole opens it. Below, for a thread not yet
  // joined, the frame is a plain section and only its button acts.
  if (thread) {
    return (
      <ToolCardFrame
        className={styles.card}
        onClick={track("tool_card_shared_thread_open", () => openThread(thread.id))}
      >
        <ThreadCardFace
          invocation={invocation}
          face={faceOf(title, thread)}
          trailing={
            <>
              {rendererCopy["chat.tool.thread.joined"]}
              {OPEN_MARK}
            </>
          }
        />
      </ToolCardFrame>
    );
  }

  // Takes the id and invitation as arguments because the button's condition has already shown that
  // both exist. A failure is logged here, while the card tells of it through the failure state and
  // turns the button into a retry.
  function join(id: string, invitation: CardInvitation): void {
    run("join", async () => {
      // Begun before the wait, with a test of whether this card is gone by then. Someone who left
      // during a slow join is not pulled into the thread.
      const openLate = beginOpening(() => !isLifetimeAlive(lifetime));
      using ahead = typeAhead();
      // Declared with using, so it is disposed when this callback ends, whether the join succeeds
      // or throws.
      await invitation.join();
      // Reached only after a successful join, since a rejection leaves the callback at the await
      // above.
      openLate(() => {
        ahead.leadTo(id);
        openThread(id);
      });
    }).catch((error) => log.warning("Could not join a thread from its card", { error }));
  }

  return (
    <ToolCardFrame as="section" className={styles.card}>
      <ThreadCardFace
        invocation={invocation}
        face={faceOf(title, invitation)}
        trailing={
          threadId && invitation ? (
            <Button
              variant="secondary"
              size="small"
              loading={running !== undefined}
              onClick={track("tool_card_shared_thread_join", () => join(threadId, invitation))}
            >
              {rendererCopy[failure ? "common.action.retry" : "invitation.action.join"]}
            </Button>
          ) : (
            !threadId && <LoadingMark height={14} />
          )
        }
      />
      {failure && <ToolCardText tone="failure">{rendererCopy["common.error.generic.desc"]}</ToolCardText>}
    </ToolCardFrame>
  );
}

/** The assistant proposes to bring people into a thread, which is its owner's to do. */
export function InvitationOfferCard({ state: { invocation }, context, host }: Props) {
  const { threadId, ownerId, title } = readThreadResult(invocation);
  const thread = host.useThread(threadId);
  const openInvitation = host.useOpenInvitation();
  // Serves both as the single flight's message and as the line under the card, so the two can't
  // differ.
  const failed = rendererCopy["chat.thread_invitation.failed"];
  const { running, failure, run } = useSingleFlight({ message: failed, detail: title });
  const track = useTrackAction();
  // Only the owner gets the button, and only once there is a thread id. Everybody else reads a
  // line of text in its place.
  const isOwner = ownerId === context.viewerId;

  // The single flight covers the opening of the invitation dialog: the button shows loading until
  // openInvitation settles, and a rejection is logged and offers a retry.
  function invite(id: string): void {
    run("invite", () => openInvitation(id)).catch((error) =>
      log.warning("Could not open a thread's invitation", { error }),
    );
  }

  return (
    <ToolCardFrame as="section" className={styles.card}>
      <ThreadCardFace
        invocation={invocation}
        face={faceOf(title, thread)}
        trailing={
          isOwner &&
          threadId && (
            <Button
              variant="secondary"
              size="small"
              loading={running !== undefined}
              aria-haspopup="dialog"
              onClick={track("tool_card_thread_invite", () => invite(threadId), {
                source: "agent_offer",
              })}
            >
              {rendererCopy[failure ? "common.action.retry" : "sharing.invite"]}
            </Button>
          )
        }
      />
      {!isOwner && <ToolCardText>{rendererCopy["chat.tool.owner.share_fallback"]}</ToolCardText>}
      {failure && <ToolCardText tone="failure">{failed}</ToolCardText>}
    </ToolCardFrame>
  );
}

/** What the thread is called now comes before what its tool called it. */
function faceOf(title: string | undefined, live: ThreadFace | undefined): ThreadFace {
  // The title is set after the spread, so that an empty live one can't win: a live title of ""
  // with "Trip" from the tool gives "Trip". With live undefined the spread adds nothing and only
  // the tool's title is left.
  return { ...live, title: live?.title || title };
}
