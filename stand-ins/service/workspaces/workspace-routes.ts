/*
 * Answers requests about workspaces: their list, creation and removal, their settings, connectors,
 * invitations and members, and the chats placed in them. Handlers are registered through functions
 * for signed-in accounts, members or admins, and add the checks that go beyond these. They then
 * change the record in the shared state themselves or hand the change to a workspace action. A
 * refusal ends the handler, so checks have to stand before changes.
 */
import * as z from "zod/mini";
import type { Account } from "@/stand-ins/service/accounts";
import { permissionsField } from "@/stand-ins/service/chat/access-routes";
import type { ChatRoutes, SignedInRequest } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import type { Media } from "@/stand-ins/service/chat/media";
import { readFields, readFile } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { WorkEmails } from "./work-emails";
import { refuseNonAdmin, type WorkspaceRoutes } from "./workspace-access";
import {
  addWorkspace,
  deleteWorkspace,
  enter,
  inviteMember,
  removeMember,
  setRole,
  tellMembers,
} from "./workspace-actions";
import type { ConnectorShare, WorkspaceRecord } from "./workspace-records";
import { workspaceView } from "./workspace-view";

type Needs = Readonly<{
  chatRoutes: ChatRoutes;
  workspaceRoutes: WorkspaceRoutes;
  state: ChatState;
  media: Media;
  workEmails: WorkEmails;
}>;

/**
 * PUT /chat-hue checks against this list, so a new hue has to be added here before it can be set.
 */
const HUES = "original pink coral amber lime cyan violet yellow teal blue sand stone slate".split(" ");
const PICTURE_TYPES = ["image/jpeg", "image/png", "image/webp"];

/**
 * Trimming runs before the length check: “ Fern ” becomes “Fern”, while a name of mere spaces ends
 * up with no characters and is refused.
 */
const nameField = z.string().check(z.trim(), z.minLength(1));
const shareField = z.object({ owner_id: z.string(), source: z.string(), handle: z.string() });

