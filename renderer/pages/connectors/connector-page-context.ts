import { createContext, use, useState } from "react";
import type { ProviderKey } from "./connector-catalogue";

/** The provider whose page is open, and what opens another. */
export type OpenProvider = readonly [
  provider: ProviderKey | undefined,
  open: (provider: ProviderKey | undefined) => void,
];

/** For a surrounding screen that wants to know. */
export const ConnectorPageContext = createContext<OpenProvider | undefined>(undefined);

export function useOpenProvider(): OpenProvider {
  const own = useState<ProviderKey>();
  return use(ConnectorPageContext) ?? own;
}
