import * as z from "zod/mini";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { optionalText } from "@/renderer/platform/api/wire-schemas";

/** The signed-in person, as only they see themselves. */
export type UserProfile = Readonly<z.output<typeof profileSchema>>;

export type StoredProfile = Readonly<{ version: 1; profile: UserProfile }>;

export function loadProfile(api: ApiClient, signal: AbortSignal): Promise<UserProfile> {
  return api.send({ method: "GET", path: "api/v1/me", response: wireProfileSchema, signal });
}

export function readStoredProfile(value: unknown): UserProfile | undefined {
  return storedProfileSchema.safeParse(value).data?.profile;
}

export function toStoredProfileRecord(profile: UserProfile): StoredProfile {
  return { version: 1, profile };
}

export const wireProfileSchema = z.pipe(
  z.object({
    id: z.string().check(z.minLength(1)),
    username: z.string(),
    display_name: optionalText,
    avatar_url: optionalText,
    description: optionalText,
    phone_number: optionalText,
    email: optionalText,
    is_admin: z.nullish(z.boolean()),
  }),
  z.transform(
    (wire): UserProfile => ({
      id: wire.id,
      username: wire.username,
      displayName: wire.display_name,
      avatarUrl: wire.avatar_url,
      bio: wire.description,
      phoneNumber: wire.phone_number,
      email: wire.email,
      isAdmin: wire.is_admin || undefined,
    }),
  ),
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
