import { type ReactNode, use } from "react";
import type { MemberStatus } from "@/renderer/chat/model/members";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import { RowTabIndexContext } from "@/renderer/transcript/messages/row-tab-index-context";
import { SentTime } from "@/renderer/transcript/messages/sent-time";
import styles from "./sender-frame.module.css";
import { type SenderIdentity, useSenderIdentity } from "./sender-identity";

type Props = Readonly<{ author: string; startsRun: boolean; sentAt?: number; children: ReactNode }>;

/**
 * Says who wrote what it holds. In a group, others' runs get a name above them and a gutter for the face; compact
 * messages are lines of time, name and content in every chat.
 */
export function MessageSenderFrame({ author, startsRun, sentAt, children }: Props) {
  const compact = use(CompactMessagesContext);
  const identity = useSenderIdentity(author, compact);
  const layout = compact ? styles.line : identity && styles.besideFace;
  // One shape for every layout, so that the content isn't mounted again when a chat becomes a group.
  return (
    <div className={layout} data-starts-run={startsRun || undefined}>
      {compact && <span className={styles.time}>{sentAt !== undefined && <SentTime at={sentAt} />}</span>}
      {startsRun && identity?.name && (
        <div className={styles.sender}>
          <SenderName identity={identity} />
          <SenderStatus status={identity.member?.status} compact={compact} />
        </div>
      )}
      <div className={styles.content}>{children}</div>
    </div>
  );
}

/** What the person says of themselves in this chat. A line has room for its emoji only. */
function SenderStatus({ status, compact }: Readonly<{ status: MemberStatus | undefined; compact: boolean }>) {
  const text = compact ? status?.emoji : status?.label;
  return (
    text && (
      <span className={classNames(textLineStyles.line, styles.status)} dir="auto">
        {text}
      </span>
    )
  );
}

function SenderName({ identity: { name, ink, openProfile } }: Readonly<{ identity: SenderIdentity }>) {
  const tabIndex = use(RowTabIndexContext);
  const look = {
    className: classNames(textLineStyles.line, FOCUS_RINGS.outside, styles.name),
    style: { color: ink },
    children: <bdi>{name}</bdi>,
  };
  return openProfile ? (
    <button type="button" tabIndex={tabIndex} onClick={openProfile} {...look} />
  ) : (
    <span {...look} />
  );
}
