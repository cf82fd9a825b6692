/*
 * Shows at most four of a chat's participants as rows, the viewer first, and leaves the rest to a
 * button that calls `onOpenMembers`. The viewer's own row can't be pressed, and without
 * `onOpenProfile` neither can the others.
 */
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";

type Props = Readonly<{
  participants: readonly Person[];
  viewerId: string;
  onOpenMembers(): void;
  onOpenProfile?(person: Person): void;
}>;

const SHOWN = 4;

/** The first of those who are in a chat, the viewer before the others. */
export function ParticipantFaces({ participants, viewerId, onOpenMembers, onOpenProfile }: Props) {
  const isViewer = ({ id }: Person) => id === viewerId;
  // The sort is stable, so the others keep the order they came in: ann, bo, me becomes me, ann, bo
  // when the viewer is me. `toSorted` makes a copy and leaves the caller's array alone.
  const people = participants.toSorted((a, b) => Number(isViewer(b)) - Number(isViewer(a)));
  // Zero or below for four people or fewer, when no button is shown. Five people give 1.
  const count = people.length - SHOWN;
  return (
    <>
      <OptionGroup layout="plain">
        {people.slice(0, SHOWN).map((person) => (
          <Row
            key={person.id}
            leading={<Avatar src={person.avatarUrl} name={fullNameOf(person)} seed={person.id} size={28} />}
            title={<bdi>{fullNameOf(person, participants)}</bdi>}
            onClick={onOpenProfile && !isViewer(person) ? () => onOpenProfile(person) : undefined}
          />
        ))}
      </OptionGroup>
      {count > 0 && (
        <Button variant="tertiary" size="small" onClick={onOpenMembers}>
          {rendererCopy["members.more_count"]({ count })}
        </Button>
      )}
    </>
  );
}
