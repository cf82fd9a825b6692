/*
 * Describes how commands look in a menu: the group, icon and label of each, and what changes while
 * the command is on. It is plain data, built once when the module loads, and holds neither
 * handlers nor chords; the `command` id is what ties an entry to the rest. The entries of a group
 * stand together, and the groups follow one another in the order of the `group` union. Commands
 * with two states use one of two styles: another label, sometimes with another icon, or a check
 * mark beside an unchanging label.
 */
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import {
  ArchiveIcon,
  AttachIcon,
  CallIcon,
  CameraIcon,
  CameraOffIcon,
  ComposeIcon,
  CopyActionIcon,
  DarkThemeIcon,
  DeveloperIcon,
  InfoIcon,
  InviteIcon,
  KeyboardIcon,
  LightThemeIcon,
  LinkIcon,
  MarkAllReadIcon,
  MarkReadIcon,
  MarkUnreadIcon,
  MicrophoneIcon,
  MicrophoneOffIcon,
  MuteIcon,
  NotificationsIcon,
  PauseNotificationsIcon,
  PersonIcon,
  PinIcon,
  PrivacyIcon,
  RefreshIcon,
  SearchIcon,
  SettingsIcon,
  SidebarIcon,
  SignOutIcon,
  SystemThemeIcon,
  UnmuteIcon,
  UnpinIcon,
  VaultIcon,
  WidgetsIcon,
} from "@/renderer/design/foundation/icons/icons";
import { rendererCopy as copy } from "@/renderer/platform/localization/renderer-copy";
import type { CommandId } from "./workspace-commands";

/** How a command looks in a menu of the page. */
export type CommandMenuItem = Readonly<{
  /**
   * Typed as `CommandId`, so a renamed or removed command fails the type check here. The type
   * doesn't demand an entry for every command, nor does it prevent two entries for the same one,
   * so uniqueness has to be kept by hand when adding to the list.
   */
  command: CommandId;
  /**
   * "call" holds what acts within a running call, the microphone and the camera, while starting
   * one belongs to "create" or "chat". A new group has to be added to this union before an entry
   * can name it.
   */
  group: "create" | "chat" | "call" | "view" | "settings" | "app";
  /**
   * Also the icon of the on state where `iconOn` is left out: the sidebar and widgets entries
   * change their label alone and keep this one.
   */
  icon: IconComponent;
  /**
   * Where there are two states, this names what running the command does while it is off. For
   * "call-mute" that is muting the microphone, shown with the crossed-out microphone, and
   * `labelOn` then offers to unmute. Swapping the two would make the row promise the opposite of
   * what it does.
   */
  label: string;
  /** In place of `icon` and `label` while the command is on. */
  iconOn?: IconComponent;
  /**
   * Each entry with an `iconOn` sets this as well, since a new icon beside the old words would
   * contradict them. The theme entries have neither and use `checks`, because choosing a theme
   * that is already on has no opposite action to name.
   */
  labelOn?: string;
  /** Shows a check mark while on. */
  checks?: true;
}>;

