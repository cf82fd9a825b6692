/*
 * Turns a typing row into a list of distinct people, then into faces, a bubble and a spoken
 * sentence. The same list feeds all of these, so its order decides both whose face shows and who
 * is named first. The assistant on its own gets the working look and its label; in company it is
 * one more typist.
 */
import { use } from "react";
import { shortDisplayName } from "@/renderer/chat/model/person-names";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import { ASSISTANT_AUTHOR, type TypingRow } from "@/renderer/transcript/rows/transcript-row";
import { type MemberDirectory, ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import { GeneratingCard } from "./generating-card";
import styles from "./typing.module.css";
import { TypingBubble } from "./typing-bubble";
import { TypingFaces, type TypingPerson } from "./typing-faces";

/** Shows who is typing: in a group with their faces, for which it keeps its own gutter. */
export function TypingIndicator({ row }: Readonly<{ row: TypingRow }>) {
  const thread = use(ThreadPeopleContext);
  const isCompact = use(CompactMessagesContext);
  // Without a thread context, outside a group or in compact mode there are no faces, and the
  // bubble then picks its glyph as if nobody stood beside it.
  const showsFaces = Boolean(thread?.isGroup) && !isCompact;
  const people = typingPeople(row, thread?.members);
  const isAssistantAlone = people.length === 1 && people[0]?.id === ASSISTANT_AUTHOR;

  return (
    <div
      className={styles.indicator}
      data-faces={showsFaces ? (people.length > 1 ? "many" : "one") : undefined}
    >
      {showsFaces && <TypingFaces people={people} palette={thread?.agentPalette} />}
      <div className={styles.line}>
        <GeneratingCard label={isAssistantAlone ? row.label : undefined} />
        <TypingBubble
          working={isAssistantAlone}
          besideFace={showsFaces}
          label={isAssistantAlone ? row.label : undefined}
          name={isAssistantAlone ? workingSentence(row.label) : typingSentence(people)}
        />
      </div>
    </div>
  );
}

/** The assistant is one of them, however many turns it works on. */
function typingPeople({ typists }: TypingRow, members: MemberDirectory = new Map()): TypingPerson[] {
  // A set keeps the first occurrence of each id, so two assistant turns yield one entry and still
  // count as the assistant alone.
  const ids = new Set(typists.map((typist) => (typist.kind === "person" ? typist.userId : ASSISTANT_AUTHOR)));
  return [...ids].map((id) => {
    if (id === ASSISTANT_AUTHOR) return { id, name: rendererCopy["chat.agent.name"] };
    const member = members.get(id);
    // An id missing from the members stays in the list with an empty name, so it still gets a face
    // and is counted. `typingSentence` words it as “Someone”. The whole directory goes along
    // because a short name depends on the others: Sam Lee becomes “Sam L.” beside Sam Reyes.
    return { id, name: member ? shortDisplayName(member, members) : "", member };
  });
}

function workingSentence(label: string | undefined): string {
  return rendererCopy["chat.typing.agent"]({
    name: rendererCopy["chat.agent.name"],
    activity: label || rendererCopy["chat.tool.activity.title.working"],
  });
}

function typingSentence(people: readonly TypingPerson[]): string {
  // An empty or blank name has to fall through to the general word, which `??` would not do.
  const nameOf = (index: number) => people[index]?.name.trim() || rendererCopy["chat.typing.someone"];
  // Four typists give the first name and a count of 3, since the named one is left out of it.
  if (people.length > 2)
    return rendererCopy["chat.typing.many"]({ name: nameOf(0), count: people.length - 1 });
  if (people.length === 2) {
    // “Someone” is written as the first word.
    const [first, second] = people[1]?.name.trim() ? [0, 1] : [1, 0];
    // A known Maya followed by a stranger swaps to 1, 0 and reads “Someone and Maya”. If neither
    // has a name, the order makes no difference.
    return rendererCopy["chat.typing.two"]({ first: nameOf(first), second: nameOf(second) });
  }
  return rendererCopy["chat.typing.one"]({ name: nameOf(0) });
}
