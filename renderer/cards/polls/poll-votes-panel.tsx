import type { Poll } from "@/renderer/chat/model/poll";
import { percentFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { MemberDirectory } from "@/renderer/transcript/senders/thread-people";
import styles from "./poll-card.module.css";
import { MemberAvatar } from "./poll-option-row";
import { pollTally } from "./poll-tally";

/** Who voted for what. */
export function PollVotesPanel({
  poll,
  members,
}: Readonly<{ poll: Poll; members: MemberDirectory | undefined }>) {
  return (
    <div className={styles.votes}>
      <p className={styles.total}>{rendererCopy["chat.poll.voter_count"]({ count: poll.voterCount })}</p>
      {pollTally(poll, members)
        .filter(({ voters }) => voters.length > 0)
        .map(({ option, count, share, voters }) => (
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
            <ul className={styles.people}>
              {voters.map((voter) => (
                <li key={voter.id}>
                  <MemberAvatar person={voter} size={24} />
                  <bdi>{voter.name ?? rendererCopy["chat.poll.someone"]}</bdi>
                </li>
              ))}
            </ul>
          </section>
        ))}
    </div>
  );
}
