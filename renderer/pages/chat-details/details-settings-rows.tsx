/*
 * Draws the rows for proactivity, members, invitations, theme and goals, together with the dialogs
 * of members and theme. The facts about members come in already derived, while the settings may
 * still be undefined: then the theme row is disabled, and the goals and the theme dialog are left
 * out. The rows for members and theme only set the open state held here, which the dialogs after
 * the group read and write back when they close.
 */
import { useRouteContext } from "@tanstack/react-router";
import { useMemo, useState } from "react";
import { ThreadAccessSummary } from "@/renderer/access/thread-access-summary";
import { useOffersThreadAccess } from "@/renderer/access/use-offers-thread-access";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import type { Thread } from "@/renderer/chat/model/thread";
import type { ThreadSettings } from "@/renderer/chat/model/thread-settings";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { InviteIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { useInvitePeople } from "@/renderer/pages/window-context/use-invite-people";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import { THEME_SURFACE_STYLES, themeAppearanceStyle } from "@/renderer/transcript/bubbles/theme-appearance";
import type { DetailsFacts } from "./details-facts";
import { GoalsRow } from "./goals/goals-row";
import { MembersDialog } from "./members/members-dialog";
import { ProactivityGroup } from "./proactivity/proactivity-group";
import { ThreadThemeDialog } from "./theme/thread-theme-dialog";
import styles from "./thread-details.module.css";

type Props = Readonly<{
  thread: Thread;
  facts: DetailsFacts;
  settings: ThreadSettings | undefined;
  /**
   * Decides about the goals only where the settings don't say whether they can be viewed. An
   * explicit false in `canViewUserGoals` hides them from an admin too.
   */
  isAdmin: boolean;
}>;

/** What the viewer can set in a chat, and who is in it. */
export function DetailsSettingsRows({ thread, facts, settings, isAdmin }: Props) {
  const { session, host } = useRouteContext({ from: "/_account" });
  const { enabled: scopesAccounts } = useWorkspaceScope();
  const { joined, others, membersSummary, hasMembersRow } = facts;
  // Looks members up by id for the faces and the access summary. It is empty until the members are
  // known, so readers must cope with an id that has no entry.
  const members = useMemo(() => new Map(joined.map((member) => [member.id, member])), [joined]);
  const offersAccess = useOffersThreadAccess(session, thread);
  const invite = useInvitePeople(thread);
  const track = useTrackAction();
  // Undefined means never opened, and false means closed again. The difference keeps the row: with
  // one invitation and nobody else in a private chat, taking it back makes `hasMembersRow` false,
  // but true and then false here still show the row and keep the dialog mounted. Starting with
  // false would lose that.
  const [isMembersOpen, setMembersOpen] = useState<boolean>();
  // Whoever has just taken the last invitation back is still looking at the members, and returns to their row.
  const showsMembers = hasMembersRow || isMembersOpen !== undefined;
  const [isThemeOpen, setThemeOpen] = useState(false);
  // Says that a change reaches others as well, so it is left out when the viewer is alone.
  // `others` falls back to the participant ids, so this holds before the members are known.
  const reach = others.length > 0 ? rendererCopy["group_call.room.for_everyone"] : undefined;
  return (
    <>
      <ProactivityGroup
        threadId={thread.id}
        reach={reach}
        personalData={
          offersAccess && (
            <ThreadAccessSummary {...{ session, thread, members, scopesAccounts }} sharing={host.sharing} />
          )
        }
      />
      <OptionGroup>
        {showsMembers && (
          <Row
            leading={<MemberFacePair ids={[...others, session.account.profileId]} members={members} />}
            title={rendererCopy["thread_settings.members"]}
            detail={membersSummary}
            opens
            onClick={track("members", () => setMembersOpen(true))}
          />
        )}
        {invite && (
          <Row
            leading={<InviteIcon size={18} />}
            title={rendererCopy["members.action.invite"]}
            adds
            aria-haspopup="dialog"
            onClick={track("invite", invite)}
          />
        )}
        <Row
          leading={
            <span style={themeAppearanceStyle(thread.appearance)}>
              <span className={classNames(THEME_SURFACE_STYLES.own, styles.bubble)} />
            </span>
          }
          title={rendererCopy["settings.appearance.title"]}
          detail={reach}
          opens
          disabled={!settings?.canEditAppearance}
          onClick={track("theme", () => setThemeOpen(true))}
        />
        {(settings?.canViewUserGoals ?? isAdmin) && settings && settings.userGoals.length > 0 && (
          <GoalsRow goals={settings.userGoals} />
        )}
      </OptionGroup>
      {settings && (
        <ThreadThemeDialog
          thread={thread}
          settings={settings}
          open={isThemeOpen}
          onOpenChange={setThemeOpen}
        />
      )}
      {showsMembers && (
        <MembersDialog thread={thread} open={isMembersOpen === true} onOpenChange={setMembersOpen} />
      )}
    </>
  );
}

type FacesProps = Readonly<{
  /**
   * The order counts, as the first two are drawn.
   */
  ids: readonly string[];
  members: ReadonlyMap<string, Person>;
}>;

/**
 * The caller puts the viewer last, so their own face shows only when there are fewer than two
 * others: "ann", "bo" and "me" give ann and bo, while "ann" and "me" give both.
 */
function MemberFacePair({ ids, members }: FacesProps) {
  return (
    <span className={styles.faces}>
      {ids.slice(0, 2).map((id) => {
        // Undefined until the members are known. The avatar then gets an empty name and the id as
        // its seed, and since the id is its key as well, the same avatar takes on the name and
        // picture later.
        const member = members.get(id);
        return (
          <Avatar
            key={id}
            src={member?.avatarUrl}
            name={member ? fullNameOf(member) : ""}
            seed={id}
            size={20}
            hasShadow={false}
          />
        );
      })}
    </span>
  );
}
