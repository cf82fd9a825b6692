/*
 * Loads the signed-in person's profile from the service and converts it to and from a versioned
 * record for storage. An answer passes through a lenient schema, then has its picture address
 * completed from the client's base URL. A stored value must pass a second, stricter schema, from
 * which the profile type is derived, so whatever the first schema yields has to fit the second.
 */
import * as z from "zod/mini";
import type { ApiClient, ApiRequest } from "@/renderer/platform/api/api-client";
import { lenientRecord, optionalText, someText } from "@/renderer/platform/api/wire-schemas";
import { withAbsolutePicture } from "@/renderer/platform/people/person";

/** The signed-in person, as only they see themselves. */
export type UserProfile = Readonly<z.output<typeof profileSchema>>;

export type StoredProfile = Readonly<{ version: 1; profile: UserProfile }>;

export function loadProfile(api: ApiClient, signal: AbortSignal): Promise<UserProfile> {
  return sendForProfile(api, { method: "GET", path: "api/v1/me", signal });
}

/** For what the service answers with the profile as it is then. */
export async function sendForProfile(
  api: ApiClient,
  request: Omit<ApiRequest<unknown>, "response">,
): Promise<UserProfile> {
  // The schema comes after the spread, so it wins over any `response` that the request carries at
  // run time.
  return withAbsolutePicture(await api.send({ ...request, response: wireProfileSchema }), api.baseUrl);
}

export function readStoredProfile(value: unknown): UserProfile | undefined {
  // A failed parse leaves `data` undefined, so another version or an empty id reads as no profile
  // instead of throwing.
  return storedProfileSchema.safeParse(value).data?.profile;
}

export function toStoredProfileRecord(profile: UserProfile): StoredProfile {
  return { version: 1, profile };
}

/**
 * `isAdmin` comes out as true or undefined: a false on the wire becomes `false || undefined`. The
 * stored schema accepts no false, so without this step such a profile could be written but not
 * read back.
 */
const wireProfileSchema = lenientRecord(
  {
    id: someText,
    username: z.string(),
    displayName: optionalText,
    avatarUrl: optionalText,
    bio: optionalText,
    phoneNumber: optionalText,
    email: optionalText,
    isAdmin: z.pipe(
      z.optional(z.boolean()),
      z.transform((is) => is || undefined),
    ),
  },
  { bio: ["description"] },
);

const profileSchema = z.object({
  id: z.string().check(z.minLength(1)),
  username: z.string(),
  displayName: z.optional(z.string()),
  avatarUrl: z.optional(z.string()),
  bio: z.optional(z.string()),
  phoneNumber: z.optional(z.string()),
  email: z.optional(z.string()),
  isAdmin: z.optional(z.literal(true)),
});

const storedProfileSchema = z.object({ version: z.literal(1), profile: profileSchema });
