import { use, useEffect, useRef, useState } from "react";
import { StatusPill } from "@/renderer/cards/kit/status-pill";
import { ToolCardFrame } from "@/renderer/cards/kit/tool-card-frame";
import { ToolCardText, ToolCardTitle } from "@/renderer/cards/kit/tool-card-text";
import type { Poll } from "@/renderer/chat/model/poll";
import { readPoll } from "@/renderer/chat/wire/poll-schemas";
import { ContextMenu } from "@/renderer/design/composites/menus/context-menu";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { HideIcon, LockIcon, PeopleIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { messageBehind } from "@/renderer/platform/message-field";
import { watchPerson } from "@/renderer/platform/watch-person";
import { ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import styles from "./poll-card.module.css";
import type { PollHost, PollSelections } from "./poll-cards";
import { PollCornerActions, PollMenu } from "./poll-corner-actions";
import { PollFooter } from "./poll-footer";
import { PollOptionRow } from "./poll-option-row";
import { ballotIn, pollMode, pollPermissions } from "./poll-rules";
import { pollPerson, pollTally } from "./poll-tally";
import { usePollActions } from "./use-poll-actions";
import { usePollState } from "./use-poll-state";

type Props = Readonly<{ host: PollHost; selections: PollSelections }>;

export function PollCard({ state, context, host, selections }: ToolCardProps & Props) {
  const poll = readPoll(state.invocation.result?.content, host.baseUrl);
  const { viewerId } = context;
  return poll && <LivePoll key={poll.id} snapshot={poll} {...{ host, selections, viewerId }} />;
}

type LiveProps = Props & Readonly<{ snapshot: Poll; viewerId: string }>;

function LivePoll({ snapshot, host, selections, viewerId }: LiveProps) {
  const state = usePollState(host, snapshot);
  const { poll, view, isMember } = state;
  const { isSubmitting, failure, perform } = usePollActions(state);
  const [selection, setSelection] = useState(selections.get(snapshot.id) ?? []);
  useEffect(() => void selections.set(snapshot.id, selection), [selections, snapshot.id, selection]);
  /** The one option that was pressed, while its vote is on its way. */
  const [pressedId, setPressedId] = useState<string>();
  const [celebration, setCelebration] = useState(0);
  const card = useRef<HTMLElement>(null);
  const isReady = useIsReady();
  const members = use(ThreadPeopleContext)?.members;
  const track = useTrackAction();

  const { id, question, options, isMultipleChoice } = poll;
  const ballot = ballotIn(poll, view, viewerId);
  const permissions = pollPermissions(poll, view, isMember, viewerId);
  const { canAct, canVote, canClose } = permissions;
  const mode = pollMode(permissions, ballot);

  function vote(optionIds: readonly string[]): Promise<void> {
    const { activeElement } = document;
    const hadFocus = card.current?.contains(activeElement) && !messageBehind(activeElement);
    const { hasMovedFocus } = watchPerson();
    return perform(
      () => host.vote(id, optionIds),
      () => {
        setSelection([]);
        setCelebration((count) => count + 1);
        // The button that was pressed goes.
        if (hadFocus && !hasMovedFocus()) card.current?.focus({ preventScroll: true });
      },
    );
  }

  function choose(optionId: string): void {
    if (!canVote || isSubmitting) return;
    if (!isMultipleChoice) {
      setPressedId(optionId);
      void vote([optionId]).then(() => setPressedId(undefined));
    } else if (selection.includes(optionId)) setSelection(selection.filter((each) => each !== optionId));
    else setSelection([...selection, optionId]);
  }

  const menu = {
    retract:
      ballot.length > 0 && canVote
        ? track("poll_retract", () =>
            perform(
              () => host.retract(id),
              () => setSelection([]),
            ),
          )
        : undefined,
    close: canClose ? track("poll_close", () => perform(() => host.close(id))) : undefined,
  };
  const hasMenu = Boolean(menu.retract || menu.close);

  return (
    <ContextMenu menu={<PollMenu {...menu} />} disabled={!hasMenu}>
      <section ref={card} tabIndex={-1} aria-label={question} className={styles.place}>
        <ToolCardFrame className={styles.card}>
          <PollHeader poll={poll} />
          <ul className={styles.options} aria-label={question} data-busy={isSubmitting || undefined}>
            {pollTally(poll, members).map((tally, index) => (
              <PollOptionRow
                key={tally.option.id}
                tally={tally}
                mode={mode}
                index={index}
                isReady={isReady}
                isMultipleChoice={isMultipleChoice}
                isSelected={tally.option.id === pressedId || selection.includes(tally.option.id)}
                isOwn={ballot.includes(tally.option.id)}
                disabled={isSubmitting}
                celebration={celebration}
                onChoose={track("poll_option", () => choose(tally.option.id))}
              />
            ))}
          </ul>
          {failure && (
            <span role="alert">
              <ToolCardText tone="failure">{rendererCopy[`chat.poll.failure.${failure}`]}</ToolCardText>
            </span>
          )}
          <div className={styles.footerRow}>
            <PollFooter
              poll={poll}
              mode={mode}
              members={members}
              creator={poll.creator && pollPerson(poll.creator.id, members, poll.creator)}
              isBusy={isSubmitting}
            />
            {isMultipleChoice && mode === "form" && (
              <Button
                size="small"
                loading={isSubmitting}
                disabled={selection.length === 0}
                onClick={track("poll_vote", () =>
                  vote(options.flatMap((option) => (selection.includes(option.id) ? option.id : []))),
                )}
              >
                {rendererCopy["chat.poll.vote"]}
              </Button>
            )}
          </div>
        </ToolCardFrame>
        <PollCornerActions pollId={id} isShared={canAct} menu={hasMenu ? menu : undefined} />
      </section>
    </ContextMenu>
  );
}

function PollHeader({ poll: { question, isAnonymous, isClosed } }: Readonly<{ poll: Poll }>) {
  const Icon = isAnonymous ? HideIcon : PeopleIcon;
  return (
    <header className={styles.header}>
      <span className={styles.badges}>
        <StatusPill icon={<Icon size={12} />}>
          {rendererCopy[isAnonymous ? "chat.poll.privacy.anonymous" : "chat.poll.privacy.public"]}
        </StatusPill>
        {isClosed && (
          <StatusPill icon={<LockIcon size={12} />}>{rendererCopy["chat.poll.closed"]}</StatusPill>
        )}
      </span>
      <ToolCardTitle>
        <span dir="auto">{question}</span>
      </ToolCardTitle>
    </header>
  );
}

/** The bars grow from nothing when the card appears. */
function useIsReady(): boolean {
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    const frame = requestAnimationFrame(() => setReady(true));
    return () => cancelAnimationFrame(frame);
  }, []);
  return isReady;
}
