/*
 * Chooses between three looks by what the workspace has: its own picture, the face of a single
 * active member, or a group of faces.
 */
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { PeopleGroup } from "@/renderer/design/foundation/avatars/people-group";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";

type Props = Readonly<{ workspace: Pick<Workspace, "id" | "name" | "imageUrl" | "members">; size: number }>;

/** The workspace's picture, or else its members' faces. Decorative: the caller names the workspace. */
export function WorkspaceAvatar({ workspace, size }: Props) {
  // Invited people have no face here until their status is "active".
  const people = workspace.members
    .filter(({ status }) => status === "active")
    .map((member) => ({ id: member.id, src: member.avatarUrl, name: fullNameOf(member) }));
  const [first, second] = people;

  // With no picture and no active member, the avatar has just the name and the id to draw from.
  if (workspace.imageUrl || !first)
    return (
      <Avatar
        src={workspace.imageUrl}
        name={workspace.name}
        seed={workspace.id}
        size={size}
        hasShadow={false}
      />
    );
  if (!second)
    return <Avatar src={first.src} name={first.name} seed={first.id} size={size} hasShadow={false} />;
  // Reached with two or more active members. The whole list is passed on.
  return <PeopleGroup people={people} size={size} layout="lead" avatarEdge="subtle" />;
}
