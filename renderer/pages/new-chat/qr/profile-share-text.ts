import { buildProfileLink } from "@/renderer/platform/account/own-links";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";

/** What a person sends to others so that they find their profile. */
export function profileShareText({ displayName, username }: Person): string {
  const name = displayName?.trim() || username;
  return stripBidiMarks(rendererCopy["profile_qr.share_text"]({ name, link: buildProfileLink(username) }));
}
