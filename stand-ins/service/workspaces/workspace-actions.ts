// What happens to workspaces, whether a request or a test's command asks for it.
import type { Account } from "@/stand-ins/service/accounts";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { postMessage, textBlocks } from "@/stand-ins/service/chat/message-actions";
import { addThread, deleteThread, leave, markRead } from "@/stand-ins/service/chat/thread-actions";
import { refuse } from "@/stand-ins/service/routes";
import type { WorkspaceMember, WorkspaceRecord, WorkspaceRole } from "./workspace-records";

type NewWorkspace = Pick<WorkspaceRecord, "name"> & Partial<Pick<WorkspaceRecord, "asks_work_email">>;

type NewMembership = Partial<Pick<WorkspaceMember, "role" | "primary_email" | "default_sender_email">>;

/**
 * The given fields override the defaults, so a workspace asks for a work address unless told
 * otherwise. The owner joins through enter like anybody else and thereby gets a chat with the
 * assistant too.
 */
export function addWorkspace(
  state: ChatState,
  owner: Account,
  fields: NewWorkspace,
  own: NewMembership = {},
): WorkspaceRecord {
  const workspace: WorkspaceRecord = {
    id: state.newId(),
    image_url: null,
    chat_hue: "original",
    asks_work_email: true,
    members: new Map(),
    join_requests: new Map(),
    join_links: new Map(),
    email_invitations: [],
    defaults: { mode: "minimal", permissions: {} },
    permissions_version: 1,
    connectors: [],
    connectors_version: 1,
    slack_chats: new Map(),
    slack_history: [],
    ...fields,
  };
  state.workspaces.push(workspace);
  // The role comes after the spread, so that nothing in own can make the founder anything but the
  // owner.
  enter(state, workspace, owner, { ...own, role: "owner" });
  return workspace;
}

/** For its active members only. */
export function workspaceOf(state: ChatState, account: Account, id: string | undefined): WorkspaceRecord {
  return state.workspaceOf(account, id) ?? refuse(404, "workspace_not_found");
}

/** Everybody who sees the workspace in a list hears of it alone, and reads what has become of it. */
export function tellMembers(state: ChatState, { members }: WorkspaceRecord, ...others: Account[]): void {
  // The set tells each person once, even if one of the others is a member as well.
  const ids = new Set([...members.keys(), ...others.map(({ id }) => id)]);
  for (const id of ids) state.tell(id, { type: "workspaces_updated" });
}

/**
 * Does nothing for somebody who is a member already, active or invited. An open request to join is
 * settled by the invitation. Unlike enter, this tells nobody, which is left to the caller.
 */
export function inviteMember(state: ChatState, workspace: WorkspaceRecord, person: Account): void {
  if (workspace.members.has(person.id)) return;
  workspace.members.set(person.id, newMember(state, { status: "invited" }));
  workspace.join_requests.delete(person.id);
}

/** An active member has a chat with the assistant there. */
export function enter(
  state: ChatState,
  workspace: WorkspaceRecord,
  person: Account,
  fields: NewMembership = {},
): void {
  const known = workspace.members.get(person.id);
  // Entering twice adds no second chat, and the fields of the second call are ignored.
  if (known?.status === "active") return;
  // An invited person keeps the role and invitation_id of the existing record, unless the fields
  // say otherwise; only somebody new gets a fresh one.
  workspace.members.set(person.id, { ...(known ?? newMember(state)), status: "active", ...fields });
  workspace.join_requests.delete(person.id);
  state.quietly(() => {
    const main = addThread(state, [person], { kind: "main_agent", workspace_id: workspace.id });
    // "Dana Whitlock" is greeted as Dana. An empty display name falls back to the username.
    const [firstName] = (person.display_name || person.username).split(" ");
    const greeting = `Hello ${firstName}. Here I can help with your work at ${workspace.name}.`;
    postMessage(state, main, { blocks: textBlocks(greeting), is_final_message: true });
    markRead(state, main, person);
  });
  tellMembers(state, workspace);
}

/** The workspace's chats go with them. What they shared of their accounts stays until an admin stops it. */
export function removeMember(state: ChatState, workspace: WorkspaceRecord, person: Account): void {
  const member = workspace.members.get(person.id) ?? refuse(404, "member_not_found");
  if (member.role === "owner") refuse(409, "owner_must_transfer");
  workspace.members.delete(person.id);
  // Join links that the person made end with the membership, and so does the invitation through
  // which they came, so neither leads back in.
  for (const [token, id] of workspace.join_links) if (id === person.id) workspace.join_links.delete(token);
  for (const invitation of workspace.email_invitations)
    if (invitation.joined_by === person.id) invitation.is_revoked = true;
  for (const thread of state.threadsOf(person))
    if (thread.workspace_id === workspace.id) leave(state, thread, person);
  // The person is no longer among the members by now, so they are named separately to hear of it
  // too.
  tellMembers(state, workspace, person);
}

/** A workspace has one owner, who stays as an admin after handing it over. */
export function setRole(
  state: ChatState,
  workspace: WorkspaceRecord,
  by: Account,
  person: Account,
  role: WorkspaceRole,
): void {
  const member = workspace.members.get(person.id) ?? refuse(404, "member_not_found");
  const own = workspace.members.get(by.id);
  // The owner's role can't be changed directly, nor can anybody change their own. Ownership moves
  // only when the owner names another active member. The accounts are compared as objects, so both
  // have to come from the same state.
  if (member.role === "owner" || by === person) refuse(403, "forbidden");
  if (role === "owner") {
    if (own?.role !== "owner") refuse(403, "forbidden");
    if (member.status !== "active") refuse(409, "member_not_active");
    // The old owner steps down in the same call, before the new role is set, so members are told
    // once there is a single owner again.
    own.role = "admin";
  }
  member.role = role;
  tellMembers(state, workspace);
}

/**
 * Takes the workspace out of the list first, then its chats. The record keeps its members, which
 * is how tellMembers still knows whom to tell at the end.
 */
export function deleteWorkspace(state: ChatState, workspace: WorkspaceRecord): void {
  state.workspaces.splice(state.workspaces.indexOf(workspace), 1);
  for (const thread of state.threads.values())
    if (thread.workspace_id === workspace.id) deleteThread(state, thread);
  tellMembers(state, workspace);
}

/**
 * Gives each membership an invitation_id of its own, even one that starts out active.
 */
function newMember(state: ChatState, fields: Partial<WorkspaceMember> = {}): WorkspaceMember {
  return {
    role: "member",
    status: "active",
    invitation_id: state.newId(),
    default_sender_email: null,
    ...fields,
  };
}
