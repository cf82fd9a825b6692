import * as z from "zod/mini";
import { eventOp, fireAndForgetOp, invokeOp } from "./operation";
import { emptyRequestSchema, nothingSchema, shortcutChordSchema } from "./shared-records";
import {
  integerSchema,
  listSchema,
  pngAddressSchema,
  recordSchema,
  textSchema,
  type ValueOf,
} from "./value-schemas";

const windowChromeSchema = recordSchema(() => ({
  /** The height at the window's top that belongs to the window's own controls. */
  insetTop: z.number().check(z.gte(0), z.lte(52)),
  /** Whether the window lets the desktop show through. */
  translucent: z.boolean(),
}));
export type WindowChrome = ValueOf<typeof windowChromeSchema>;

export const appearanceModeSchema = z.enum(["system", "light", "dark"]);
export type AppearanceMode = z.infer<typeof appearanceModeSchema>;

export const appIconSchema = z.enum([
  "default",
  "dark",
  "inverted",
  "water-lilies",
  "footbridge",
  "parliament",
  "haystacks",
]);
export type AppIcon = z.infer<typeof appIconSchema>;

const appIconsSchema = recordSchema(() => ({
  selected: appIconSchema,
  previews: z.record(appIconSchema, pngAddressSchema(262_144)),
}));
export type AppIcons = ValueOf<typeof appIconsSchema>;

const backgroundFields = () => ({ openAtLogin: z.boolean(), trayIcon: z.boolean() });

const backgroundSettingsSchema = recordSchema(backgroundFields);
export type BackgroundSettings = ValueOf<typeof backgroundSettingsSchema>;

const backgroundStateSchema = recordSchema(() => ({
  ...backgroundFields(),
  /** Where the icon lives on this system. */
  trayPlace: z.enum(["menu-bar", "system-tray"]),
}));
export type BackgroundState = ValueOf<typeof backgroundStateSchema>;

const backgroundSetRequestSchema = z.tuple([
  recordSchema(() => ({ openAtLogin: z.optional(z.boolean()), trayIcon: z.optional(z.boolean()) })),
]);

/** What the application menu, the tray and the window can ask of the workspace. */
export const menuCommandSchema = z.enum([
  "open-settings",
  "new-chat",
  "mark-all-read",
  "find",
  "find-next",
  "find-previous",
  "command-menu",
  "back",
  "forward",
  "next-chat",
  "previous-chat",
  "next-unread",
  "previous-unread",
  "details",
  "mark-unread",
  "pin",
  "mute",
  "archive",
  "attach",
  "sidebar",
  "widgets",
  "show-shortcuts",
]);
export type MenuCommand = z.infer<typeof menuCommandSchema>;

const claimedKeysSchema = recordSchema(() => ({
  /** One for `parseChord`. */
  chord: textSchema(1, 64),
  /** Whether the keys go to the page with this one. Whoever only mutes themselves writes on where they were. */
  leadsOut: z.boolean(),
}));
export type ClaimedKeys = ValueOf<typeof claimedKeysSchema>;

const menuCommandsSchema = listSchema(menuCommandSchema, menuCommandSchema.options.length);

export const menuStateSchema = recordSchema(() => ({
  /** Every command has a place here; null leaves it without a key. */
  keys: z.record(menuCommandSchema, z.nullable(shortcutChordSchema)),
  enabled: menuCommandsSchema,
  /** The commands that show as switched on. */
  on: menuCommandsSchema,
  /** What the page hears also while an app over it, or something embedded in it, has the keys. */
  claimed: listSchema(claimedKeysSchema, 32),
  /** Something half-filled would be lost with the page. */
  unsaved: z.boolean(),
  /** Of the window. */
  title: z.nullable(textSchema(0, 200)),
}));
export type MenuState = ValueOf<typeof menuStateSchema>;

/** A point of the page, in its own pixels. */
const applicationMenuPlaceSchema = recordSchema(() => ({ x: integerSchema(0), y: integerSchema(0) }));

/** After this long without any input, whoever was at the computer counts as gone. */
export const AWAY_SECONDS = 300;

/** Whether somebody is at the application window. */
const windowAttentionSchema = recordSchema(() => ({
  /** One that is about to paint for the first time counts as shown. */
  shown: z.boolean(),
  /** Whichever of its pages has the focus, such as an app's beside a chat. */
  focused: z.boolean(),
  locked: z.boolean(),
  /** Nobody has touched the computer for `AWAY_SECONDS`. */
  untouched: z.boolean(),
}));
export type WindowAttention = ValueOf<typeof windowAttentionSchema>;

export const windowOperations = {
  /** Of the asking page's window. Only the application window has an inset or lets the desktop through. */
  getWindowChrome: invokeOp({
    channel: "duvo:window-chrome",
    access: "session",
    input: emptyRequestSchema,
    output: windowChromeSchema,
  }),
  onWindowChromeChanged: eventOp({
    channel: "duvo:window-chrome-changed",
    access: "session",
    payload: windowChromeSchema,
  }),
  getWindowAttention: invokeOp({
    channel: "duvo:window-attention",
    access: "main",
    input: emptyRequestSchema,
    output: windowAttentionSchema,
  }),
  onWindowAttentionChanged: eventOp({
    channel: "duvo:window-attention-changed",
    access: "main",
    payload: windowAttentionSchema,
  }),
  /** True keeps the application window out of what is shared or recorded of the screen. */
  hideFromCaptures: fireAndForgetOp({
    channel: "duvo:window-hide-from-captures",
    access: "main",
    input: z.tuple([z.boolean()]),
  }),
  getAppearance: invokeOp({
    channel: "duvo:appearance",
    access: "session",
    input: emptyRequestSchema,
    output: appearanceModeSchema,
  }),
  setAppearance: invokeOp({
    channel: "duvo:appearance-set",
    access: "main",
    input: z.tuple([appearanceModeSchema]),
    output: nothingSchema,
  }),
  getAppIcons: invokeOp({
    channel: "duvo:app-icons",
    access: "main",
    capability: "app-icon",
    input: emptyRequestSchema,
    output: appIconsSchema,
  }),
  setAppIcon: invokeOp({
    channel: "duvo:app-icon-set",
    access: "main",
    capability: "app-icon",
    input: z.tuple([appIconSchema]),
    output: nothingSchema,
  }),
  getBackground: invokeOp({
    channel: "duvo:background",
    access: "main",
    capability: "background",
    input: emptyRequestSchema,
    output: backgroundStateSchema,
  }),
  setBackground: invokeOp({
    channel: "duvo:background-set",
    access: "main",
    capability: "background",
    input: backgroundSetRequestSchema,
    output: backgroundStateSchema,
  }),
  onMenuCommand: eventOp({
    channel: "duvo:menu-command",
    access: "main",
    payload: menuCommandSchema,
  }),
  /** Joins the page's commands to the application menu; null lets the menu go. */
  setMenuState: invokeOp({
    channel: "duvo:menu-state",
    access: "main",
    input: z.tuple([z.nullable(menuStateSchema)]),
    output: nothingSchema,
  }),
  /** Answers when the menu closes. */
  popUpApplicationMenu: invokeOp({
    channel: "duvo:application-menu",
    access: "main",
    capability: "application-menu",
    input: z.tuple([applicationMenuPlaceSchema]),
    output: nothingSchema,
  }),
};
