/*
 * Builds commands that act on a chat state directly, without going through the HTTP routes. One
 * sets up a workspace with people and chats in it; the others invite, let in or remove somebody in
 * a workspace that is given by name or id. They share one state and leave the changes of
 * membership to the workspace actions. The lookup of workspace and person comes first, so a
 * workspace that isn't found refuses the command before anything has changed.
 */
import type { Account } from "@/stand-ins/service/accounts";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { textBlocks, writeMessage } from "@/stand-ins/service/chat/message-actions";
import { namedPerson } from "@/stand-ins/service/chat/named-person";
import { addThread, markRead, type NewThread } from "@/stand-ins/service/chat/thread-actions";
import type { World } from "@/stand-ins/service/chat/world";
import { refuse } from "@/stand-ins/service/routes";
import { addWorkspace, enter, inviteMember, removeMember, tellMembers } from "./workspace-actions";
import type { WorkspaceRecord } from "./workspace-records";

export type WorkspaceCommands = ReturnType<typeof createWorkspaceCommands>;

/** A person is the ready account, and the workspace “Harbour Press”, unless others are named. */
type Membership = Readonly<{ person?: string; workspace?: string }>;

export function createWorkspaceCommands(state: ChatState, world: World) {
  // Takes the names of the world's workspaces to their ids. Unlike a plain object, a map finds
  // nothing under a name such as “constructor”.
  const worldWorkspaces = new Map<string, string>(Object.entries(world.workspaces));

  return {
    /**
     * A workspace of the ready account with Priya and Jonas. Returns its id and those of its chats: the assistant's,
     * a group with an unread message, a direct chat, and a public chat that the account hasn't joined.
     */
    createWorkspace({ name = "Fern Studio" }: Readonly<{ name?: string }> = {}) {
      const robin = state.accounts.ready;
      const priya = namedPerson(state.accounts, world.people.priya);
      const jonas = namedPerson(state.accounts, world.people.jonas);
      // The whole setup runs inside quietly. The members are told once afterwards, when people and
      // chats are complete.
      const { workspace, threads } = state.quietly(() => {
        const workspace = addWorkspace(state, robin, { name });
        // Both enter before the first chat is added, so that the chats find them as members
        // already.
        for (const person of [priya, jonas]) enter(state, workspace, person);
        const addChat = (people: readonly Account[], fields: NewThread, text: string, speaker: Account) => {
          const thread = addThread(state, people, { ...fields, workspace_id: workspace.id });
          writeMessage(state, thread, speaker, { blocks: textBlocks(text) });
          return thread;
        };
        const direct = addChat(
          [robin, jonas],
          { kind: "direct" },
          "The invoice went out this morning",
          jonas,
        );
        // The group below gets no such call, which is what leaves Priya's message there unread.
        markRead(state, direct, robin);
        const group = addChat(
          [priya, robin, jonas],
          { kind: "group", title: "Spring catalogue", main_color: "#6f9f5b" },
          "The proofs are back from the printer",
          priya,
        );
        // Robin is left out of the people on purpose. The visible flag is what lists the chat for
        // the workspace.
        const open = addChat(
          [priya, jonas],
          { kind: "group", title: "Studio kitchen", main_color: "#c9a35b", is_workspace_visible: true },
          "There’s cake by the coffee machine",
          jonas,
        );
        // The assistant's chat isn't added above but looked up among Robin's threads, by its kind
        // and its workspace.
        const main = state
          .threadsOf(robin)
          .find(({ kind, workspace_id }) => kind === "main_agent" && workspace_id === workspace.id);
        return {
          workspace,
          threads: { main: main?.id ?? "", group: group.id, direct: direct.id, public: open.id },
        };
      });
      tellMembers(state, workspace);
      return { id: workspace.id, threads };
    },

    inviteToWorkspace(membership: Membership = {}) {
      const [workspace, person] = find(membership);
      inviteMember(state, workspace, person);
      tellMembers(state, workspace);
    },
    /** Whether the person was invited, has asked to join or neither. */
    letIntoWorkspace: (membership: Membership = {}) => enter(state, ...find(membership)),
    removeFromWorkspace: (membership: Membership = {}) => removeMember(state, ...find(membership)),
  };

  // Takes a name or an id. Without a workspace, “press” is looked up in the world's map; an id
  // from createWorkspace isn't a key there and is used as it stands. The pair is in the order in
  // which enter and removeMember take their arguments, so it can be spread into them.
  function find({ person, workspace = "press" }: Membership): [WorkspaceRecord, Account] {
    const id = worldWorkspaces.get(workspace) ?? workspace;
    const found = state.workspaces.find((each) => each.id === id) ?? refuse(404, "workspace_not_found");
    return [found, namedPerson(state.accounts, person)];
  }
}
