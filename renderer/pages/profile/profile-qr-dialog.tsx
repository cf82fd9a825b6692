import type { AccountSession } from "@/renderer/account/account-session";
import { ProfileQrSheet } from "@/renderer/pages/new-chat/qr/profile-qr-sheet";
import type { HostSharing } from "@/renderer/platform/host/host";
import { useStore } from "@/renderer/platform/state/use-store";

type Props = Readonly<{
  session: Pick<AccountSession, "users">;
  open: boolean;
  onOpenChange(open: boolean): void;
  share: HostSharing["shareText"];
}>;

/** The code of the signed-in person. Without a username there is nothing to scan. */
export function ProfileQrDialog({ session, ...sheet }: Props) {
  const person = useStore(session.users);
  return person.username !== "" && <ProfileQrSheet {...sheet} person={person} />;
}
