/*
 * Gathers what the transcript has to know about a chat's people into one memoized object, and
 * holds whose profile is open. A reader of that object opens a profile by passing a mention, which
 * goes into state; the returned element shows a panel for it, and closing the panel clears the
 * state. The command for inviting people runs the same function that is returned as `invite`.
 */
import { useMemo, useState } from "react";
import type { Mention } from "@/renderer/chat/model/message";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { markPaletteForThread } from "@/renderer/mark/mark-palette";
import { commandEntry, useCommandChords } from "@/renderer/pages/window-context/commands/keymap";
import { useInvitePeople } from "@/renderer/pages/window-context/use-invite-people";
import { onDemand } from "@/renderer/platform/on-demand";
import { useInvitedCount } from "@/renderer/threads/use-invited-count";
import type { MemberDirectory, ThreadPeople } from "@/renderer/transcript/senders/thread-people";
import type { ConversationParts } from "./conversation-parts";
import type { ConversationAccess } from "./membership/conversation-access";

const memberProfile = onDemand(() => import("@/renderer/pages/people/profile/member-profile"));

/** Who is in the chat and how many more are invited, with the ways to their profiles and to inviting more. */
export function useThreadPeople(
  { session, conversation, thread, members }: ConversationParts,
  { isGroup, takesMentions, opensDetails }: ConversationAccess,
) {
  const viewerId = session.account.profileId;
  const [opened, openProfile] = useState<Mention>();
  const participantIds = thread?.participantIds;
  const invited = useInvitedCount(session.chat.threads, conversation.threadId, thread);
  // One pending invitation is enough, even if the thread isn't visible to the workspace. Comparing
  // with true makes a missing thread count as false and not as undefined.
  const isOpen = thread?.isWorkspaceVisible === true || invited > 0;
  const agentPalette = thread && markPaletteForThread(thread);
  // Stays the same object while its parts do, so that readers who compare by identity don't see a
  // change on every render. openProfile is missing from the dependencies because React keeps a
  // state setter stable.
  const people = useMemo(
    (): ThreadPeople => ({
      viewerId,
      members,
      participantIds,
      isGroup,
      isOpen,
      resolvesMentions: takesMentions,
      agentPalette,
      onOpenProfile: openProfile,
    }),
    [viewerId, members, participantIds, isGroup, isOpen, takesMentions, agentPalette],
  );

  const invite = useInvitePeople(thread);
  // The command stays registered when this is false, but disabled.
  const enabled = opensDetails && invite !== undefined;
  useCommandShortcuts([commandEntry(useCommandChords(), "invite-people", () => invite?.(), { enabled })]);
  const profile = (
    <MentionProfile mention={opened} members={members} onClose={() => openProfile(undefined)} />
  );
  return { people, invited, invite, profile };
}

type Props = Readonly<{
  /** Open while there is one. */
  mention: Mention | undefined;
  members: MemberDirectory;
  onClose(): void;
}>;

/** The profile of somebody who is named in the chat. They need not be in it. */
function MentionProfile({ mention, members, onClose }: Props) {
  const isOpen = mention !== undefined;
  const loaded = useOpenedOnDemand(memberProfile, isOpen, onClose);
  // While the panel closes, the mention is already undefined. The last one is kept so that there
  // is still somebody to show with `open` set to false.
  const shown = useLastDefined(mention);
  if (!(loaded && shown)) return null;
  // Somebody who is named without being a member has no entry in the map, so the id and username
  // that the mention itself carries are used.
  const member = members.get(shown.userId) ?? { id: shown.userId, username: shown.username };
  return <loaded.MemberProfile panel member={member} open={isOpen} onOpenChange={onClose} />;
}
