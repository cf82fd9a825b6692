/*
 * Draws the rail of settings sections and, beside it, the router with their panes. The panes
 * decide which entries exist, and the chosen section comes from outside while the shown one is
 * derived from it. Choosing an entry calls back to the owner, whose new section then returns as a
 * prop. Two contexts let the panes switch section themselves and open a connector's own page.
 */
import { type RefObject, useMemo, useState } from "react";
import { useDialogClose } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import {
  BackToAppButton,
  NavItem,
  NavRail,
  NavSeparator,
} from "@/renderer/design/composites/layout/nav-rail";
import { NavScreen } from "@/renderer/design/composites/layout/nav-screen";
import { useScreenView } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import {
  ArchiveIcon,
  CallIcon,
  DeveloperIcon,
  KeyboardIcon,
  LightThemeIcon,
  LinkIcon,
  NotificationsIcon,
  PhoneIcon,
  PrivacyIcon,
  SettingsIcon,
  SignOutIcon,
  SystemThemeIcon,
} from "@/renderer/design/foundation/icons/icons";
import { CONNECTOR_SCREEN_NAMES, type ProviderKey } from "@/renderer/pages/connectors/connector-catalogue";
import { ConnectorPageContext, type OpenProvider } from "@/renderer/pages/connectors/connector-page-context";
import type { SettingsSection } from "@/renderer/pages/window-context/settings-sections";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { SettingsSectionContext } from "./settings-section-context";
import { type SettingsPanes, SettingsSectionRouter } from "./settings-section-router";

type Props = Readonly<{
  section: SettingsSection;
  onSectionChange(section: SettingsSection): void;
  onSignOut(): void;
  archivedCount: Observable<number>;
  panes: SettingsPanes;
  /** Receives the shown section's entry. */
  currentEntry: RefObject<HTMLButtonElement | null>;
}>;

/**
 * The screen is the name reported when the section is viewed, which is separate from the action
 * reported when its entry is clicked.
 */
type Entry = Readonly<{
  section: SettingsSection;
  label: string;
  icon: IconComponent;
  screen: string;
  /** The name under which the choice is reported. */
  action?: string;
}>;

/**
 * The order here is the order in the rail. An entry is drawn only if its section has a pane, so
 * listing one here isn't enough to make it appear.
 */
const ENTRIES: readonly Entry[] = [
  {
    section: "general",
    label: rendererCopy["settings.general.title"],
    icon: SettingsIcon,
    screen: "SettingsGeneral",
  },
  {
    section: "platforms",
    label: rendererCopy["settings.platforms.title"],
    icon: PhoneIcon,
    screen: "SettingsPlatforms",
    action: "platforms",
  },
  {
    section: "privacy",
    label: rendererCopy["command_menu.privacy"],
    icon: PrivacyIcon,
    screen: "SettingsPrivacy",
  },
  {
    section: "connectors",
    label: rendererCopy["settings.accounts.connectors"],
    icon: LinkIcon,
    screen: "SettingsConnectors",
    action: "connectors",
  },
  {
    section: "agents",
    label: rendererCopy["settings.agents.title"],
    icon: SystemThemeIcon,
    screen: "SettingsAgents",
  },
  {
    section: "notifications",
    label: rendererCopy["command_menu.notifications"],
    icon: NotificationsIcon,
    screen: "SettingsNotifications",
  },
  {
    section: "shortcuts",
    label: rendererCopy["settings.shortcuts.show_shortcuts"],
    icon: KeyboardIcon,
    screen: "SettingsShortcuts",
  },
  {
    section: "appearance",
    label: rendererCopy["settings.appearance.title"],
    icon: LightThemeIcon,
    screen: "SettingsAppearance",
  },
  { section: "calls", label: rendererCopy["command_menu.calls"], icon: CallIcon, screen: "SettingsCalls" },
];

/**
 * These follow the separator and obey the same rule about panes.
 */
const ENTRIES_BELOW: readonly Entry[] = [
  {
    section: "archived",
    label: rendererCopy["settings.chats.archived"],
    icon: ArchiveIcon,
    screen: "ArchivedChats",
    action: "archived_chats",
  },
  {
    section: "developer",
    label: rendererCopy["settings.developer.title"],
    icon: DeveloperIcon,
    screen: "SettingsDeveloper",
  },
];

const ICON_PX = 16;

/** The list of the sections that exist, and beside it the shown one. */
export function SettingsNavigation(props: Props) {
  const { section: chosen, onSectionChange, onSignOut, panes, currentEntry } = props;
  const archivedCount = useStore(props.archivedCount);
  // With "developer" chosen and no such pane, "general" is shown, while the owner's choice stays
  // untouched. The test is for the key, so a pane set to undefined would still count as existing;
  // leave the key out instead.
  const shown = chosen in panes ? chosen : "general";
  // Lives here and not in the connectors pane, because the screen name below depends on it too. It
  // isn't cleared when another section is chosen.
  const [provider, openProvider] = useState<ProviderKey>();
  // The memo keeps the pair identical until the provider changes, so other renders don't disturb
  // the readers of the context.
  const connectorPage = useMemo<OpenProvider>(() => [provider, openProvider], [provider]);
  // Comes from the surrounding dialog, so this component belongs inside one.
  const close = useDialogClose();
  const track = useTrackAction();
  // An open connector page counts as a screen of its own, but only while the connectors section is
  // shown. With a provider set and "privacy" shown, the name is "SettingsPrivacy".
  useScreenView({
    name: shown === "connectors" && provider ? CONNECTOR_SCREEN_NAMES[provider] : screenOf(shown),
  });

  // The owner may pass a new function at every render. This wrapper keeps one identity, so the
  // context value below doesn't change with it.
  const select = useStableCallback(onSectionChange);

  // A section without a pane gives false, which React draws as nothing. Only entries with an
  // action report the click; the others just select. The count goes to the archive alone, and the
  // shared ref is handed to each item together with whether it is the current one.
  const itemOf = ({ section, label, icon: Icon, action }: Entry) =>
    section in panes && (
      <NavItem
        key={section}
        current={section === shown}
        icon={<Icon size={ICON_PX} />}
        count={section === "archived" ? archivedCount : undefined}
        itemRef={currentEntry}
        onSelect={action ? track(action, () => select(section)) : () => select(section)}
      >
        {label}
      </NavItem>
    );

  // The router gets the shown section and not the chosen one, so the marked entry and the visible
  // pane can't disagree.
  return (
    <NavScreen>
      <NavRail label={rendererCopy["settings.sections"]}>
        <BackToAppButton onClick={track("back", close)} />
        {ENTRIES.map(itemOf)}
        <NavSeparator />
        {ENTRIES_BELOW.map(itemOf)}
        <NavItem foot icon={<SignOutIcon size={ICON_PX} />} onSelect={track("sign_out", () => onSignOut())}>
          {rendererCopy["common.action.sign_out"]}
        </NavItem>
      </NavRail>
      <SettingsSectionContext value={select}>
        <ConnectorPageContext value={connectorPage}>
          <SettingsSectionRouter section={shown} panes={panes} />
        </ConnectorPageContext>
      </SettingsSectionContext>
    </NavScreen>
  );
}

/**
 * Searches both lists and falls back to "Settings" for a section that stands in neither.
 */
function screenOf(section: SettingsSection): string {
  return [...ENTRIES, ...ENTRIES_BELOW].find((entry) => entry.section === section)?.screen ?? "Settings";
}
