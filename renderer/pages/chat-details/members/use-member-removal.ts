import { useMutation } from "@tanstack/react-query";
import { useState } from "react";
import type { PendingInvitation, ThreadMember } from "@/renderer/chat/model/members";
import type { MemberChanges } from "./use-member-list";

export type MemberRemoval = Readonly<
  { member: ThreadMember; invitation?: undefined } | { invitation: PendingInvitation; member?: undefined }
>;

type Needs = Pick<MemberChanges, "removeMember" | "revokeInvitation">;

/** Asks before somebody is removed, or their invitation is taken back. */
export function useMemberRemoval({ removeMember, revokeInvitation }: Needs) {
  const [subject, setSubject] = useState<MemberRemoval>();
  const [confirming, setConfirming] = useState(false);
  const { mutate, isPending, isError } = useMutation({
    mutationFn: ({ member, invitation }: MemberRemoval) =>
      member ? removeMember(member.id) : revokeInvitation(invitation.id),
  });
  return {
    subject,
    confirming,
    setConfirming,
    ask(removal: MemberRemoval) {
      setSubject(removal);
      setConfirming(true);
    },
    remove: mutate,
    isRemoving: isPending,
    failed: isError,
  };
}
