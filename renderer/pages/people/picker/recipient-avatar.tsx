/*
 * Gives either kind of recipient a picture, a name and a seed for the avatar.
 */
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import type { Recipient } from "@/renderer/pages/people/directory/recipient";

type Props = Readonly<{
  recipient: Recipient;
  /** From this computer's address book. */
  photo?: string;
  size?: number;
}>;

export function RecipientAvatar({ recipient, photo, size = 28 }: Props) {
  // A person's own avatar goes before the address book's photo. The seed is the id or the number,
  // so a new name doesn't change it.
  const picture =
    recipient.kind === "person"
      ? {
          src: recipient.person.avatarUrl ?? photo,
          name: fullNameOf(recipient.person),
          seed: recipient.person.id,
        }
      : { src: photo, name: recipient.contact.displayName, seed: recipient.contact.phoneNumber };
  return <Avatar {...picture} size={size} hasShadow={false} />;
}
