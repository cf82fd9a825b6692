import { CHECKOUT_APP_ID, DESKTOP_APP_ID } from "@/packages/app-config/service-addresses";
import { isCheckoutPackage } from "./application-name";

/** By what Windows knows an installed client, in each of its runs. */
type WindowsIdentity = Readonly<{
  /** The one that the installer has written into the Start menu's shortcut. */
  appId: string;
}>;

export function readWindowsIdentity(): WindowsIdentity {
  return { appId: isCheckoutPackage() ? CHECKOUT_APP_ID : DESKTOP_APP_ID };
}
