import { fullNameOf } from "@/renderer/chat/model/person-names";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { useGrowingList } from "@/renderer/design/composites/layout/use-growing-list";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { MoreIcon } from "@/renderer/design/foundation/icons/icons";
import { WORKSPACE_ROLE_LABELS } from "@/renderer/pages/workspaces/settings/workspace-section";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace, WorkspaceMember } from "@/renderer/platform/workspaces/workspace";
import type { MemberChange } from "./member-change";
import { WorkspaceMemberAvatar } from "./workspace-member-avatar";

type Managing = Readonly<{
  workspace: Workspace;
  viewerId: string;
  isChanging: boolean;
  onPropose(change: MemberChange): void;
}>;

type Props = Managing &
  Readonly<{ title: string; description?: string; members: readonly WorkspaceMember[] }>;

/** Members of one standing. Nothing without any. */
export function WorkspaceMemberGroup({ title, description, members, ...managing }: Props) {
  const { limit, more } = useGrowingList();
  if (members.length === 0) return null;
  const { workspace, viewerId } = managing;
  return (
    <OptionGroup title={title} description={description}>
      {members.slice(0, limit).map((member) => {
        const name = fullNameOf(member, workspace.members);
        return (
          <Row
            key={member.id}
            leading={<WorkspaceMemberAvatar member={member} />}
            title={<bdi>{name}</bdi>}
            detail={
              member.status === "invited"
                ? rendererCopy["workspace.people.invited"]
                : WORKSPACE_ROLE_LABELS[member.role]
            }
            action={
              workspace.isAdmin &&
              member.id !== viewerId &&
              member.role !== "owner" && <MemberMenu {...managing} member={member} name={name} />
            }
          />
        );
      })}
      {members.length > limit && more}
    </OptionGroup>
  );
}

function MemberMenu(props: Managing & Readonly<{ member: WorkspaceMember; name: string }>) {
  const { workspace, member, name, isChanging, onPropose } = props;
  const track = useTrackAction();
  const isActive = member.status === "active";
  const menu = (
    <>
      {isActive && (
        <MenuItem
          onClick={track("change_workspace_role", () =>
            onPropose({ member, name, role: member.role === "admin" ? "member" : "admin" }),
          )}
        >
          {member.role === "admin"
            ? rendererCopy["workspace.people.make_member"]
            : rendererCopy["workspace.people.make_admin"]}
        </MenuItem>
      )}
      {isActive && workspace.role === "owner" && (
        <MenuItem
          onClick={track("transfer_workspace_ownership", () => onPropose({ member, name, role: "owner" }))}
        >
          {rendererCopy["workspace.people.transfer"]}
        </MenuItem>
      )}
      <MenuItem destructive onClick={track("remove_workspace_member", () => onPropose({ member, name }))}>
        {isActive
          ? rendererCopy["members.action.remove"]
          : rendererCopy["workspace.people.cancel_invitation"]}
      </MenuItem>
    </>
  );
  return (
    <Menu menu={menu} align="end">
      <IconButton
        label={rendererCopy["workspace.people.manage"]({ name })}
        size="compact"
        disabled={isChanging}
        focusableWhenDisabled
      >
        <MoreIcon size={16} />
      </IconButton>
    </Menu>
  );
}
