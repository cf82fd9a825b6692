import { fullNameOf } from "@/renderer/chat/model/person-names";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import type { Person } from "@/renderer/platform/people/person";

/** Decorative: the caller names the person. */
export function WorkspaceMemberAvatar({ member }: Readonly<{ member: Person }>) {
  return (
    <Avatar
      src={member.avatarUrl}
      name={fullNameOf(member)}
      seed={member.id}
      size={SIZES.menu}
      edge="subtle"
      hasShadow={false}
    />
  );
}
