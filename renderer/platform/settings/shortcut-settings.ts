import * as z from "zod/mini";

/** With `Enter` a new line is Shift+Enter; with `Mod+Enter` it is Enter. */
export const SEND_KEYS = ["Enter", "Mod+Enter"] as const;
export type SendKey = (typeof SEND_KEYS)[number];

export type ShortcutSettings = Readonly<{
  /** The person's own chord by command. Null leaves the command without one. */
  overrides: Readonly<Record<string, string | null>>;
  sendKey: SendKey;
}>;

export const DEFAULT_SHORTCUT_SETTINGS: ShortcutSettings = { overrides: {}, sendKey: "Enter" };

/** A half that doesn't read leaves the other standing. */
export const shortcutSettingsSchema: z.ZodMiniType<ShortcutSettings> = z.lazy(() =>
  z.object({
    overrides: z.catch(
      z.record(z.string(), z.nullable(z.string().check(z.maxLength(64)))),
      DEFAULT_SHORTCUT_SETTINGS.overrides,
    ),
    sendKey: z.catch(z.enum(SEND_KEYS), DEFAULT_SHORTCUT_SETTINGS.sendKey),
  }),
);
