/*
 * Lays out a workspace's settings: a rail of sections, and beside it the pane of the shown one.
 * The shown section and a begun Slack import are state here, and the rail, the panes and the
 * analytics screen name follow from them. Sections get the same session and workspace, and hand
 * their changes back through one callback that updates the cached workspace. The panes differ in
 * how long they stay mounted, which decides what half-done work survives a move to another
 * section.
 */
import { type ComponentProps, type RefObject, use, useState } from "react";
import { DialogFrameContext } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { NavPane } from "@/renderer/design/composites/layout/nav-pane";
import {
  BackToAppButton,
  NavHeader,
  NavItem,
  NavRail,
  NavSectionHeading,
} from "@/renderer/design/composites/layout/nav-rail";
import { NavScreen, NavStackPane } from "@/renderer/design/composites/layout/nav-screen";
import { useScreenView } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import { PeopleIcon, PrivacyIcon, SettingsIcon } from "@/renderer/design/foundation/icons/icons";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { WorkspacePeopleSection } from "@/renderer/pages/workspaces/people/workspace-people-section";
import { WORKSPACE_SETUP_CATEGORIES } from "@/renderer/pages/workspaces/setup/setup-catalogue";
import { SetupCategorySection } from "@/renderer/pages/workspaces/setup/setup-category-section";
import { SETUP_CATEGORY_ICONS } from "@/renderer/pages/workspaces/setup/setup-icons";
import {
  type SlackConnectSource,
  useWorkspaceSlackAccounts,
} from "@/renderer/pages/workspaces/slack/slack-connect-source";
import { SlackImportScreen } from "@/renderer/pages/workspaces/slack/slack-import-screen";
import { SlackInviteRow } from "@/renderer/pages/workspaces/slack/slack-invite-row";
import { WorkspaceAvatar } from "@/renderer/pages/workspaces/workspace-avatar";
import type { HostSharing } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { updateCachedWorkspace } from "@/renderer/platform/workspaces/workspace-page-queries";
import { WorkspaceDefaultsSection } from "./workspace-defaults-section";
import { WorkspaceGeneralSection } from "./workspace-general-section";
import {
  WORKSPACE_ROLE_LABELS,
  WORKSPACE_SECTION_SCREENS,
  type WorkspaceSection,
  type WorkspaceSectionProps,
  workspacePersonCount,
} from "./workspace-section";

/**
 * `onChanged` is taken out because the component makes its own, which writes to the session's
 * query cache.
 */
export type WorkspaceSectionsProps = Omit<WorkspaceSectionProps, "onChanged"> &
  Readonly<{
    /**
     * Read as the first state when the component mounts. A later change of this prop doesn't move
     * the person to another section.
     */
    initialSection: WorkspaceSection;
    /**
     * Passed on unchanged, both to the Slack source and to the setup categories.
     */
    reservePresenter: HostSharing["reservePresenter"];
    /**
     * Called through the dialog frame's `request`, not directly by the category section.
     */
    onOpenConnectors(): void;
    onLeaveWorkspace(): unknown;
    /** The workspace is no longer the person's, and nothing that they wrote here can be saved. */
    onGone(): void;
    /** Whether the settings of this workspace are open now, which a departure that takes long would close. */
    isShown(workspaceId: string): boolean;
    /** Receives the shown section's entry. */
    currentEntry: RefObject<HTMLButtonElement | null>;
  }>;

type Entry = Readonly<{ section: WorkspaceSection; label: string; icon: IconComponent }>;

const ENTRIES: readonly Entry[] = [
  { section: "general", label: rendererCopy["settings.general.title"], icon: SettingsIcon },
  { section: "people", label: rendererCopy["workspace.people.title"], icon: PeopleIcon },
  {
    section: "defaults",
    label: rendererCopy["workspace.settings.default_permissions"],
    icon: PrivacyIcon,
  },
];

/**
 * A category's key is its section key too, so the rail follows the catalogue's order and a new
 * category gets its entry without a change here.
 */
const CAPABILITIES: readonly Entry[] = WORKSPACE_SETUP_CATEGORIES.map(({ key, title }) => ({
  section: key,
  label: title,
  icon: SETUP_CATEGORY_ICONS[key],
}));

const ICON_PX = 16;