/** A row shows only while a screen offers its command. The commands that step through things have none. */
export const COMMAND_MENU_ITEMS: readonly CommandMenuItem[] = [
  { command: "new-chat", group: "create", icon: ComposeIcon, label: copy["settings.shortcuts.new_chat"] },
  { command: "new-group", group: "create", icon: PersonIcon, label: copy["sharing.new_group"] },
  { command: "new-call", group: "create", icon: CallIcon, label: copy["sharing.new_call"] },
  { command: "new-call-later", group: "create", icon: LinkIcon, label: copy["command_menu.new_call_later"] },
  { command: "details", group: "chat", icon: InfoIcon, label: copy["command_menu.details"] },
  { command: "find", group: "chat", icon: SearchIcon, label: copy["settings.shortcuts.find"] },
  {
    command: "mark-unread",
    group: "chat",
    icon: MarkUnreadIcon,
    label: copy["settings.shortcuts.mark_unread"],
    iconOn: MarkReadIcon,
    labelOn: copy["command_menu.mark_read"],
  },
  {
    command: "pin",
    group: "chat",
    icon: PinIcon,
    label: copy["threads.home.action.pin"],
    iconOn: UnpinIcon,
    labelOn: copy["threads.home.action.unpin"],
  },
  {
    command: "mute",
    group: "chat",
    icon: MuteIcon,
    label: copy["chat.action.mute"],
    iconOn: UnmuteIcon,
    labelOn: copy["chat.action.unmute"],
  },
  { command: "archive", group: "chat", icon: ArchiveIcon, label: copy["threads.home.swipe.archive"] },
  { command: "attach", group: "chat", icon: AttachIcon, label: copy["settings.shortcuts.attach"] },
  {
    command: "copy-thread-id",
    group: "chat",
    icon: CopyActionIcon,
    label: copy["command_menu.copy_chat_id"],
  },
  { command: "invite-people", group: "chat", icon: InviteIcon, label: copy["members.action.invite"] },
  { command: "start-call", group: "chat", icon: CallIcon, label: copy["command_menu.start_call"] },
  { command: "call-vesk", group: "chat", icon: CallIcon, label: copy["command_menu.call_vesk"] },
  {
    command: "call-mute",
    group: "call",
    icon: MicrophoneOffIcon,
    label: copy["command_menu.mute_microphone"],
    iconOn: MicrophoneIcon,
    labelOn: copy["command_menu.unmute_microphone"],
  },
  {
    command: "call-camera",
    group: "call",
    icon: CameraIcon,
    label: copy["command_menu.camera_on"],
    iconOn: CameraOffIcon,
    labelOn: copy["command_menu.camera_off"],
  },
  {
    command: "sidebar",
    group: "view",
    icon: SidebarIcon,
    label: copy["command_menu.show_sidebar"],
    labelOn: copy["command_menu.hide_sidebar"],
  },
  {
    command: "widgets",
    group: "view",
    icon: WidgetsIcon,
    label: copy["command_menu.show_widgets"],
    labelOn: copy["command_menu.hide_widgets"],
  },
  {
    command: "mark-all-read",
    group: "view",
    icon: MarkAllReadIcon,
    label: copy["command_menu.mark_all_read"],
  },
  { command: "open-settings", group: "settings", icon: SettingsIcon, label: copy["settings.title"] },
  { command: "settings-privacy", group: "settings", icon: PrivacyIcon, label: copy["command_menu.privacy"] },
  {
    command: "settings-connectors",
    group: "settings",
    icon: LinkIcon,
    label: copy["settings.accounts.connectors"],
  },
  {
    command: "settings-notifications",
    group: "settings",
    icon: NotificationsIcon,
    label: copy["command_menu.notifications"],
  },
  {
    command: "show-shortcuts",
    group: "settings",
    icon: KeyboardIcon,
    label: copy["settings.shortcuts.show_shortcuts"],
  },
  {
    command: "settings-appearance",
    group: "settings",
    icon: LightThemeIcon,
    label: copy["settings.appearance.title"],
  },
  { command: "settings-calls", group: "settings", icon: CallIcon, label: copy["command_menu.calls"] },
  {
    command: "settings-archived",
    group: "settings",
    icon: ArchiveIcon,
    label: copy["settings.chats.archived"],
  },
  {
    command: "settings-developer",
    group: "settings",
    icon: DeveloperIcon,
    label: copy["settings.developer.title"],
  },
  { command: "profile", group: "settings", icon: PersonIcon, label: copy["settings.profile.title"] },
  { command: "vault", group: "settings", icon: VaultIcon, label: copy["vault.title"] },
  {
    command: "invite-friends",
    group: "settings",
    icon: InviteIcon,
    label: copy["command_menu.invite_friends"],
  },
  {
    command: "theme-system",
    group: "settings",
    icon: SystemThemeIcon,
    label: themeLabel(copy["settings.appearance.system"]),
    checks: true,
  },
  {
    command: "theme-light",
    group: "settings",
    icon: LightThemeIcon,
    label: themeLabel(copy["settings.appearance.light"]),
    checks: true,
  },
  {
    command: "theme-dark",
    group: "settings",
    icon: DarkThemeIcon,
    label: themeLabel(copy["settings.appearance.dark"]),
    checks: true,
  },
  {
    command: "pause-notifications-hour",
    group: "settings",
    icon: PauseNotificationsIcon,
    label: copy["command_menu.pause_notifications_hour"],
  },
  {
    command: "pause-notifications-8-hours",
    group: "settings",
    icon: PauseNotificationsIcon,
    label: copy["command_menu.pause_notifications_8_hours"],
  },
  {
    command: "pause-notifications-tomorrow",
    group: "settings",
    icon: PauseNotificationsIcon,
    label: copy["command_menu.pause_notifications_tomorrow"],
  },
  {
    command: "resume-notifications",
    group: "settings",
    icon: NotificationsIcon,
    label: copy["command_menu.resume_notifications"],
  },
  { command: "sign-out", group: "settings", icon: SignOutIcon, label: copy["common.action.sign_out"] },
  { command: "restart-to-update", group: "app", icon: RefreshIcon, label: copy["update.action.restart"] },
];

/**
 * Has to stay a function declaration: the list above calls it while the module loads, and only a
 * hoisted declaration is ready by then. As a `const` arrow function in this place it would throw
 * before the list existed.
 */
function themeLabel(theme: string): string {
  // The theme's name is passed into the message and not appended to it, so the text itself decides
  // where the name stands. The three theme entries share this one message.
  return copy["command_menu.theme"]({ theme });
}
