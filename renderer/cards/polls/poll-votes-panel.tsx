import { useRef, useState } from "react";
import type { Poll } from "@/renderer/chat/model/poll";
import { useGrowingList } from "@/renderer/design/composites/layout/use-growing-list";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { TextButton } from "@/renderer/design/foundation/buttons/text-button";
import { percentFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { MemberDirectory } from "@/renderer/transcript/senders/thread-people";
import styles from "./poll-card.module.css";
import { MemberAvatar } from "./poll-option-row";
import { pollPerson, pollTally } from "./poll-tally";

/** Who voted for what. */
export function PollVotesPanel({
  poll,
  members,
}: Readonly<{ poll: Poll; members: MemberDirectory | undefined }>) {
  return (
    <div className={styles.votes}>
      <p className={styles.total}>{rendererCopy["chat.poll.voter_count"]({ count: poll.voterCount })}</p>
      {pollTally(poll, members)
        .filter(({ voterIds }) => voterIds.length > 0)
        .map(({ option, count, share, voterIds }) => (
          <section key={option.id} aria-label={option.text} className={styles.votesOf}>
            <span className={styles.votesHead}>
              <span className={styles.text} dir="auto">
                {option.text}
              </span>
              <span className={styles.percent}>{percentFormat().format(share)}</span>
            </span>
            <span className={styles.votesCount}>{rendererCopy["chat.poll.option_votes"]({ count })}</span>
            <span aria-hidden className={styles.track}>
              <span className={styles.fill} style={{ inlineSize: `${Math.min(share, 1) * 100}%` }} />
            </span>
            <Voters ids={voterIds} members={members} />
          </section>
        ))}
    </div>
  );
}

const FIRST_VOTERS = 10;

type VotersProps = Readonly<{ ids: readonly string[]; members: MemberDirectory | undefined }>;

/** Only the first of many, so that the next option isn't far. */
function Voters({ ids, members }: VotersProps) {
  const [showsAll, setShowsAll] = useState(false);
  const { limit, more } = useGrowingList();
  const track = useTrackAction();
  const list = useRef<HTMLUListElement>(null);
  const shown = ids.slice(0, showsAll ? limit : FIRST_VOTERS);
  const count = ids.length - shown.length;
  const showAll = () => {
    setShowsAll(true);
    // The button goes.
    list.current?.focus({ preventScroll: true });
  };
  return (
    <>
      <ul ref={list} tabIndex={-1} className={styles.people}>
        {shown.map((id) => {
          const voter = pollPerson(id, members);
          return (
            <li key={id}>
              <MemberAvatar person={voter} size={24} />
              <bdi>{voter.name ?? rendererCopy["chat.poll.someone"]}</bdi>
            </li>
          );
        })}
      </ul>
      {count > 0 &&
        (showsAll ? (
          more
        ) : (
          <TextButton onClick={track("poll_votes", showAll)}>
            {rendererCopy["members.more_count"]({ count })}
          </TextButton>
        ))}
    </>
  );
}
