import type { Account } from "@/stand-ins/service/accounts";
import { createAppCommands } from "@/stand-ins/service/apps/app-commands";
import { addAppsSide } from "@/stand-ins/service/apps/apps-side";
import type { CallCommands } from "@/stand-ins/service/calls/call-commands";
import { addCallsSide } from "@/stand-ins/service/calls/calls-side";
import type { MediaGate } from "@/stand-ins/service/calls/media-gate";
import { addCards } from "@/stand-ins/service/cards/cards";
import { addConnectors } from "@/stand-ins/service/connectors/connectors";
import type { Devices } from "@/stand-ins/service/device/devices";
import type { Routes } from "@/stand-ins/service/routes";
import type { Passkeys } from "@/stand-ins/service/security/passkeys";
import type { Vault } from "@/stand-ins/service/vault/vault";
import { createWorkspaceCommands } from "@/stand-ins/service/workspaces/workspace-commands";
import { addWorkspaces } from "@/stand-ins/service/workspaces/workspaces";
import { addAccessRoutes } from "./access-routes";
import { createAssistant } from "./assistant";
import { addBugReports } from "./bug-reports";
import { addCardRoutes } from "./card-routes";
import { createChatRoutes } from "./chat-routes";
import { type ChatNeeds, type ChatState, createChatState } from "./chat-state";
import { type ChatCommands, createChatCommands } from "./commands";
import { addCreationRoutes } from "./creation-routes";
import { addDocuments } from "./documents";
import { addIdeaRoutes } from "./idea-routes";
import { addInvitationRoutes } from "./invitation-routes";
import { addMedia } from "./media";
import { addMessageRoutes } from "./message-routes";
import { addModeration } from "./moderation";
import { addPeople, type People } from "./people";
import { addPolls } from "./polls";
import { addSettingsRoutes } from "./settings-routes";
import { addThread, leave } from "./thread-actions";
import { addThreadRoutes } from "./thread-routes";
import { addUseCases } from "./use-cases";
import { personView } from "./views";
import { addWorld } from "./world";

/** Everything of the service that is about chats. */
export function addChatSide({
  routes,
  devices,
  address,
  appHost,
  passkeys,
  vault,
  isOnline,
  ...needs
}: ChatNeeds &
  Readonly<{
    routes: Routes;
    isOnline(account: Account): boolean;
    devices: Devices;
    address: string;
    appHost: string;
    passkeys: Passkeys;
    vault: Vault;
  }>): Readonly<{
  chat: ChatCommands;
  calls: Readonly<{ media: MediaGate; commands: CallCommands }>;
}> {
  // `needs` is what the destructuring left over: the accounts, the clock and `tell`. All parts
  // below must get this one state, or they would see different chats.
  const state = createChatState(needs);
  const chatRoutes = createChatRoutes(routes, state);
  const media = addMedia(routes, chatRoutes, state);
  // Feeds several later parts: its apps go to the cards and the world, its builds to the
  // assistant, its home pins to the thread routes, and the whole to the app commands.
  const appsSide = addAppsSide(routes, chatRoutes, state, appHost);
  const polls = addPolls(chatRoutes, state);
  const connections = addConnectors(routes, chatRoutes, state);
  const cards = addCards({
    ...{
      routes,
      chatRoutes,
      state,
      media,
      polls,
      apps: appsSide.apps,
      passkeys,
      vault,
      connections,
      devices,
      address,
    },
  });
  const documents = addDocuments(routes, chatRoutes, { state, media });
  const calls = addCallsSide({ routes, chatRoutes, state, media, documents, address, isOnline });
  // Has to come after the cards and the calls, which it is given, and before the creation and
  // message routes, which are given it.
  const assistant = createAssistant(state, { media, devices, builds: appsSide.builds, cards, calls });
  const people = addPeople(chatRoutes, state, devices);
  addThreadRoutes(chatRoutes, state, appsSide.homePins);
  const useCases = addUseCases(chatRoutes, state);
  addCreationRoutes(chatRoutes, { state, assistant, useCases });
  addInvitationRoutes(chatRoutes, state);
  addMessageRoutes(chatRoutes, { state, media, assistant });
  addSettingsRoutes(chatRoutes, state);
  addAccessRoutes(chatRoutes, state);
  addModeration(chatRoutes, state);
  addCardRoutes(chatRoutes, state);
  addBugReports(chatRoutes, state, media);
  addIdeaRoutes(routes, chatRoutes, state);
  const slackCommands = addWorkspaces({ chatRoutes, state, media, connections });
  // Comes before the world is built, so that an account added from here on gets its first chat.
  followAccounts(state, people);

  // Events are held back only until this callback returns, so addWorld has to do its work
  // synchronously. Anything it put off would be told to the members.
  const world = state.quietly(() =>
    addWorld({ state, media, documents, polls, people, apps: appsSide.apps }),
  );
  // Where two groups share a command name, the later one in this list wins.
  const commands = {
    ...createChatCommands({ state, media, documents, assistant, useCases, world }),
    ...createWorkspaceCommands(state, world),
    ...slackCommands,
    ...createAppCommands(state, appsSide, world),
  };
  routes.on("GET stand-in/chat", () => ({ ...world, commands: Object.keys(commands) }));
  for (const [name, command] of Object.entries(commands)) {
    // A request without a body counts as an empty record, so commands whose fields are all
    // optional can be called with none. The cast is there because each command takes a different
    // record, and `never` fits them all.
    routes.on(`POST stand-in/chat/${name}`, ({ body = {} }) => command(body as never));
  }
  // The calls' commands can only be made now, since they need the world. They aren't part of
  // `commands`, so the loop above gives them no route.
  return { chat: { ...commands, world }, calls: { media: calls.media, commands: calls.playIn(world) } };
}

/**
 * Keeps chats in step with accounts. A new account gets a `main_agent` chat with itself as the
 * only member, a changed one is announced to its followers by `person_updated`, and a removed one
 * leaves its chats.
 */
function followAccounts(state: ChatState, people: People): void {
  const { accounts } = state;
  accounts.onAdded((account) => addThread(state, [account], { kind: "main_agent" }));
  accounts.onUpdated((account) => {
    for (const id of people.followersOf(account))
      state.tell(id, { type: "person_updated", user: personView(account) });
  });
  accounts.onRemoved((account) => {
    // threadsOf returns a new array, so leaving can change the stored threads without upsetting
    // this loop.
    for (const thread of state.threadsOf(account)) leave(state, thread, account);
  });
}
