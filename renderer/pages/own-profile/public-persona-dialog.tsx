import type { AccountSession } from "@/renderer/account/account-session";
import { MemberProfile } from "@/renderer/pages/people/profile/member-profile";
import { useStore } from "@/renderer/platform/state/use-store";

type Props = Readonly<{
  session: Pick<AccountSession, "users">;
  open: boolean;
  onOpenChange(open: boolean): void;
  onEdit(): void;
}>;

/** The signed-in person as others see them, with what the assistant tells of them. */
export function PublicPersonaDialog({ session, ...dialog }: Props) {
  return <MemberProfile {...dialog} member={useStore(session.users)} />;
}
