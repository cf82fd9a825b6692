/*
 * Answers requests about workspaces, moves threads into them and can create a filled one on
 * command. A workspace is a record with a map of roles, and that map decides who may see it: lists
 * are filtered by it, and workspaceOf refuses everybody else. Threads aren't stored in the
 * workspace but carry its id, so its chats are found by going through all threads. The command
 * needs the finished world, because it takes Priya and Jonas from there.
 */
import * as z from "zod/mini";
import type { Account } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { ChatRoutes } from "./chat-routes";
import type { ChatState } from "./chat-state";
import { postMessage, textBlocks, writeMessage } from "./message-actions";
import type { WorkspaceRecord } from "./records";
import { addThread, markRead, type NewThread } from "./thread-actions";
import { personView } from "./views";
import type { World } from "./world";

export type WorkspaceCommands = ReturnType<typeof addWorkspaces>;

/** Workspaces and their public chats. An account's chats are divided into scopes once it is in a workspace. */
export function addWorkspaces({ signedIn, inThread }: ChatRoutes, state: ChatState, world: World) {
  const workspacesOf = (account: Account) => state.workspaces.filter(({ roles }) => roles.has(account.id));

  // Enabled as soon as the account has a role in one workspace. The list of emails stays empty
  // either way.
  signedIn("GET api/v1/me/email-views", ({ account }) => ({
    enabled: workspacesOf(account).length > 0,
    emails: [],
  }));

  signedIn("GET api/v1/workspaces", ({ account }) => ({
    workspaces: workspacesOf(account).map((workspace) => workspaceView(workspace, account)),
  }));

  signedIn("GET api/v1/workspaces/:workspace/chats", ({ account, parameters }) => {
    const workspace = workspaceOf(state, account, parameters.workspace);
    // Being in the workspace isn't enough: a chat is listed only if it is marked visible too.
    // Membership of the chat plays no part, so people also find those they haven't joined.
    const chats = [...state.threads.values()]
      .filter((thread) => thread.workspace_id === workspace.id && thread.is_workspace_visible)
      .map(({ id, title, members, main_color = null, cover_image_url = null }) => ({
        id,
        title,
        participant_ids: [...members.keys()],
        main_color,
        cover_status: null,
        cover_image_url,
      }));
    return { chats };
  });

  inThread("PUT /workspace", (request) => {
    const { thread, account } = request;
    const { workspace_id, visible } = readFields(request, { workspace_id: z.string(), visible: z.boolean() });
    // The checks run in this order: kind of thread (422), owner (403), workspace (404). Nothing is
    // changed before all have passed, so a refused move leaves the thread as it was.
    if (thread.kind !== "group" && thread.kind !== "private") refuse(422, "invalid_request");
    if (thread.owner_id !== account.id) refuse(403, "forbidden");
    // Only its refusal matters here. The account must be a member of the workspace that it moves
    // the chat to.
    workspaceOf(state, account, workspace_id);
    // Object.assign changes the stored thread itself and returns it, so what is announced already
    // has the new values.
    state.announce(Object.assign(thread, { workspace_id, is_workspace_visible: visible }));
  });

  return {
    /**
     * A workspace of the ready account with Priya and Jonas. Returns its id and those of its chats: the assistant's,
     * a group with an unread message, a direct chat, and a public chat that the account hasn't joined.
     */
    createWorkspace({ name = "Fern Studio" }: Readonly<{ name?: string }> = {}) {
      const robin = state.accounts.ready;
      // The world keeps ids only, so the accounts are looked up when the command runs.
      const priya = accountOf(world.people.priya);
      const jonas = accountOf(world.people.jonas);
      const id = state.newId();
      const roles: WorkspaceRecord["roles"] = new Map([
        [robin.id, "owner"],
        [priya.id, "member"],
        [jonas.id, "member"],
      ]);
      state.workspaces.push({ id, name, roles });

      /** Without a speaker, the assistant says its one message. */
      const addChat = (people: readonly Account[], fields: NewThread, text: string, speaker?: Account) => {
        // The workspace id comes after the fields, so it wins over one that they might hold.
        const thread = addThread(state, people, { ...fields, workspace_id: id });
        const blocks = textBlocks(text);
        if (speaker) writeMessage(state, thread, speaker, { blocks });
        else postMessage(state, thread, { blocks, is_final_message: true });
        return thread;
      };

      // A client hears of the workspace alone, and finds its chats by reading its list again.
      const threads = state.quietly(() => {
        const main = addChat(
          [robin],
          { kind: "main_agent" },
          `Hello Robin. Here I can help with your work at ${name}.`,
        );
        const direct = addChat(
          [robin, jonas],
          { kind: "direct" },
          "The invoice went out this morning",
          jonas,
        );
        const group = addChat(
          [priya, robin, jonas],
          { kind: "group", title: "Spring catalogue", main_color: "#6f9f5b" },
          "The proofs are back from the printer",
          priya,
        );
        // Robin isn't among its people. As the only one of the four created with the visible flag,
        // it is what the list of public chats shows.
        const open = addChat(
          [priya, jonas],
          { kind: "group", title: "Studio kitchen", main_color: "#c9a35b", is_workspace_visible: true },
          "There’s cake by the coffee machine",
          jonas,
        );
        // The group is left out on purpose of its unread message, and the public chat because
        // Robin has no membership there to mark.
        for (const thread of [main, direct]) markRead(state, thread, robin);
        return { main: main.id, group: group.id, direct: direct.id, public: open.id };
      });
      // Sent after the quiet part has ended, when workspace and chats are all in place, so a
      // client that reads its list on this event finds them.
      for (const member of roles.keys()) state.tell(member, { type: "workspaces_updated" });
      return { id, threads };
    },
  };

  function accountOf(id: string): Account {
    return state.accounts.byId(id) ?? refuse(404, "user_not_found");
  }

  function workspaceView({ id, name, roles }: WorkspaceRecord, viewer: Account) {
    // A member whose account can't be found is skipped, and the rest of the workspace is still
    // shown.
    const members = [...roles].flatMap(([memberId, role]) => {
      const account = state.accounts.byId(memberId);
      return account ? [{ user: personView(account), role, status: "active" }] : [];
    });
    // The role is the viewer's own. The caller passes only workspaces in which the viewer has one.
    return {
      id,
      name,
      role: roles.get(viewer.id),
      status: "active",
      members,
      base_defaults: { mode: "minimal", permissions: {} },
      image_url: null,
    };
  }
}

/** For its members only. */
export function workspaceOf(state: ChatState, account: Account, id: string | undefined): WorkspaceRecord {
  // An unknown id and a workspace without a role for this account end in the same 404.
  const found = state.workspaces.find((workspace) => workspace.id === id && workspace.roles.has(account.id));
  return found ?? refuse(404, "workspace_not_found");
}
