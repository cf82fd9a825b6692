/*
 * Puts the workspace routes together on one chat state. The parts for joining, email invitations
 * and the Slack import get the same objects, so what one of them changes is there for the others.
 */
import type { ChatRoutes } from "@/stand-ins/service/chat/chat-routes";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import type { Media } from "@/stand-ins/service/chat/media";
import type { Connections } from "@/stand-ins/service/connectors/connections";
import { addEmailInvitations } from "./email-invitations";
import { addJoinRoutes } from "./join-routes";
import { addSlackImport } from "./slack-routes";
import { addWorkEmails } from "./work-emails";
import { createWorkspaceRoutes } from "./workspace-access";
import { addWorkspaceRoutes } from "./workspace-routes";

type Needs = Readonly<{ chatRoutes: ChatRoutes; state: ChatState; media: Media; connections: Connections }>;

/** Workspaces and all ways into them. Returns the commands about their Slack. */
export function addWorkspaces(given: Needs) {
  const { chatRoutes, state } = given;
  // Comes first because needs carries it on to the routes, where accepting an invitation calls its
  // agree.
  const workEmails = addWorkEmails(chatRoutes, state);
  const needs = { ...given, workEmails, workspaceRoutes: createWorkspaceRoutes(chatRoutes, state) };
  addWorkspaceRoutes(needs);
  addJoinRoutes(needs);
  addEmailInvitations(needs);
  // What this returns is handed to the caller as it is.
  return addSlackImport(needs);
}
