import { fullNameOf } from "@/renderer/chat/model/person-names";
import { buildProfileLink } from "@/renderer/platform/account/own-links";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";

/** What a person sends to others so that they find their profile. */
export function profileShareText(person: Person): string {
  const [name, link] = [fullNameOf(person), buildProfileLink(person.username)];
  return stripBidiMarks(rendererCopy["profile_qr.share_text"]({ name, link }));
}
