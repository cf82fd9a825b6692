/*
 * Builds the details of a chat from several sources: its members and settings, the commitments,
 * the other person's persona and relationship, and the ways to end the chat. The hooks run first,
 * and deriveDetailsFacts turns what is known into who the others are and whether the viewer can
 * leave. The identity on top shows early, while the rows below wait for isReady and come in
 * together. Their layout then depends on whether there is a peer: with one they sit inside that
 * person's profile, without one they stand by themselves.
 */
import { useQuery } from "@tanstack/react-query";
import { useRouteContext } from "@tanstack/react-router";
import type { Thread } from "@/renderer/chat/model/thread";
import { threadDisplayTitle, titleAmongPeople } from "@/renderer/chat/model/thread-names";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { InviteIcon } from "@/renderer/design/foundation/icons/icons";
import { ProfileSafety } from "@/renderer/pages/people/profile/profile-safety";
import { useInvitations } from "@/renderer/pages/window-context/invitations";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { createPublicPersonas, publicPersonaQuery } from "@/renderer/platform/people/public-personas";
import { relationshipQuery } from "@/renderer/platform/people/relationship";
import { useFirstAnswers } from "@/renderer/platform/query/use-first-answers";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { useParticipantsOf } from "@/renderer/threads/members/use-thread-participants";
import { useInvitedCount } from "@/renderer/threads/use-invited-count";
import { ToolActivitySection } from "./activity/tool-activity-section";
import { deriveDetailsFacts } from "./details-facts";
import { DetailsSettingsRows } from "./details-settings-rows";
import { ThreadEndingRows } from "./ending/thread-ending-rows";
import { useThreadEnding } from "./ending/use-thread-ending";
import { FailureLine } from "./failure-line";
import { PeerIdentity } from "./identity/peer-identity";
import { ThreadIdentity } from "./identity/thread-identity";
import { useKnownMembers } from "./members/use-member-list";
import { ThreadSharedMedia } from "./shared-media/thread-shared-media";
import styles from "./thread-details.module.css";
import { TopicInfoEntry } from "./topic-info/topic-info-entry";
import { useCommitments } from "./use-commitments";
import { useThreadSettings } from "./use-thread-settings";
import { VisibilitySection } from "./visibility-section";

type Props = Readonly<{
  thread: Thread;
  /**
   * Used only through useThreadEnding, which gets it along with the chat's id.
   */
  onClose(): void;
  /** Leads to asking the assistant for a new picture. */
  onChangeOrb(): void;
}>;

