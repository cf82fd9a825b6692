import * as z from "zod/mini";
import { resolveAddress } from "@/renderer/platform/api/resolve-address";
import { optionalText } from "@/renderer/platform/api/wire-schemas";

export type Person = Readonly<{ id: string; username: string; displayName?: string; avatarUrl?: string }>;

export const personSchema = z.pipe(
  z.object({
    id: z.string().check(z.minLength(1)),
    username: z.string(),
    display_name: optionalText,
    avatar_url: optionalText,
  }),
  z.transform(
    (wire): Person => ({
      id: wire.id,
      username: wire.username,
      displayName: wire.display_name,
      avatarUrl: wire.avatar_url,
    }),
  ),
);

/** The service may write the picture's address relative to its own. */
export function withAbsolutePicture<Someone extends Person>(person: Someone, baseUrl: string): Someone {
  return person.avatarUrl ? { ...person, avatarUrl: resolveAddress(person.avatarUrl, baseUrl) } : person;
}
