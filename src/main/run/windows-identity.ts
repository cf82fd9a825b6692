import { CHECKOUT_APP_ID, DESKTOP_APP_ID } from "@/packages/app-config/service-addresses";
import { isCheckoutPackage } from "./application-name";

/** By what Windows knows an installed client, in each of its runs. */
type WindowsIdentity = Readonly<{
  /** The one that the installer has written into the Start menu's shortcut. */
  appId: string;
  /** The class that Windows starts when the person answers a notification. */
  toastActivator: string;
}>;

export function readWindowsIdentity(): WindowsIdentity {
  return isCheckoutPackage()
    ? { appId: CHECKOUT_APP_ID, toastActivator: "{7990BFD4-32DC-4684-B74D-3284B004E3EE}" }
    : { appId: DESKTOP_APP_ID, toastActivator: "{6FF07DC7-FB47-4589-87C3-AE3F3CAF6F89}" };
}