/** All about one chat. A direct chat's are the other person's profile, with more in it. */
export function ThreadDetails({ thread, onClose, onChangeOrb }: Props) {
  const { session } = useRouteContext({ from: "/_account" });
  const viewerId = session.account.profileId;
  const { id, kind, workspaceId } = thread;
  // Members at hand win over a failed load: PeerIdentity is told "known" first, then "failed", and
  // "loading" only when neither holds.
  const { known, isPending: areMembersPending, hasFailed } = useKnownMembers(thread);
  const { settings, isPending: areSettingsPending, rename } = useThreadSettings(thread);
  const commitments = useCommitments(id);
  // The failure is taken out because it shows in a line of its own at the end of the column.
  // Everything else goes on to ThreadEndingRows as props.
  const { failed: hasEndingFailed, ...ending } = useThreadEnding(id, onClose);
  // Only a plain true counts, so a user without the field is no admin.
  const isAdmin = useStorePart(session.users, (user) => user.isAdmin === true);
  const { openNewGroup } = useInvitations();
  const track = useTrackAction();

  const invited = useInvitedCount(session.chat.threads, id, thread);
  const facts = deriveDetailsFacts(thread, known, invited, viewerId);
  const { others, peer, canLeave } = facts;
  // The chat names them before its members are known.
  const peerId = kind === "direct" ? others[0] : undefined;
  // A hook can't be skipped, so without a peerId the query is still set up, but disabled. The
  // fallback argument only fills the place and isn't fetched.
  const persona = useQuery({
    ...publicPersonaQuery(clientFor(session.api, createPublicPersonas), peerId ?? ""),
    enabled: peerId !== undefined,
  });
  // Whoever has blocked the other has one button less.
  const relationship = useQuery(relationshipQuery(session.api, peerId));
  // A disabled query without data stays pending for good, so the persona is asked only once there
  // is a peer. Before that the members decide, and if they load with no peer among them, the wait
  // is over. While this is true, the spinner stays away as well. The relationship counts below
  // through isLoading instead, which is false for a query that isn't running.
  const isPeerPending = kind === "direct" && (peer ? persona.isPending : areMembersPending);
  // Each of these brings lines that would push the rows below away from under the pointer.
  const isReady = useFirstAnswers(
    isPeerPending ||
      relationship.isLoading ||
      areMembersPending ||
      areSettingsPending ||
      commitments.isPending,
  );
  // The title from the settings goes first; until they have loaded, the thread's own stands in.
  // The result replaces the raw title when the display title is made.
  const ownTitle = titleAmongPeople(settings?.title ?? thread.title, thread);
  // An empty list stands in until the participants are known, so the title and ThreadIdentity can
  // do without a check.
  const participants = useParticipantsOf(session.chat.threads, thread) ?? [];
  const title = threadDisplayTitle({ ...thread, title: ownTitle }, participants, viewerId);
  // Who asks for a chat is told who changes what there, and isn't to learn of a look at their request.
  const isRequest = thread.isPending && kind === "direct";
  // For a request this is false, which React renders as nothing, so both layouts can place it
  // without asking again.
  const settingsRows = !isRequest && <DetailsSettingsRows {...{ thread, facts, settings, isAdmin }} />;
  // Made once for both layouts: at the end of the profile when there is a peer, otherwise in a
  // group of its own. Without a peer, a main_agent chat leaves it out.
  const endingRows = <ThreadEndingRows {...ending} {...{ thread, canLeave }} />;

  return (
    <ThreadSharedMedia thread={thread} headerGrows={!isReady}>
      <div className={styles.column}>
        {kind === "direct" ? (
          <PeerIdentity
            peer={peer}
            members={known ? "known" : hasFailed ? "failed" : "loading"}
            title={title}
          />
        ) : (
          <ThreadIdentity
            {...{ thread, viewerId, participants, settings, title, rename }}
            changeOrb={onChangeOrb}
          />
        )}
        {isReady
          ? rows()
          : !isPeerPending && (
              <Spinner className={styles.loading} label={rendererCopy["thread_settings.loading"]} />
            )}
        <FailureLine open={hasEndingFailed} gap={16} />
      </div>
    </ThreadSharedMedia>
  );

  // Called only when isReady is true. Activity counts as shared in a group even when nobody else
  // is in it. The visibility section needs a workspace and a private or group chat, and only the
  // owner can edit there; the owner is read from the thread, and from the members when the thread
  // names none. Topic info comes last, for admins.
  function rows() {
    return (
      <>
        <ToolActivitySection {...commitments} isShared={kind === "group" || others.length > 0} />
        {peer ? (
          <ProfileSafety
            person={peer}
            primary={
              <Button
                leading={<InviteIcon size={16} />}
                onClick={track("create_group", () => openNewGroup([peer], {}, thread))}
              >
                {rendererCopy["sharing.create_group"]}
              </Button>
            }
            endRows={endingRows}
          >
            {settingsRows}
          </ProfileSafety>
        ) : (
          <>
            {workspaceId && (kind === "private" || kind === "group") && (
              <VisibilitySection
                // A question about one workspace is none about another.
                key={workspaceId}
                thread={thread}
                workspaceId={workspaceId}
                canEdit={(thread.ownerId ?? known?.ownerId) === viewerId}
              />
            )}
            {settingsRows}
            {kind !== "main_agent" && <OptionGroup>{endingRows}</OptionGroup>}
          </>
        )}
        {isAdmin && <TopicInfoEntry thread={thread} />}
      </>
    );
  }
}
