/*
 * Lists a message's reactions, one line per person, with face, name and emoji. Names, faces and
 * the viewer's identity come from the transcript's people context, so the list takes just the
 * reactions and an optional way to remove one. The lines follow the order of the reactions given,
 * without grouping.
 */
import { use } from "react";
import type { Reaction } from "@/renderer/chat/model/message";
import { useScreenView } from "@/renderer/design/foundation/analytics/analytics-screen";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { AuthorFace } from "@/renderer/transcript/senders/author-face";
import { authorName } from "@/renderer/transcript/senders/sender-name";
import { ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import styles from "./reactor-list.module.css";

/**
 * Without `onRemove`, no line offers a removal, not even the viewer's own.
 */
type Props = Readonly<{ reactions: readonly Reaction[]; onRemove?(): void }>;

/** Who reacted with what. */
export function ReactorList({ reactions, onRemove }: Props) {
  useScreenView({ name: "Reactions" });
  const people = use(ThreadPeopleContext);
  // The viewer's id and the members are needed below, so a missing provider fails here with a
  // clear message.
  if (!people) throw new Error("A reactor list renders inside a transcript.");
  const { members, viewerId, agentPalette } = people;

  // The user id is the key, which relies on a person having at most one reaction per message. An
  // author without a name falls back to a general word, and `bdi` keeps a right-to-left name from
  // reordering the text around it.
  return (
    <ul className={styles.list}>
      {reactions.map(({ userId, reaction }) => (
        <li key={userId} className={styles.reactor}>
          <AuthorFace
            author={userId}
            person={members.get(userId)}
            size={SIZES.compactList}
            palette={agentPalette}
          />
          <span className={classNames(textLineStyles.line, styles.name)}>
            <bdi>{authorName(userId, people) ?? rendererCopy["chat.typing.someone"]}</bdi>
          </span>
          {onRemove && userId === viewerId && (
            <Button variant="tertiary" size="small" onClick={onRemove}>
              {rendererCopy["chat.reaction.remove"]}
            </Button>
          )}
          <span className={styles.emoji}>{reaction}</span>
        </li>
      ))}
    </ul>
  );
}
