import * as z from "zod/mini";
import type { Account } from "@/stand-ins/service/accounts";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import type { Connections } from "@/stand-ins/service/connectors/connections";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse, ServiceRefusal } from "@/stand-ins/service/routes";
import {
  advanceImport,
  channelViews,
  choosePeople,
  importView,
  launchImport,
  prepareImport,
  recipientView,
  retryImport,
  revokeInvitation,
  scanChannel,
} from "./slack-import";
import type { SlackImportRecord } from "./slack-records";
import type { WorkspaceRequest, WorkspaceRoutes } from "./workspace-access";
import type { WorkspaceRecord } from "./workspace-records";

export type SlackCommands = ReturnType<typeof addSlackImport>;

type Needs = Readonly<{ workspaceRoutes: WorkspaceRoutes; state: ChatState; connections: Connections }>;

/** Looking people up and inviting them takes its time, so that the client can be left in the middle of it. */
const WORK_MS = 700;

/** Brings the people of a Slack workspace into one of ours. The client asks for one step after another. */
export function addSlackImport({ workspaceRoutes, state, connections }: Needs) {
  const { forAdmins } = workspaceRoutes;
  let isRateLimited = false;

  forAdmins("GET /slack/accounts/:account/channels", ({ workspace, account, parameters }) => {
    refuseUnreadable(workspace, account, parameters.account);
    return { channels: channelViews(workspace, account) };
  });
  forAdmins("GET /slack-import", ({ workspace }) => ({ import: importView(state, workspace) }));
  forAdmins("GET /slack-import/history", ({ workspace }) => ({
    recipients: workspace.slack_history.map(recipientView),
  }));

  step("PUT /slack-import", (request) => {
    const { workspace, account: owner } = request;
    const { channels: channel_ids, ...choice } = readFields(request, {
      account: z.string(),
      channels: z.array(z.string()).check(z.minLength(1)),
      completed_revision: z.optional(z.number()),
    });
    refuseUnreadable(workspace, owner, choice.account);
    prepareImport(state, workspace, { owner, channel_ids, ...choice });
  });
  step("POST /slack-import/scan", async (request) => {
    await work();
    const current = importOf(request);
    refuseUnreadable(request.workspace, current.owner, current.account);
    scanChannel(state, request.workspace, current);
  });
  step("POST /slack-import/review", choose);
  step("POST /slack-import/launch", (request) => {
    const current = importOf(request);
    // A client that lost the answer launches again.
    if (current.started) return;
    choose(request);
    launchImport(state, current);
  });
  step("POST /slack-import/advance", async (request) => {
    await work();
    advanceImport(state, request.workspace, importOf(request));
  });
  step("POST /slack-import/retry", (request) => retryImport(state, importOf(request)));
  step("POST /slack-import/revoke", (request) => {
    const { person_id } = readFields(request, { person_id: z.string() });
    revokeInvitation(request.workspace, importOf(request), person_id);
  });

  return {
    /**
     * What an import meets next: one refusal because it asks too often, a demand to connect Slack again, or the end of
     * its invitations.
     */
    disturbSlack({ how }: Readonly<{ how: "rate_limit" | "reconnect" | "expire" }>) {
      if (how === "rate_limit") isRateLimited = true;
      if (how === "reconnect") connections.expire("slack");
      if (how === "expire")
        for (const { slack_import, email_invitations } of state.workspaces)
          for (const each of [slack_import, ...email_invitations])
            if (each) each.expires_at = state.clock.now();
    },
  };

  function choose(request: WorkspaceRequest): void {
    const chosen = { people: z.array(z.string()), manual_emails: z.array(z.string()) };
    choosePeople(state, request.workspace, importOf(request), readFields(request, chosen));
  }

  async function work(): Promise<void> {
    await new Promise<void>((resolve) => state.clock.after(WORK_MS, resolve));
    if (!isRateLimited) return;
    isRateLimited = false;
    throw new ServiceRefusal(429, { error_code: "rate_limited", retry_after_seconds: 30 });
  }

  function importOf({ workspace }: WorkspaceRequest): SlackImportRecord {
    return workspace.slack_import ?? refuse(404, "import_not_found");
  }

  /** Only a connected account of the workspace's can look into Slack. */
  function refuseUnreadable({ id }: WorkspaceRecord, owner: Account, handle: string | undefined): void {
    connections.readable(owner, "slack", handle, { owner, workspaceId: id });
  }

  /** Answers with the import as it then is. */
  function step(route: string, change: (request: WorkspaceRequest) => unknown): void {
    forAdmins(route, async (request) => {
      await change(request);
      return { import: importView(state, request.workspace) };
    });
  }
}
