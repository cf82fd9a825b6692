import * as z from "zod/mini";
import { optionalText, orAbsent } from "@/renderer/platform/api/wire-schemas";
import { readMainColor, THEME_HUES, type ThemeHue } from "@/renderer/platform/chat-colors";
import {
  ACCESS_PRESETS,
  type AccessPermissions,
  type AccessPreset,
  accessPermissionsSchema,
} from "@/renderer/platform/people/access-permissions";
import { type Person, personSchema, readableLine } from "@/renderer/platform/people/person";

/** A workspace as the viewer has it: role, status, invitation and addresses are the viewer's own. */
export type Workspace = Membership &
  Readonly<{
    id: string;
    name: string;
    imageUrl?: string;
    isAdmin: boolean;
    invitationId?: string;
    /** The invitation is answered on a card in a chat. */
    invitationCards?: boolean;
    primaryEmail?: string;
    /** Null while none is chosen; absent when the service doesn't offer the choice. */
    defaultSenderEmail?: string | null;
    emailOnboarding: boolean;
    permissionsVersion?: string;
    members: readonly WorkspaceMember[];
    baseDefaults: WorkspaceBaseDefaults;
    connectors: readonly WorkspaceConnectorShare[];
    connectorsVersion?: string;
    chatHue: ThemeHue;
    joinRequests: readonly WorkspaceJoinRequest[];
  }>;

type Membership = Readonly<z.output<typeof membershipSchema>>;
export type WorkspaceRole = Membership["role"];
export type WorkspaceMember = Person & Membership;
export type WorkspaceJoinRequest = Person & Readonly<{ requestId?: string }>;

/** A member's connector account that the whole workspace may use. */
export type WorkspaceConnectorShare = Readonly<{ ownerId: string; source: string; handle: string }>;

/** What the assistant may use of a member's own data until the member chooses otherwise. */
export type WorkspaceBaseDefaults = Readonly<{
  preset: AccessPreset;
  permissions: AccessPermissions;
}>;

/** A chat that every member of its workspace may see and join. */
export type WorkspaceChatSummary = Readonly<{
  id: string;
  title: string;
  participantIds: readonly string[];
  mainColor?: string;
  coverStatus?: (typeof COVER_STATUSES)[number];
  coverImageUrl?: string;
}>;

const COVER_STATUSES = ["generating", "ready", "failed"] as const;

export const idSchema = z.string().check(z.minLength(1));

const membershipSchema = z.object({
  role: z.enum(["owner", "admin", "member"]),
  status: z.enum(["invited", "active"]),
});

const memberSchema = z.pipe(
  z.extend(membershipSchema, { user: personSchema }),
  z.transform(({ user, role, status }): WorkspaceMember => ({ ...user, role, status })),
);

const joinRequestSchema = z.pipe(
  z.intersection(personSchema, z.object({ request_id: optionalText })),
  z.transform(({ request_id, ...person }): WorkspaceJoinRequest => ({ ...person, requestId: request_id })),
);

const connectorShareSchema = z.pipe(
  z.object({ owner_id: z.string(), source: z.string(), handle: z.string() }),
  z.transform(({ owner_id, ...account }): WorkspaceConnectorShare => ({ ownerId: owner_id, ...account })),
);

export const baseDefaultsSchema = z.pipe(
  z.object({ mode: z.catch(z.enum(ACCESS_PRESETS), "minimal"), permissions: accessPermissionsSchema }),
  z.transform(({ mode, permissions }): WorkspaceBaseDefaults => ({ preset: mode, permissions })),
);

/** What somebody called it. */
const lineSchema = z.pipe(z.string(), z.transform(readableLine));

export const workspaceSchema = z.pipe(
  z.extend(membershipSchema, {
    id: idSchema,
    name: lineSchema,
    invitation_id: optionalText,
    invitation_cards: z.optional(z.boolean()),
    primary_email: optionalText,
    default_sender_email: z.nullish(z.string()),
    email_onboarding: z._default(z.boolean(), false),
    permissions_version: optionalText,
    members: z.array(memberSchema),
    base_defaults: baseDefaultsSchema,
    image_url: optionalText,
    connectors: z._default(z.array(connectorShareSchema), []),
    connectors_version: optionalText,
    chat_hue: z.catch(z.enum(THEME_HUES), "original"),
    join_requests: z._default(z.array(joinRequestSchema), []),
  }),
  z.transform(
    (wire): Workspace => ({
      id: wire.id,
      name: wire.name,
      imageUrl: wire.image_url,
      role: wire.role,
      status: wire.status,
      isAdmin: wire.status === "active" && wire.role !== "member",
      invitationId: wire.invitation_id,
      invitationCards: wire.invitation_cards,
      primaryEmail: wire.primary_email,
      defaultSenderEmail: wire.default_sender_email,
      emailOnboarding: wire.email_onboarding,
      permissionsVersion: wire.permissions_version,
      members: wire.members,
      baseDefaults: wire.base_defaults,
      connectors: wire.connectors,
      connectorsVersion: wire.connectors_version,
      chatHue: wire.chat_hue,
      joinRequests: wire.join_requests,
    }),
  ),
);

export const workspaceChatSchema = z.pipe(
  z.object({
    id: idSchema,
    title: lineSchema,
    participant_ids: z.array(z.string()),
    main_color: optionalText,
    cover_status: orAbsent(z.enum(COVER_STATUSES)),
    cover_image_url: optionalText,
  }),
  z.transform(
    (wire): WorkspaceChatSummary => ({
      id: wire.id,
      title: wire.title,
      participantIds: wire.participant_ids,
      mainColor: readMainColor(wire.main_color),
      coverStatus: wire.cover_status,
      coverImageUrl: wire.cover_image_url,
    }),
  ),
);
