import { onTestFinished } from "vitest";
import { createConnectorAccounts } from "@/renderer/connectors/provider-accounts-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createPkcePair } from "@/renderer/platform/sign-in/pkce";
import { createWorkspacesApi, type WorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { GLOBAL_CLOCK } from "@/stand-ins/service/clock";
import { createSocketlessService } from "@/stand-ins/service/socketless-service";
import { clientsOf, present } from "@/tests/chat/api-clients";

export type Press = ReturnType<typeof openPress>;

/**
 * “Harbour Press”: Dana owns it, Priya is an admin and Jonas a member. Maya is invited, and Theo is a stranger to it.
 * What takes the service its time is done at once.
 */
export function openPress() {
  const clock = { now: Date.now, after: (_ms: number, run: () => void) => GLOBAL_CLOCK.after(0, run) };
  const service = createSocketlessService({ clock });
  onTestFinished(service.stop);
  const { people, workspaces } = service.chat.world;
  const dana = present(service.accounts.all().find(({ username }) => username === "dana")).id;
  service.chat.inviteToWorkspace({ person: "maya" });
  const as = (accountId: string) => createWorkspacesApi(clientsOf(service, accountId).api);
  const press = workspaces.press;
  const own = async (api: WorkspacesApi) => (await api.list(NEVER_ABORTED)).find(({ id }) => id === press);
  return { service, people: { ...people, dana }, press, studio: workspaces.studio, as, own };
}

/** Connects the person's Slack to their assistant in the workspace, as its page would. */
export async function connectIn(service: Press["service"], by: string, workspace: string) {
  const { chat, address, fetch } = service;
  const { slack } = createConnectorAccounts(clientsOf(service, by).api);
  const isMain = ({ kind, workspace_id }: { kind: string; workspace_id: string | null }) =>
    kind === "main_agent" && workspace_id === workspace;
  const threadId = present(chat.threads({ by }).find(isMain)).id;
  const { verifier, challenge } = await createPkcePair();
  const { connectUrl, state } = await slack.start({ threadId, codeChallenge: challenge }, NEVER_ABORTED);
  const page = await (await fetch(`${address}provider/connect${new URL(connectUrl).search}`)).text();
  const code = present(/[?;&]code=([\w-]+)/.exec(page)?.[1]);
  await slack.complete({ state, code, codeVerifier: verifier }, NEVER_ABORTED);
}
