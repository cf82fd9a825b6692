import { use } from "react";
import type { Reaction } from "@/renderer/chat/model/message";
import { initialedName } from "@/renderer/chat/model/person-names";
import { useScreenView } from "@/renderer/design/foundation/analytics/analytics-screen";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { AssistantMark } from "@/renderer/transcript/mark/assistant-mark";
import { senderName } from "@/renderer/transcript/people/sender-name";
import { isAssistant, ThreadPeopleContext } from "@/renderer/transcript/people/thread-people";
import styles from "./reactor-list.module.css";

type Props = Readonly<{ reactions: readonly Reaction[]; onRemove?(): void }>;

/** Who reacted with what. */
export function ReactorList({ reactions, onRemove }: Props) {
  useScreenView({ name: "Reactions" });
  const people = use(ThreadPeopleContext);
  if (!people) throw new Error("A reactor list renders inside a transcript.");
  const { members, viewerId, agentPalette } = people;

  return (
    <ul className={styles.list}>
      {reactions.map(({ userId, reaction }) => {
        const member = members.get(userId);
        return (
          <li key={userId} className={styles.reactor}>
            {isAssistant(userId) ? (
              <AssistantMark size={SIZES.compactList} palette={agentPalette} />
            ) : (
              <Avatar
                src={member?.avatarUrl}
                name={member ? initialedName(member) : ""}
                seed={userId}
                size={SIZES.compactList}
                hasShadow={false}
              />
            )}
            <span className={classNames(textLineStyles.line, styles.name)}>
              <bdi>{senderName(userId, members, viewerId) ?? rendererCopy["chat.sender.former_member"]}</bdi>
            </span>
            {onRemove && userId === viewerId && (
              <Button variant="tertiary" size="small" onClick={onRemove}>
                {rendererCopy["chat.reaction.remove"]}
              </Button>
            )}
            <span className={styles.emoji}>{reaction}</span>
          </li>
        );
      })}
    </ul>
  );
}
