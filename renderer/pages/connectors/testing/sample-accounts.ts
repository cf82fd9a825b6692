import type { ConnectorAccount } from "@/renderer/connectors/connector-account";

/** An account that works and is named after its address. */
export function sampleAccount(email: string, members: Partial<ConnectorAccount> = {}): ConnectorAccount {
  return { handle: email, label: email, email, permissions: [], status: "connected", ...members };
}
