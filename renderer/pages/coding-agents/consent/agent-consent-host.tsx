import type { AccountSession } from "@/renderer/account/account-session";
import { createApprovalPasskeys } from "@/renderer/account/approval-passkeys";
import type { AgentConnectRequest } from "@/renderer/pages/coding-agents/agent-records";
import { type ConsentAnswer, createConnectedAgents } from "@/renderer/pages/coding-agents/connected-agents";
import type { HostSharing } from "@/renderer/platform/host/host";
import { AgentConsentSheet } from "./agent-consent-sheet";

type Props = Readonly<{
  session: AccountSession;
  reservePage: HostSharing["reservePage"];
  /** The agent that asks. */
  request: AgentConnectRequest | undefined;
  onClose(): void;
}>;

/** Takes the person's answer to the service, and their browser back to the agent. */
export function AgentConsentHost({ session, reservePage, request, onClose }: Props) {
  async function answer(id: string, given: ConsentAnswer): Promise<void> {
    const { api, authenticator, confirmations, signal } = session;
    const passkeys = createApprovalPasskeys(api, authenticator, confirmations);
    const agents = createConnectedAgents(api, passkeys);
    const page = reservePage();
    try {
      const isTold = page.open(await agents.answerConnectRequest(id, given, signal));
      if (!isTold) throw new Error("The browser didn't go back to the agent");
    } catch (error) {
      page.close();
      throw error;
    }
  }
  return <AgentConsentSheet request={request} answer={answer} onClose={onClose} />;
}
