import type { CSSProperties } from "react";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { CheckIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { percentFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { AnimatedPercent } from "./animated-percent";
import styles from "./poll-card.module.css";
import { PollCelebration } from "./poll-celebration";
import type { PollMode } from "./poll-rules";
import type { PollPerson, PollTally } from "./poll-tally";

const BAR_MINIMUM_PX = 24;
const BAR_STAGGER_MS = 45;

type Props = Readonly<{
  tally: PollTally;
  mode: PollMode;
  index: number;
  isReady: boolean;
  isMultipleChoice: boolean;
  isSelected: boolean;
  /** The viewer voted for it. */
  isOwn: boolean;
  disabled: boolean;
  /** Counts the votes that were given here. */
  celebration: number;
  onChoose(): void;
}>;

export function PollOptionRow(props: Props) {
  const { tally, mode, isMultipleChoice, isSelected, isOwn, disabled, celebration, onChoose } = props;
  const { option, member } = tally;
  const text = (
    <>
      {member && <MemberAvatar person={member} size={20} />}
      <span className={styles.text} dir="auto">
        {option.text}
      </span>
    </>
  );
  const mark = (
    <span aria-hidden className={styles.mark} data-square={isMultipleChoice || undefined}>
      {isSelected && <CheckIcon size={12} />}
    </span>
  );
  if (mode === "results") {
    return (
      <li className={styles.option} data-mode={mode} data-own={isOwn || undefined}>
        <ResultRow {...props}>{text}</ResultRow>
        {isOwn && celebration > 0 && <PollCelebration key={celebration} />}
      </li>
    );
  }
  return (
    <li className={styles.option} data-mode={mode} data-selected={isSelected || undefined}>
      {mode === "form" ? (
        <button
          type="button"
          aria-pressed={isMultipleChoice ? isSelected : undefined}
          disabled={disabled}
          className={classNames(styles.row, styles.choice, FOCUS_RINGS.outside)}
          onClick={onChoose}
        >
          {mark}
          {text}
        </button>
      ) : (
        <span className={styles.row}>
          {mark}
          {text}
        </span>
      )}
    </li>
  );
}

function ResultRow({
  tally,
  index,
  isReady,
  isOwn,
  children,
}: Props & Readonly<{ children: React.ReactNode }>) {
  const { option, count, share, latestVoters, isWinner } = tally;
  const label = [
    option.text,
    percentFormat().format(share),
    rendererCopy["chat.poll.option_votes"]({ count }),
    isOwn && rendererCopy["common.label.you"],
  ];
  const bar: CSSProperties = {
    inlineSize: isReady && share > 0 ? `max(${BAR_MINIMUM_PX}px, ${Math.min(share, 1) * 100}%)` : 0,
    transitionDelay: `${index * BAR_STAGGER_MS}ms`,
  };
  return (
    <>
      <span className={VISUALLY_HIDDEN_STYLE}>{label.filter(Boolean).join(", ")}</span>
      <span aria-hidden className={styles.bar} style={bar} />
      <span aria-hidden className={styles.row}>
        {isOwn && <CheckIcon size={14} />}
        {children}
        <span className={styles.figures}>
          {isWinner && <span>👑</span>}
          {latestVoters.length > 0 && (
            <span className={styles.voters}>
              {latestVoters.map((voter) => (
                <MemberAvatar key={voter.id} person={voter} size={17} />
              ))}
            </span>
          )}
          <span className={styles.percent}>
            <AnimatedPercent value={share} />
          </span>
        </span>
      </span>
    </>
  );
}

export function MemberAvatar({ person, size }: Readonly<{ person: PollPerson; size: number }>) {
  const { id, avatarName, avatarUrl } = person;
  return <Avatar src={avatarUrl} name={avatarName} seed={id} size={size} hasShadow={false} />;
}
