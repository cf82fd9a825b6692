/*
 * Builds two settings from a storage key, a schema that checks what is read, and a fallback. Both
 * take over what another window stores. The notification choices are also registered as a person's
 * own, so they change with the account, while the audio devices stay the same for whoever signs
 * in.
 */
import * as z from "zod/mini";
import type { ValueOf } from "@/packages/desktop-contract/value-schemas";
import { followedSetting, type LocalSetting, personalSetting } from "./local-setting";
import { storedIdSchema, wholeNumberSchema } from "./stored-values";

/** The choices that only the desktop client offers. */
export type DesktopSettings = Readonly<{
  notificationSettings: LocalSetting<NotificationSettings>;
  audioDevices: LocalSetting<AudioDevices>;
}>;

export function createDesktopSettings(): DesktopSettings {
  return {
    notificationSettings: personalSetting<NotificationSettings>(
      "duvo.notification-settings",
      notificationSettingsSchema,
      DEFAULT_NOTIFICATION_SETTINGS,
    ),
    audioDevices: followedSetting<AudioDevices>("duvo.call-audio-devices", audioDevicesSchema, {}),
  };
}

export type NotificationSettings = ValueOf<typeof notificationSettingsSchema>;
const notificationSettingsSchema = z.lazy(() =>
  z.object({
    enabled: z.boolean(),
    pausedUntil: z.nullable(wholeNumberSchema),
    sound: z.boolean(),
    /** Whether a notification shows who wrote what. */
    preview: z.boolean(),
    badge: z.boolean(),
  }),
);

/**
 * Stands in as a whole when the stored object fails the schema: one that lacks `badge` loses its
 * `enabled: false` too.
 */
export const DEFAULT_NOTIFICATION_SETTINGS: NotificationSettings = {
  enabled: true,
  pausedUntil: null,
  sound: true,
  preview: true,
  badge: true,
};

/** An absent device is the system's default. */
export type AudioDevices = ValueOf<typeof audioDevicesSchema>;
const audioDevicesSchema = z.lazy(() =>
  z.object({ microphone: z.optional(storedIdSchema), speaker: z.optional(storedIdSchema) }),
);
