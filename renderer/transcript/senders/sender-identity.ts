/*
 * Works out how an author is presented in the current chat: a name, a colour for it and a way to
 * their profile. The hook takes the people from context and gives up early when there are none or
 * the author needn't be shown. After that it splits: an assistant gets a name and a palette, a
 * person the rest.
 */
import { use } from "react";
import type { ThreadMember } from "@/renderer/chat/model/members";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { personColorFor } from "@/renderer/design/foundation/tokens/person-color";
import type { ThemeHue } from "@/renderer/platform/chat-colors";
import { authorName } from "./sender-name";
import { isAssistant, type ThreadPeople, ThreadPeopleContext } from "./thread-people";

export type SenderIdentity = Readonly<{
  member?: ThreadMember;
  name?: string;
  /** The colour of a person's name. */
  ink?: string;
  agentPalette?: ThemeHue;
  openProfile?(): void;
}>;

/** Nothing where the chat doesn't show who wrote a message, unless it is asked for `always`. */
export function useSenderIdentity(author: string, always = false): SenderIdentity | undefined {
  const people = use(ThreadPeopleContext);
  // Called before the early return, as React needs the same hooks in each render.
  const track = useTrackAction();
  if (!people || !(always || showsSender(people, author))) return undefined;

  const { members, agentPalette, onOpenProfile } = people;
  const name = authorName(author, people);
  if (isAssistant(author)) return { name, agentPalette };
  // Somebody missing from the directory may still have a name, but gets no `openProfile`.
  const member = members.get(author);
  return {
    member,
    name,
    ink: personColorFor(author),
    openProfile:
      member &&
      onOpenProfile &&
      track("message_sender_profile", () => onOpenProfile({ userId: author, username: member.username })),
  };
}

export function showsSender(people: ThreadPeople | undefined, author: string): boolean {
  return people?.isGroup === true && author !== people.viewerId;
}
