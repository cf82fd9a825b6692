import { fullNameOf } from "@/renderer/chat/model/person-names";
import type { Thread } from "@/renderer/chat/model/thread";
import { listFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { KnownMembers } from "./members/use-member-list";

export type DetailsFacts = Readonly<ReturnType<typeof deriveDetailsFacts>>;

/**
 * What a chat's details show follows from who is in it, and how many more are invited. Until the members are known, only
 * how many there are is.
 */
export function deriveDetailsFacts(
  thread: Thread,
  known: KnownMembers | undefined,
  invited: number,
  viewerId: string,
) {
  const { kind, participantIds } = thread;
  const joined = known?.members ?? [];
  const ids = known ? joined.map(({ id }) => id) : participantIds;
  const others = ids.filter((id) => id !== viewerId);
  return {
    joined,
    others,
    peer: kind === "direct" ? joined.find(({ id }) => id !== viewerId) : undefined,
    membersSummary: [
      summaryOf(joined, others, ids.length),
      invited > 0 && rendererCopy["members.invited"]({ count: invited }),
    ]
      .filter(Boolean)
      .join(" · "),
    // Whoever is invited reads along already, and can only be kept out there.
    hasMembersRow: kind === "group" || (kind === "private" && others.length + invited > 0),
    canLeave: kind === "group" && known?.isCurrent === true && known.ownerId !== viewerId,
  };
}

/** Of more than that, nobody reads a list. */
const MOST_NAMED = 10;

function summaryOf(joined: KnownMembers["members"], others: readonly string[], count: number): string {
  const [otherId, ...more] = others;
  const other = more.length === 0 ? joined.find(({ id }) => id === otherId) : undefined;
  if (other) return rendererCopy["thread_settings.members.you_and"]({ name: fullNameOf(other, joined) });
  const names = joined.slice(0, MOST_NAMED).map((member) => fullNameOf(member, joined));
  const unnamed = joined.length - names.length;
  if (unnamed > 0) names.push(rendererCopy["chat_access.others"]({ count: unnamed }));
  return [listFormat().format(names), rendererCopy["thread_settings.joined_count"]({ count })]
    .filter(Boolean)
    .join(" · ");
}
