/*
 * Builds the title and the faces that an access panel shows for a chat with others. accessPeopleIn
 * picks the viewer and the others out of the member map and hands them to accessPeople, which
 * makes the copy and the avatars and can also be called on its own.
 */
import { firstNameOf, fullNameOf } from "@/renderer/chat/model/person-names";
import type { Thread } from "@/renderer/chat/model/thread";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { listFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import type { AccessPeople } from "./access-panel";

const FACE_PX = 50;
const MOST_NAMED = 2;

/** The panel for a chat with other people. Nothing until they are known, and while the viewer is alone there. */
export function accessPeopleIn(
  viewerId: string,
  thread: Thread,
  members: ReadonlyMap<string, Person>,
): AccessPeople | undefined {
  // Before the members have loaded the map is empty, so this list is empty too and no panel is
  // made.
  const others = [...members.values()].filter(({ id }) => id !== viewerId);
  if (others.length === 0) return undefined;
  return accessPeople({
    you: members.get(viewerId) ?? { id: viewerId, username: rendererCopy["common.label.you"] },
    others,
    chatName: thread.kind === "group" ? thread.title.trim() : "",
  });
}

/**
 * `chatName` is empty for a thread that isn't a group or whose title is blank; the title then
 * names the people.
 */
type Chat = Readonly<{ you: Person; others: readonly Person[]; chatName: string }>;

export function accessPeople({ you, others, chatName }: Chat): AccessPeople {
  return {
    title: chatName
      ? rendererCopy["thread_settings.access.connections.group_question"]({ name: chatName })
      : rendererCopy["thread_settings.access.connections.people_question"]({ names: firstNamesList(others) }),
    faces: [you, ...others].map((person) => ({
      id: person.id,
      icon: (
        <Avatar
          seed={person.id}
          src={person.avatarUrl}
          name={fullNameOf(person)}
          size={FACE_PX}
          hasShadow={false}
        />
      ),
    })),
  };
}

/**
 * Names two people at most and counts the rest: four people give two names and a count of 2, two
 * people a count of 0 and no tail.
 */
function firstNamesList(people: readonly Person[]): string {
  const names = people.slice(0, MOST_NAMED).map(firstNameOf);
  const count = people.length - names.length;
  return listFormat().format(count > 0 ? [...names, rendererCopy["chat_access.others"]({ count })] : names);
}
