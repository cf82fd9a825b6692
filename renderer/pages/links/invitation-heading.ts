import { firstNameOf } from "@/renderer/chat/model/person-names";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";

const MOST_NAMED = 3;

/** A group without a title is called by who is in it. */
export function invitationHeading(
  title: string,
  others: readonly Person[],
): Readonly<{ heading: string; detail?: string }> {
  const names = others.slice(0, MOST_NAMED).map(firstNameOf).join(", ");
  const heading = rendererCopy["invitation.title"]({ title: title || names });
  const count = others.length - MOST_NAMED;
  if (count > 0) return { heading, detail: rendererCopy["invitation.with_names_more"]({ names, count }) };
  if (title && names) return { heading, detail: rendererCopy["invitation.with_names"]({ names }) };
  return { heading };
}
