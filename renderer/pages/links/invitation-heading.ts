/*
 * Words the heading of a group's invitation and, where it adds something, a detail that names the
 * others.
 */
import { NAMES_IN_TITLE, titleOfNames } from "@/renderer/chat/model/thread-names";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";

/** A group without a title is called by who is in it. */
export function invitationHeading(
  title: string,
  others: readonly Person[],
): Readonly<{ heading: string; detail?: string }> {
  const names = titleOfNames(others);
  const heading = rendererCopy["invitation.title"]({ title: title || names });
  // Five others with three of them named give 2; zero or less means that nobody is left out.
  const count = others.length - NAMES_IN_TITLE;
  if (count > 0) return { heading, detail: rendererCopy["invitation.with_names_more"]({ names, count }) };
  // Without a title the names are in the heading already.
  if (title && names) return { heading, detail: rendererCopy["invitation.with_names"]({ names }) };
  return { heading };
}
