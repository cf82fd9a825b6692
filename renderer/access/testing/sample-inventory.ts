import type { ConnectorAccount } from "@/renderer/connectors/connector-account";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import type { ProviderInventory } from "@/renderer/connectors/provider-inventories";

/** A provider with accounts of these names. One that starts with "old" has to be connected again. */
export function sampleInventory(provider: ConnectorProvider, ...handles: string[]): ProviderInventory {
  const accounts = handles.map(
    (handle): ConnectorAccount => ({
      handle,
      label: handle,
      email: "",
      permissions: [],
      status: handle.startsWith("old") ? "reconnect-required" : "connected",
    }),
  );
  return { provider, canConnect: true, inventory: { kind: "known", accounts } };
}
