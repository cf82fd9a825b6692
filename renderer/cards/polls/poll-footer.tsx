import type { Poll } from "@/renderer/chat/model/poll";
import { InfoPopover } from "@/renderer/design/composites/menus/info-popover";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { LoadingMark } from "@/renderer/design/foundation/brand/product-marks";
import { TextButton } from "@/renderer/design/foundation/buttons/text-button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { MemberDirectory } from "@/renderer/transcript/senders/thread-people";
import styles from "./poll-card.module.css";
import { MemberAvatar } from "./poll-option-row";
import type { PollMode } from "./poll-rules";
import type { PollPerson } from "./poll-tally";
import { PollVotesPanel } from "./poll-votes-panel";

type Props = Readonly<{
  poll: Poll;
  mode: PollMode;
  members: MemberDirectory | undefined;
  creator: PollPerson | undefined;
  isBusy: boolean;
}>;

export function PollFooter({ poll, mode, members, creator, isBusy }: Props) {
  const { question, voterCount, isAnonymous, isRestricted } = poll;
  const track = useTrackAction();
  const voters = rendererCopy["chat.poll.voter_count"]({ count: voterCount });
  const showsVotes = !isAnonymous && mode !== "inert" && voterCount > 0;
  return (
    <span className={styles.footer}>
      {!isRestricted &&
        (showsVotes ? (
          <InfoPopover
            title={<bdi>{question}</bdi>}
            content={<PollVotesPanel poll={poll} members={members} />}
          >
            <TextButton
              aria-label={`${voters}, ${rendererCopy["chat.poll.view_votes"]}`}
              onClick={track("poll_votes")}
            >
              {voters}
            </TextButton>
          </InfoPopover>
        ) : (
          <span>{voters}</span>
        ))}
      {!isRestricted && creator?.name && <span aria-hidden>·</span>}
      {creator?.name && (
        <span className={styles.creator}>
          <MemberAvatar person={creator} size={16} />
          {rendererCopy["chat.poll.created_by"]({ name: creator.name })}
        </span>
      )}
      {isBusy && <LoadingMark height={12} />}
    </span>
  );
}
