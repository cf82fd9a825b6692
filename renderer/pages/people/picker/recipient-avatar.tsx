import { fullNameOf } from "@/renderer/chat/model/person-names";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import type { Recipient } from "@/renderer/pages/people/directory/recipient";

type Props = Readonly<{ recipient: Recipient; size?: number }>;

export function RecipientAvatar({ recipient, size = 28 }: Props) {
  const picture =
    recipient.kind === "person"
      ? {
          src: recipient.person.avatarUrl,
          name: fullNameOf(recipient.person),
          seed: recipient.person.id,
        }
      : { name: recipient.contact.displayName, seed: recipient.contact.phoneNumber };
  return <Avatar {...picture} size={size} hasShadow={false} />;
}
