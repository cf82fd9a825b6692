import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import { useStore } from "@/renderer/platform/state/use-store";
import { AssistantMark } from "@/renderer/transcript/mark/assistant-mark";
import { isAssistant } from "@/renderer/transcript/people/thread-people";
import { SuggestionList } from "./suggestion-list";
import styles from "./suggestion-list.module.css";
import { useSuggestions } from "./suggestions-context";

const PICTURE_SIZE = 24;

export function MentionList() {
  const offer = useStore(useSuggestions());
  return (
    <SuggestionList
      offer={offer?.kind === "mention" ? offer : undefined}
      label={rendererCopy["chat.composer.mentions"]}
      optionsOf={({ candidates }) => candidates.map(optionOf)}
    />
  );
}

function optionOf({ id, username, displayName, avatarUrl }: Person) {
  const name = displayName || username;
  return {
    key: id,
    label: `${name}, @${username}`,
    content: (
      <>
        {isAssistant(id) ? (
          <AssistantMark size={PICTURE_SIZE} />
        ) : (
          <Avatar
            src={avatarUrl}
            name={name}
            seed={id}
            size={PICTURE_SIZE}
            hasShadow={false}
            className={styles.picture}
          />
        )}
        <bdi className={classNames(textLineStyles.line, styles.name)}>{name}</bdi>
        <bdi className={classNames(textLineStyles.line, styles.username)}>@{username}</bdi>
      </>
    ),
  };
}
