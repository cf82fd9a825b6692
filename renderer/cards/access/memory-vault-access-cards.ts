import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import type { ToolCardEntry } from "@/renderer/transcript/tools/tool-card";
import type { SourceAccess } from "./source-access";

/** The assistant asks for what it remembers of somebody, or for something of their vault. */
export function memoryVaultAccessCards(sourceAccess: SourceAccess): readonly ToolCardEntry[] {
  const load = () => import("./memory-vault-access-card");
  return [
    { toolNames: ["request_memory_access"], Card: cardOnDemand(load, "MemoryAccessCard", { sourceAccess }) },
    { toolNames: ["request_vault_access"], Card: cardOnDemand(load, "VaultAccessCard", { sourceAccess }) },
  ];
}
