import { use } from "react";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import { AuthorFace } from "./author-face";
import styles from "./sender-avatar.module.css";
import { useSenderIdentity } from "./sender-identity";

/** The face beside the last bubble of a run, in a group. */
export function SenderAvatar({
  author,
  isWorking = false,
}: Readonly<{ author: string; isWorking?: boolean }>) {
  const identity = useSenderIdentity(author);
  const compact = use(CompactMessagesContext);
  if (!identity || compact) return null;

  const { agentPalette, member, openProfile } = identity;
  const face = (
    <AuthorFace
      author={author}
      person={member}
      size={SIZES.profile}
      palette={agentPalette}
      isWorking={isWorking}
    />
  );
  if (!openProfile) return <span className={styles.face}>{face}</span>;
  // For the pointer only: the name above the run does the same.
  return (
    <button type="button" className={styles.face} tabIndex={-1} aria-hidden onClick={openProfile}>
      {face}
    </button>
  );
}
