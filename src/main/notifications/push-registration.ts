import type { PushNotifications } from "electron";
import { apnsDeviceTokenSchema } from "@/packages/desktop-contract/native";

export type PushRegistration = Readonly<{
  /** Resolves with this computer's token, in lower case. */
  register(): Promise<string>;
  unregister(): void;
}>;

type PushService = Pick<PushNotifications, "registerForAPNSNotifications" | "unregisterForAPNSNotifications">;

export function createPushRegistration(service: PushService): PushRegistration {
  let token: Promise<string> | undefined;

  async function request(): Promise<string> {
    return apnsDeviceTokenSchema.parse(await service.registerForAPNSNotifications()).toLowerCase();
  }

  return {
    register() {
      if (token) return token;
      const requested = request();
      token = requested;
      // The next call asks again, perhaps with a network.
      requested.catch(() => {
        if (token === requested) token = undefined;
      });
      return requested;
    },
    unregister() {
      token = undefined;
      // Also without a token: an earlier run's registration would still deliver.
      service.unregisterForAPNSNotifications();
    },
  };
}