/** The list of a workspace's sections, and beside it the shown one. */
export function WorkspaceSections(props: WorkspaceSectionsProps) {
  const { session, workspace, currentEntry, reservePresenter, onOpenConnectors } = props;
  const { onGone, onLeaveWorkspace, isShown } = props;
  const [shown, setShown] = useState(props.initialSection);
  // The people pane isn't mounted until somebody first comes to it. After that it is hidden rather
  // than removed, so this has to stay true when `shown` moves on.
  const hasShownPeople = useHasBeenTrue(shown === "people");
  // Set by the invite row and cleared through `onDone`, or while rendering once the person is no
  // longer an admin. React then renders again at once with false, and because the condition no
  // longer holds, that doesn't repeat.
  const [isImporting, setImporting] = useState(false);
  // Whoever may again later finds the people first.
  if (isImporting && !workspace.isAdmin) setImporting(false);
  // `close` serves the back button, while `request` wraps the way to the connectors.
  const { close, request } = use(DialogFrameContext);
  const track = useTrackAction();
  // An import can be under way while another section is shown. With one begun, going to the
  // defaults reports "WorkspaceDefaults", and coming back to the people reports
  // "WorkspaceSlackImport" again.
  const showsImport = isImporting && shown === "people";
  useScreenView({ name: showsImport ? "WorkspaceSlackImport" : WORKSPACE_SECTION_SCREENS[shown] });
  const section: WorkspaceSectionProps = {
    session,
    workspace,
    // `changed` is undefined when a section knows that something changed but has no new workspace
    // to give.
    onChanged: (changed) => updateCachedWorkspace(session.queryClient, changed),
  };
  // The invite row and the import page work from this same source.
  const slack: SlackConnectSource = { session, reservePresenter };
  // Before somebody comes to the people, so that those wait for little.
  const slackAccounts = useWorkspaceSlackAccounts(session, workspace.id, workspace.isAdmin);
  // Undefined for "general", "people" and "defaults", which aren't in the catalogue, so the
  // category pane at the end stays away for those.
  const category = WORKSPACE_SETUP_CATEGORIES.find(({ key }) => key === shown);

  // Serves both groups of the rail. The entries share one ref, which is meant for the button of
  // the shown section, so `current` and `itemRef` belong together.
  const itemOf = ({ section, label, icon: Icon }: Entry) => (
    <NavItem
      key={section}
      current={section === shown}
      icon={<Icon size={ICON_PX} />}
      itemRef={currentEntry}
      onSelect={() => setShown(section)}
    >
      {label}
    </NavItem>
  );

  // General is mounted throughout, and people from its first showing on, so both keep their state
  // while hidden. Defaults and the categories are mounted just while shown and start afresh each
  // time. The category pane's key matters when going from "coding" to "data": without it React
  // would reuse the same component, and state from the first category would carry over to the
  // second.
  return (
    <NavScreen>
      <NavRail label={rendererCopy["workspace.sections"]}>
        <BackToAppButton onClick={track("back", close)} />
        <NavHeader
          leading={<WorkspaceAvatar workspace={workspace} size={SIZES.profile} />}
          title={<bdi>{workspace.name}</bdi>}
          detail={`${WORKSPACE_ROLE_LABELS[workspace.role]} · ${workspacePersonCount(workspace)}`}
        />
        <NavSectionHeading>{rendererCopy["workspace.title"]}</NavSectionHeading>
        {ENTRIES.map(itemOf)}
        <NavSectionHeading>{rendererCopy["workspace.settings.capabilities"]}</NavSectionHeading>
        {CAPABILITIES.map(itemOf)}
      </NavRail>
      {/* It stays, with a name that is half written. */}
      <NavPane hidden={shown !== "general"}>
        <WorkspaceGeneralSection
          {...section}
          onPeople={() => setShown("people")}
          {...{ onGone, onLeaveWorkspace, isShown }}
        />
      </NavPane>
      {/* So do somebody's name, and an import that has begun. */}
      {hasShownPeople && (
        <NavStackPane hidden={shown !== "people"}>
          <WorkspacePeopleSection
            {...section}
            isSlackPending={slackAccounts.isLoading}
            slackInvite={
              <SlackInviteRow source={slack} workspaceId={workspace.id} onInvite={() => setImporting(true)} />
            }
          />
          {isImporting && (
            <SlackImportPage source={slack} workspace={workspace} onDone={() => setImporting(false)} />
          )}
        </NavStackPane>
      )}
      {shown === "defaults" && (
        <NavPane>
          <WorkspaceDefaultsSection {...section} />
        </NavPane>
      )}
      {category && (
        <NavPane key={category.key}>
          <SetupCategorySection
            {...section}
            {...{ category, reservePresenter }}
            onOpenConnectors={() => request(onOpenConnectors)}
          />
        </NavPane>
      )}
    </NavScreen>
  );
}

/**
 * The back button and the import screen are given the same `onDone`. It unmounts this page, so
 * leaving by the back button drops the state that the import holds in it, unlike going to another
 * section.
 */
function SlackImportPage(props: ComponentProps<typeof SlackImportScreen>) {
  return (
    <NavPage label={rendererCopy["workspace.import.title"]} onBack={props.onDone}>
      <NavPane underBar>
        <SlackImportScreen {...props} />
      </NavPane>
    </NavPage>
  );
}
