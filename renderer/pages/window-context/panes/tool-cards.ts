import { createContext, use } from "react";
import type { ToolCardRegistry } from "@/renderer/transcript/tools/tool-card";

export const ToolCardsContext = createContext<ToolCardRegistry | undefined>(undefined);

export function useToolCards(): ToolCardRegistry {
  const registry = use(ToolCardsContext);
  if (!registry) throw new Error("The tool cards are provided by the workspace.");
  return registry;
}
