import * as z from "zod/mini";
import type { ValueOf } from "@/packages/desktop-contract/value-schemas";
import { TIME_FORMATS } from "@/renderer/platform/localization/formats";
import type { AppearanceSetting } from "./appearance-setting";
import { chatListLayoutSchema } from "./chat-list-layout";
import { HIDE_REPLIES_CHOICES } from "./hide-replies";
import { followedSetting, pageSetting, personalSetting } from "./local-setting";
import { DEFAULT_SHORTCUT_SETTINGS, shortcutSettingsSchema } from "./shortcut-settings";
import { storedIdSchema, wholeNumberSchema } from "./stored-values";

/** A person's choices on this device. How it looks and sounds stays the same for whoever signs in. */
export type Preferences = Readonly<ReturnType<typeof createPreferences>>;

export function createPreferences(appearance: AppearanceSetting) {
  return {
    appearance,
    timeFormat: followedSetting("duvo.time-format", z.enum(TIME_FORMATS), "system"),
    compactThreadList: followedSetting("duvo.compact-thread-list", z.boolean(), false),
    chatListLayout: personalSetting("duvo.chat-list-layout", chatListLayoutSchema, {
      show: "all",
      collapsed: [],
    }),
    hideReplies: followedSetting("duvo.hide-replies", hideRepliesSchema, "groups"),
    compactMessages: followedSetting("duvo.compact-messages", z.boolean(), false),
    sidebar: pageSetting<SidebarPreference>("duvo.sidebar", sidebarSchema, DEFAULT_SIDEBAR_PREFERENCE),
    /** Until when people suggestions are hidden. Null shows them. */
    suggestionsDismissal: personalSetting(
      "duvo.suggestions-dismissal",
      z.nullable(z.union([wholeNumberSchema, z.literal("permanent")])),
      null,
    ),
    mapsApp: followedSetting("duvo.maps-app", z.enum(["apple", "google"]), "google"),
    callSounds: followedSetting("duvo.sounds", z.boolean(), true),
    messageSounds: followedSetting("duvo.message-sounds", z.boolean(), false),
    /** When each entry of the composer's add menu was last used. */
    addMenuUsage: personalSetting(
      "duvo.add-menu-usage",
      z.record(storedIdSchema, z.number().check(z.gte(0))),
      {},
    ),
    /** The threads in which the person dismissed the ideas. */
    dismissedIdeas: personalSetting<readonly string[]>("duvo.dismissed-ideas", z.array(storedIdSchema), []),
    expressionTab: pageSetting("duvo.expression-tab", z.enum(["emoji", "gifs"]), "emoji"),
    /** The scope that the sidebar shows. */
    workspaceView: personalSetting("duvo.workspace-view", storedIdSchema, "all"),
    newWorkspaceProgress: pageSetting<NewWorkspaceProgress | null>(
      "duvo.new-workspace-progress",
      z.nullable(newWorkspaceProgressSchema),
      null,
    ),
    /** The widget last opened, by thread. */
    openWidgets: personalSetting("duvo.open-widgets", z.record(storedIdSchema, storedIdSchema), {}),
    widgetGridLayout: followedSetting<WidgetGridLayout>("duvo.widget-grid-layout", widgetGridLayoutSchema, {
      group: "none",
      sort: "updated",
    }),
    shortcuts: followedSetting("duvo.shortcuts", shortcutSettingsSchema, DEFAULT_SHORTCUT_SETTINGS),
  };
}

// Most of these are never stored, so their schemas are made only when there is something to read.

const hideRepliesSchema = z.lazy(() =>
  z.union([
    z.enum(HIDE_REPLIES_CHOICES),
    // Earlier versions had a switch.
    z.pipe(
      z.boolean(),
      z.transform((hides) => (hides ? "always" : "never")),
    ),
  ]),
);

export type SidebarPreference = Readonly<{ width: number; collapsed: boolean }>;
export const SIDEBAR_MIN_WIDTH = 300;
export const SIDEBAR_MAX_WIDTH = 480;
export const DEFAULT_SIDEBAR_PREFERENCE: SidebarPreference = { width: 315, collapsed: false };
const sidebarSchema = z.lazy(() =>
  z.object({
    width: z
      .number()
      .check(z.overwrite((width: number) => Math.min(Math.max(width, SIDEBAR_MIN_WIDTH), SIDEBAR_MAX_WIDTH))),
    collapsed: z.boolean(),
  }),
);

/** Where the person left the wizard that sets up a workspace. */
export type NewWorkspaceProgress = ValueOf<typeof newWorkspaceProgressSchema>;
const newWorkspaceProgressSchema = z.lazy(() =>
  z.object({
    accountId: storedIdSchema,
    workspaceId: storedIdSchema,
    step: storedIdSchema,
    order: z.optional(z.literal(2)),
    reviewing: z.boolean(),
    setup: z.object({
      apps: z.array(z.string()),
      abilities: z.array(z.string()),
      defaults: z.array(z.string()),
      codingModel: z.string(),
    }),
  }),
);

export type WidgetGridLayout = ValueOf<typeof widgetGridLayoutSchema>;
const widgetGridLayoutSchema = z.lazy(() =>
  z.object({ group: z.enum(["none", "chat", "pinned"]), sort: z.enum(["updated", "created", "name"]) }),
);
