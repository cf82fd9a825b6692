/*
 * Saves an account's push token and removes it again through an `ApiClient`. Saving starts with
 * the fullest body and goes on to smaller ones as long as the service refuses the request as
 * invalid. Removal sends no token, so it doesn't depend on what was saved before.
 */
import * as z from "zod/mini";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { errorCodeOf, hasStatus } from "@/renderer/platform/api/api-errors";
import type { NotificationSettings } from "@/renderer/platform/settings/desktop-settings";

export type PushTokensApi = ReturnType<typeof createPushTokensApi>;

/** Where the service sends an account's pushes. `api` has the account's credentials. */
export function createPushTokensApi(api: ApiClient) {
  const post = (body: object, signal: AbortSignal) =>
    api.send({
      method: "POST",
      path: "api/v1/push/save-token",
      body,
      signal,
      response: z.object({ saved: z.literal(true) }),
    });

  return {
    async save(token: string, signal: AbortSignal, settings?: NotificationSettings): Promise<void> {
      const withSettings = { token, notification_settings: settings };
      // An older service refuses what it doesn't know.
      const bodies = [
        { ...withSettings, workspace_invitations: true },
        ...(settings ? [withSettings] : []),
        { token },
      ];
      for (const [index, body] of bodies.entries()) {
        try {
          await post(body, signal);
          return;
        } catch (error) {
          const isUnknown = hasStatus(error, 400) && errorCodeOf(error) === "invalid_request";
          // With settings there are three bodies to try, without them two. Anything but a 400 with
          // `invalid_request` is thrown at once, and so is a refusal of the bare `{ token }`, so a
          // save never ends quietly without having succeeded.
          if (!isUnknown || index === bodies.length - 1) throw error;
        }
      }
    },

    async remove(signal: AbortSignal): Promise<void> {
      await api.send({
        method: "DELETE",
        path: "api/v1/push/device",
        signal,
        response: z.object({ deleted: z.boolean() }),
      });
    },
  };
}