/** Workspaces, their settings and their members. */
export function addWorkspaceRoutes(needs: Needs): void {
  const { chatRoutes, workspaceRoutes, state, media, workEmails } = needs;
  const { signedIn, inThread } = chatRoutes;
  const { forMembers, forAdmins, changeByMember, changeByAdmin } = workspaceRoutes;

  // Everybody has scopes, also whoever is in no workspace yet.
  signedIn("GET api/v1/me/email-views", ({ account }) => ({
    enabled: true,
    emails: account.connected_emails,
  }));
  // An invited account already has a member record, so workspaces with an open invitation are
  // listed too. The status in the view tells the two apart.
  signedIn("GET api/v1/workspaces", ({ account }) => ({
    workspaces: state.workspaces
      .filter(({ members }) => members.has(account.id))
      .map((workspace) => workspaceView(state, workspace, account)),
  }));
  signedIn("POST api/v1/workspaces", (request) => {
    const { account } = request;
    const { name, default_sender_email = null } = readFields(request, {
      name: nameField,
      default_sender_email: z.optional(z.string()),
    });
    // Checked before the workspace is added, so that a refused request leaves none behind. An
    // omitted sender has become null and skips the check.
    if (default_sender_email !== null) refuseStrangeSender(account, default_sender_email);
    const workspace = addWorkspace(state, account, { name }, { default_sender_email });
    return workspaceView(state, workspace, account);
  });

  changeByAdmin("PATCH", (request) => {
    request.workspace.name = readFields(request, { name: nameField }).name;
  });
  forMembers("DELETE", ({ workspace, account }) => {
    // Being an admin isn't enough here. The role is read from the asker's own record, and a
    // missing record is refused as well.
    if (workspace.members.get(account.id)?.role !== "owner") refuse(403, "forbidden");
    deleteWorkspace(state, workspace);
  });
  changeByAdmin("PUT /chat-hue", (request) => {
    request.workspace.chat_hue = readFields(request, { hue: z.enum(HUES) }).hue;
  });
  changeByAdmin("PUT /defaults", (request) => {
    const { workspace } = request;
    workspace.defaults = readFields(request, {
      mode: z.enum(["minimal", "personalized", "full"]),
      permissions: permissionsField,
    });
    // Goes up with each replacement, even by equal defaults. The view hands the number out, and
    // whoever accepts an invitation sends back the one that they agreed to.
    workspace.permissions_version += 1;
  });
  changeByAdmin("POST /image", async (request) => {
    const file = await readFile(request);
    // No file and a file of another type get the same answer, before anything is kept, so the
    // earlier picture stays.
    if (!file || !PICTURE_TYPES.includes(file.type)) refuse(422, "invalid_photo");
    const bytes = Buffer.from(await file.arrayBuffer());
    request.workspace.image_url = media.keep(file.name, file.type, bytes).url;
  });
  changeByAdmin("PUT /connectors", (request) => {
    const { workspace, account } = request;
    const { expected_version, connectors } = readFields(request, {
      expected_version: z.string(),
      connectors: z.array(shareField),
    });
    // Keeps two admins from overwriting each other. If both have read version 3, the first change
    // makes it 4, and the second, which still expects “3”, gets 409. The comparison is of strings
    // because the view sends the version as one.
    if (expected_version !== String(workspace.connectors_version))
      refuse(409, "workspace_connectors_changed");
    const isNew = (share: ConnectorShare) => !workspace.connectors.some((each) => isSameShare(each, share));
    // Shares that are already stored may be sent again whoever owns them, but a new one has to
    // belong to the asker. So an admin can keep a colleague's share in the list, not add one in
    // the colleague's name.
    if (connectors.some((share) => isNew(share) && share.owner_id !== account.id)) refuse(403, "forbidden");
    // The list is replaced as a whole: a share that the request leaves out is gone.
    workspace.connectors = connectors;
    workspace.connectors_version += 1;
  });

  changeByAdmin("POST /invitations", (request) => {
    const { user_ids } = readFields(request, { user_ids: z.array(z.string()) });
    // Looks up all ids before the first invitation goes out. With two known ids and one unknown,
    // the request is refused and nobody is invited.
    const people = user_ids.map((id) => state.accounts.byId(id) ?? refuse(404, "user_not_found"));
    for (const person of people) inviteMember(state, request.workspace, person);
  });
  signedIn("POST api/v1/workspaces/:workspace/accept", (request) => {
    const { account } = request;
    const workspace = invitingWorkspace(request);
    const agreed = readFields(request, {
      permissions_version: z.string(),
      primary_email: z.optional(z.string()),
    });
    // Has to come before enter, which stores what agree returns as the member's address.
    const primary_email = workEmails.agree(workspace, account, agreed);
    enter(state, workspace, account, { primary_email });
    return workspaceView(state, workspace, account);
  });
  signedIn("POST api/v1/workspaces/:workspace/decline", (request) => {
    const workspace = invitingWorkspace(request);
    workspace.members.delete(request.account.id);
    // The account is no longer among the members at this point, so it is named separately.
    tellMembers(state, workspace, request.account);
  });

  changeByMember("PUT /members/me/default-sender", (request) => {
    const { workspace, account } = request;
    const { email } = readFields(request, { email: z.string() });
    refuseStrangeSender(account, email);
    // Writes into the stored member record itself. If there were none, the value would go into a
    // throwaway object.
    Object.assign(workspace.members.get(account.id) ?? {}, { default_sender_email: email });
  });
  forAdmins("PATCH /members/:user", (request) => {
    const { role } = readFields(request, { role: z.enum(["owner", "admin", "member"]) });
    // Gets the asker as well as the person whose role changes.
    setRole(state, request.workspace, request.account, personOf(request.parameters.user), role);
  });
  forMembers("DELETE /members/:user", ({ workspace, account, parameters }) => {
    // Open to members because anybody may leave by naming themselves. Removing somebody else takes
    // an admin.
    if (parameters.user !== account.id) refuseNonAdmin(workspace, account);
    removeMember(state, workspace, personOf(parameters.user));
  });

  // Lists visible chats whether or not the asker is in them. A missing colour or cover becomes
  // null, since JSON would drop an undefined field.
  forMembers("GET /chats", ({ workspace }) => ({
    chats: [...state.threads.values()]
      .filter((thread) => thread.workspace_id === workspace.id && thread.is_workspace_visible)
      .map(({ id, title, members, main_color = null, cover_image_url = null }) => ({
        id,
        title,
        participant_ids: [...members.keys()],
        main_color,
        cover_status: null,
        cover_image_url,
      })),
  }));
  inThread("PUT /workspace", (request) => {
    const { thread, account } = request;
    const { workspace_id, visible } = readFields(request, { workspace_id: z.string(), visible: z.boolean() });
    // The order of these checks decides the answer. A chat of another kind gets 422 whoever asks,
    // then anybody but the owner gets 403, and just the owner gets as far as the 404 for the
    // workspace.
    if (thread.kind !== "group" && thread.kind !== "private") refuse(422, "invalid_request");
    if (thread.owner_id !== account.id) refuse(403, "forbidden");
    if (!state.workspaceOf(account, workspace_id)) refuse(404, "workspace_not_found");
    // Object.assign changes the thread in place and returns it, so what is announced is the thread
    // as already moved.
    state.announce(Object.assign(thread, { workspace_id, is_workspace_visible: visible }));
  });

  /** Refuses whoever answers another invitation than the one that they have. */
  function invitingWorkspace(request: SignedInRequest): WorkspaceRecord {
    const { account, parameters } = request;
    const workspace = state.workspaces.find(({ id }) => id === parameters.workspace);
    const own = workspace?.members.get(account.id);
    // An unknown workspace, an account without a record in it and a member who is already active
    // all get the same 404.
    if (!workspace || own?.status !== "invited") return refuse(404, "invitation_not_found");
    const { invitation_id } = readFields(request, { invitation_id: z.optional(z.string()) });
    // The id is optional: without it the answer counts for the open invitation. An id from an
    // earlier invitation gets 409, so that a stale page can't answer a newer one.
    if (invitation_id && invitation_id !== own.invitation_id) refuse(409, "invitation_changed");
    return workspace;
  }

  function personOf(id: string | undefined): Account {
    return state.accounts.byId(id ?? "") ?? refuse(404, "user_not_found");
  }
}

/** Only a mailbox of the person's can send for them. */
function refuseStrangeSender({ connected_emails }: Account, email: string): void {
  // Compares exactly, so an address in other capitals counts as a different one.
  if (!connected_emails.includes(email)) refuse(400, "invalid_request");
}

/**
 * All three fields count. A share with a changed handle is therefore new, and its owner has to be
 * the one who adds it.
 */
function isSameShare(one: ConnectorShare, other: ConnectorShare): boolean {
  return one.owner_id === other.owner_id && one.source === other.source && one.handle === other.handle;
}
