/*
 * Turns a workspace record into the object that goes out to one viewer. The viewer's own member
 * record is spread into the top level, and version numbers become strings.
 */
import type { Account } from "@/stand-ins/service/accounts";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { personView } from "@/stand-ins/service/chat/views";
import type { WorkspaceRecord } from "./workspace-records";

/** As it travels to one member, or to somebody who is invited. */
export function workspaceView({ accounts }: ChatState, workspace: WorkspaceRecord, viewer: Account) {
  const { id, name, image_url, chat_hue, connectors, members } = workspace;
  // Undefined for a viewer without a record; spreading it below then adds nothing.
  const own = members.get(viewer.id);
  // Somebody invited as an admin isn't one yet: until the status is active, the join requests stay
  // hidden.
  const isAdmin = own?.status === "active" && own.role !== "member";
  // Gives a list of one or none, so that flatMap drops people whose account isn't found.
  const withPerson = <Fields extends object>(personId: string, fields: (person: Account) => Fields) => {
    const person = accounts.byId(personId);
    return person ? [fields(person)] : [];
  };
  return {
    id,
    name,
    image_url,
    ...own,
    email_onboarding: workspace.asks_work_email,
    base_defaults: workspace.defaults,
    permissions_version: String(workspace.permissions_version),
    chat_hue,
    connectors,
    connectors_version: String(workspace.connectors_version),
    members: [...members].flatMap(([personId, { role, status }]) =>
      withPerson(personId, (person) => ({ user: personView(person), role, status })),
    ),
    join_requests: isAdmin
      ? [...workspace.join_requests].flatMap(([personId, request]) =>
          withPerson(personId, (person) => ({ ...personView(person), request_id: request.id })),
        )
      : [],
  };
}
