/*
 * Hands Electron's calls for custom schemes on to the page server. Of the privileged schemes only
 * the names are claimed, not their privileges.
 */
import type { CustomScheme, Protocol } from "electron";
import { claimScheme } from "./page-addresses";
import { handleScheme, isSchemeHandled, releaseScheme } from "./page-server";

export const protocol = {
  registerSchemesAsPrivileged(schemes: CustomScheme[]) {
    for (const { scheme } of schemes) claimScheme(scheme);
  },
  handle: handleScheme,
  unhandle: releaseScheme,
  isProtocolHandled: isSchemeHandled,
} satisfies Partial<Protocol>;
