import { app } from "electron";
import { isSecureAddress } from "@/packages/app-config/is-secure-address";

/**
 * Where the identity service answers. The service stand-in issues tokens that only it knows, so a run from the source
 * tree on that stand-in asks it instead. Any other build than a development one goes without this module.
 */
export function playedIdentityAddress(address: string, apiBaseUrl: string): string {
  const service = new URL(apiBaseUrl);
  const isOnThisComputer = service.protocol === "http:" && isSecureAddress(service);
  if (app.isPackaged || !isOnThisComputer || process.env.VESK_SERVICE_STAND_IN !== service.href)
    return address;
  const { pathname, search } = new URL(address);
  return new URL(`identity${pathname}${search}`, service).href;
}
