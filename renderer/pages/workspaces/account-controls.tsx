/*
 * Draws the button that names the current scope or the signed-in person, the menu behind it, and
 * the invite button beside it. The scope comes from context and the unread chats from the thread
 * list; together they decide whether the button shows a dot and which options carry a count. A
 * picked scope goes to the scope switch, which also opens a chat there, while everything else is
 * handed to the callbacks from outside. No workspace means the personal scope throughout, and both
 * buttons change shape when the sidebar is collapsed to a rail.
 */
import { type ComponentProps, useId } from "react";
import { firstNameOf, fullNameOf } from "@/renderer/chat/model/person-names";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { useSidebarMode } from "@/renderer/design/composites/layout/use-sidebar";
import { Menu } from "@/renderer/design/composites/menus/menu";
import {
  MenuGroup,
  MenuItem,
  MenuRadioGroup,
  MenuSeparator,
} from "@/renderer/design/composites/menus/menu-items";
import { CountBadge } from "@/renderer/design/composites/status/count-badge";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import {
  InviteIcon,
  LayersIcon,
  LinkIcon,
  PersonIcon,
  PlusIcon,
  SettingsIcon,
  VaultIcon,
} from "@/renderer/design/foundation/icons/icons";
import { Tooltip } from "@/renderer/design/foundation/overlays/tooltip";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import {
  FOCUS_RINGS,
  textLineStyles,
  VISUALLY_HIDDEN_STYLE,
} from "@/renderer/design/foundation/styles/style-sets";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { PERSONAL_SCOPE, useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import type { FocusFilter } from "@/renderer/platform/host/native-surfaces";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import styles from "./account-controls.module.css";
import type { WorkspaceSection } from "./settings/workspace-section";
import { useScopeSwitch } from "./use-scope-switch";
import { type UnreadByScope, useUnreadByWorkspace } from "./use-unread-by-workspace";
import { WorkspaceAvatar } from "./workspace-avatar";

type Props = Readonly<{
  session: Readonly<{
    /**
     * Narrowed to the list's snapshots and its invitations, so a test can pass a plain object.
     */
    chat: Readonly<{ threads: Observable<ThreadListSnapshot> & Pick<ThreadsStore, "invitations"> }>;
    users: Observable<Person>;
    signal: AbortSignal;
  }>;
  focus: FocusFilter | undefined;
  onInvite(): void;
  onOpenProfile(): void;
  onOpenVault(): void;
  onOpenConnectors(): void;
  onOpenSettings(): void;
  onOpenThread(threadId: string): void;
  workspaceActions: WorkspaceActions;
}>;

type WorkspaceActions = Readonly<{
  onNew(): void;
  /**
   * The invite button names the section "people", and the menu entry leaves it out.
   */
  onEdit(workspace: Workspace, section?: WorkspaceSection): void;
  /** Leads to an invitation. */
  onReview(workspaceId: string): void;
}>;

const ICON_PX = 16;

/**
 * The foot of the sidebar: who is signed in, or which workspace shows, with the menu that changes it, and a way to
 * invite others.
 */
export function AccountControls(props: Props) {
  // `openers` keeps the four callbacks that only the person's own menu entries use.
  const { session, focus, onInvite, onOpenThread, workspaceActions, ...openers } = props;
  // `workspace` is undefined in the personal scope. `enabled` governs the choice of scope and the
  // entry for a new workspace, but not the invitations or the entry for the selected workspace.
  const { enabled, selected, workspace, invitations } = useWorkspaceScope();
  const person = useStore(session.users);
  // Counts chats by scope, under a workspace's id or the personal scope's. The dot below looks at
  // the keys alone, so a scope kept with a count of zero would light it.
  const unread = useUnreadByWorkspace(session.chat.threads, focus);
  const switchTo = useScopeSwitch({ list: session.chat.threads, signal: session.signal, onOpenThread });
  const track = useTrackAction();
  const { onNew, onEdit, onReview } = workspaceActions;
  // The others have a card in a chat.
  const joinable = invitations.filter(({ invitationCards }) => !invitationCards);
  // The selected scope's chats are in view already. With fern selected, two unread chats in fern
  // show no dot, while one in oak does. An invitation without a card shows it whatever is
  // selected.
  const hasWaitingUpdates = joinable.length > 0 || [...unread.keys()].some((scope) => scope !== selected);

  // Invitations stand outside the check for scoping, so they can be taken up without it. The last
  // entry depends on the selected workspace: an admin gets its settings under one name, a member
  // their membership under another, and both go through `onEdit`.
  const menu = (
    <>
      {joinable.length > 0 && (
        <MenuGroup>
          {joinable.map((invitation) => (
            <MenuItem
              key={invitation.id}
              icon={<WorkspaceAvatar workspace={invitation} size={SIZES.menu} />}
              onClick={track("join_workspace", () => onReview(invitation.id))}
            >
              {rendererCopy["workspace.join.title"]({ name: invitation.name })}
            </MenuItem>
          ))}
        </MenuGroup>
      )}
      {enabled && (
        <>
          <ScopeChoice person={person} unread={unread} onPick={track("email_view", switchTo)} />
          <MenuGroup>
            <MenuItem icon={iconOf(PlusIcon)} onClick={track("new_workspace", () => onNew())}>
              {rendererCopy["workspace.new.title"]}
            </MenuItem>
          </MenuGroup>
          <MenuSeparator />
        </>
      )}
      <MenuGroup>
        <MenuItem icon={iconOf(PersonIcon)} onClick={track("profile", () => openers.onOpenProfile())}>
          {rendererCopy["settings.profile.title"]}
        </MenuItem>
        <MenuItem icon={iconOf(VaultIcon)} onClick={track("wallet", () => openers.onOpenVault())}>
          {rendererCopy["vault.title"]}
        </MenuItem>
        <MenuItem icon={iconOf(LinkIcon)} onClick={track("connectors", () => openers.onOpenConnectors())}>
          {rendererCopy["settings.accounts.connectors"]}
        </MenuItem>
        <MenuItem icon={iconOf(SettingsIcon)} onClick={track("settings", () => openers.onOpenSettings())}>
          {rendererCopy["settings.title"]}
        </MenuItem>
        {workspace && (
          <MenuItem icon={iconOf(LayersIcon)} onClick={track("edit_workspace", () => onEdit(workspace))}>
            {workspace.isAdmin ? rendererCopy["workspace.title"] : rendererCopy["workspace.membership.title"]}
          </MenuItem>
        )}
      </MenuGroup>
    </>
  );

  // `data-rail` has to be undefined and not false when the sidebar is open, since React would
  // write "false" into the attribute and a style that asks for its presence would still match.
  // Inviting leads to the selected workspace's people, or else to the person's own invitation.
  return (
    <div className={styles.controls} data-rail={useSidebarMode() === "collapsed" || undefined}>
      <Menu menu={menu} side="top">
        <SwitcherTrigger person={person} hasWaitingUpdates={hasWaitingUpdates} />
      </Menu>
      {/* What others are invited by is the link of the person's own profile. */}
      {(workspace || person.username !== "") && (
        <InviteButton onInvite={() => (workspace ? onEdit(workspace, "people") : onInvite())} />
      )}
    </div>
  );
}

function iconOf(Icon: IconComponent) {
  return <Icon size={ICON_PX} className={styles.icon} />;
}

function InviteButton({ onInvite }: Readonly<{ onInvite(): void }>) {
  // Read from the sidebar here and not passed in, as the trigger does too, so both change shape
  // together.
  const isRail = useSidebarMode() === "collapsed";
  const track = useTrackAction();
  return (
    <IconButton
      label={rendererCopy["sharing.invite"]}
      variant={isRail ? "tint" : "plain"}
      size={isRail ? "regular" : "compact"}
      tooltipSide={isRail ? "inline-end" : "top"}
      onClick={track("invites", () => onInvite())}
    >
      <InviteIcon size={20} />
    </IconButton>
  );
}

/**
 * Takes any property of a button, because the menu around it hands its own to this child.
 */
type TriggerProps = ComponentProps<"button"> & Readonly<{ person: Person; hasWaitingUpdates: boolean }>;

/**
 * `button` carries what the menu needs to open from here. It is spread before the class and the
 * ARIA name and description, so these win over any that the menu gives, and dropping the spread
 * would leave a button that opens nothing.
 */
function SwitcherTrigger({ person, hasWaitingUpdates, ...button }: TriggerProps) {
  const { enabled, workspace } = useWorkspaceScope();
  const isRail = useSidebarMode() === "collapsed";
  // Ties the button to its dot, whose label then reads as the button's description. The reference
  // is left out when there is no dot to point to.
  const dotId = useId();
  // The label is what shows and the name is what assistive technology hears. With scoping they are
  // "Personal" and "Workspaces: Personal"; without it, Robin Ellis gets "Robin" and "Settings".
  const label = enabled ? scopeName(workspace) : firstNameOf(person);
  const name = enabled
    ? rendererCopy["workspace.switcher.current"]({ name: label })
    : rendererCopy["settings.title"];

  // Only the rail needs the tooltip, since the label isn't drawn there. Without scoping it shows
  // the first name, because the button's own name says only "Settings".
  return (
    <Tooltip label={enabled ? name : label} side="inline-end" disabled={!isRail}>
      <button
        type="button"
        {...button}
        className={classNames(styles.trigger, FOCUS_RINGS.outside)}
        data-rail={isRail || undefined}
        aria-label={name}
        aria-describedby={hasWaitingUpdates ? dotId : undefined}
      >
        <span className={styles.picture}>
          <ScopeAvatar
            person={person}
            workspace={workspace}
            size={enabled && !isRail ? SIZES.menu : SIZES.profile}
          />
          {hasWaitingUpdates && (
            <output
              id={dotId}
              className={styles.dot}
              aria-label={rendererCopy["workspace.switcher.waiting"]}
            />
          )}
        </span>
        {!isRail && <bdi className={textLineStyles.line}>{label}</bdi>}
      </button>
    </Tooltip>
  );
}

type ScopeChoiceProps = Readonly<{ person: Person; unread: UnreadByScope; onPick(scope: string): void }>;

/**
 * Offers the personal scope and each workspace as one radio group, so exactly one is checked.
 */
function ScopeChoice({ person, unread, onPick }: ScopeChoiceProps) {
  const { workspaces, selected } = useWorkspaceScope();
  // The leading undefined is the personal scope, which has no workspace of its own, so it comes
  // first and is there even for someone without workspaces.
  const options = [undefined, ...workspaces].map((workspace) => {
    const value = workspace?.id ?? PERSONAL_SCOPE;
    // Undefined both for the selected scope and for one without unread chats, and either way the
    // option gets no badge. With fern selected, its two unread chats leave it plain "fern".
    const count = value === selected ? undefined : unread.get(value);
    // The hidden text puts the count into the option's name in words, as in "fern 2 unread chats".
    // `bdi` keeps a name in a right-to-left script from reordering what stands beside it.
    return {
      value,
      label: <bdi>{scopeName(workspace)}</bdi>,
      icon: <ScopeAvatar person={person} workspace={workspace} size={SIZES.menu} />,
      trailing: count !== undefined && (
        <>
          <CountBadge count={count} variant="quiet" />
          <span className={VISUALLY_HIDDEN_STYLE}>{rendererCopy["threads.unread_count"]({ count })}</span>
        </>
      ),
    };
  });
  // Picking closes the menu, so the focus can go on to the chat that the switch opens.
  return (
    <MenuRadioGroup
      label={rendererCopy["workspace.switcher.title"]}
      options={options}
      value={selected}
      onValueChange={onPick}
      indicatorPosition="end"
      closesOnPick
    />
  );
}

type ScopeAvatarProps = Readonly<{ person: Person; workspace: Workspace | undefined; size: number }>;

function ScopeAvatar({ person, workspace, size }: ScopeAvatarProps) {
  // Without a workspace it is the personal scope, shown by the person's own picture.
  if (workspace) return <WorkspaceAvatar workspace={workspace} size={size} />;
  const name = fullNameOf(person);
  return <Avatar src={person.avatarUrl} name={name} seed={person.id} size={size} hasShadow={false} />;
}

function scopeName(workspace: Workspace | undefined): string {
  // Falls back only when there is no workspace; an empty name would stay empty.
  return workspace?.name ?? rendererCopy["workspace.personal"];
}
