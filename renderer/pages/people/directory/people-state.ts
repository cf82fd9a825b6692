import type { Invitee } from "@/renderer/chat/model/invitation";
import type { PeopleDirectory } from "@/renderer/platform/people/people-directory";
import type { Workspace, WorkspaceMember } from "@/renderer/platform/workspaces/workspace";

/** Those whom a picker offers, as far as they are known. */
export type PeopleState = Readonly<
  { kind: "loading" } | { kind: "failed" } | { kind: "loaded"; people: PeopleDirectory }
>;

/** A workspace's active members, without the viewer. It fails without a workspace. */
export function workspaceMembersDirectory(workspace: Workspace | undefined, viewerId: string): PeopleState {
  if (!workspace) return { kind: "failed" };
  const users = workspace.members.filter((member) => isActive(member) && member.id !== viewerId);
  return { kind: "loaded", people: { users, contacts: [], suggested: [], searchText: () => "" } };
}

export function allActiveMembers(workspace: Workspace | undefined, invitees: readonly Invitee[]): boolean {
  if (!workspace) return false;
  const memberIds = new Set(workspace.members.filter(isActive).map(({ id }) => id));
  return invitees.every((invitee) => invitee.kind === "person" && memberIds.has(invitee.userId));
}

const isActive = ({ status }: WorkspaceMember) => status === "active";
