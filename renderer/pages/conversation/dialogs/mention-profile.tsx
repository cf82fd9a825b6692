import type { Mention } from "@/renderer/chat/model/message";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { onDemand } from "@/renderer/platform/on-demand";
import type { MemberDirectory } from "@/renderer/transcript/senders/thread-people";

const memberProfile = onDemand(() => import("@/renderer/pages/people/profile/member-profile"));

type Props = Readonly<{
  /** Open while there is one. */
  mention: Mention | undefined;
  members: MemberDirectory;
  onClose(): void;
}>;

/** The profile of somebody who is named in the chat. They need not be in it. */
export function MentionProfile({ mention, members, onClose }: Props) {
  const isOpen = mention !== undefined;
  const loaded = useOpenedOnDemand(memberProfile, isOpen, onClose);
  const shown = useLastDefined(mention);
  if (!(loaded && shown)) return null;
  const member = members.get(shown.userId) ?? { id: shown.userId, username: shown.username };
  return <loaded.MemberProfile panel member={member} open={isOpen} onOpenChange={onClose} />;
}
