/*
 * Shows the shared suggestions while they are people to mention, and passes no offer to
 * SuggestionList when they are of another kind. Each person becomes an option with a face, a name
 * and a username.
 */
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import { useStore } from "@/renderer/platform/state/use-store";
import { AuthorFace } from "@/renderer/transcript/senders/author-face";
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

function optionOf(person: Person) {
  const { id, username } = person;
  const name = person.displayName || username;
  return {
    key: id,
    label: `${name}, @${username}`,
    content: (
      <>
        <AuthorFace author={id} person={person} size={PICTURE_SIZE} />
        <bdi className={classNames(textLineStyles.line, styles.name)}>{name}</bdi>
        <bdi className={classNames(textLineStyles.line, styles.username)}>@{username}</bdi>
      </>
    ),
  };
}
