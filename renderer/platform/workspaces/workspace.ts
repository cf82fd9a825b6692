import * as z from "zod/mini";
import {
  enumWithFallback,
  optionalText,
  orAbsent,
  readableTexts,
  skipUnreadableEntries,
  someText,
  wireRecord,
} from "@/renderer/platform/api/wire-schemas";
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
    /** Shares that this build can't read, kept so that changing the others doesn't end them. */
    unreadConnectors?: readonly unknown[];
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

const ROLES = ["owner", "admin", "member"] as const;

const membershipSchema = z.object({ role: z.enum(ROLES), status: z.enum(["invited", "active"]) });

const memberSchema = z.pipe(
  z.object({
    ...membershipSchema.shape,
    role: enumWithFallback("workspace.members.role", ROLES, "member"),
    user: personSchema,
  }),
  z.transform(({ user, role, status }): WorkspaceMember => ({ ...user, role, status })),
);

const joinRequestSchema = z.intersection(personSchema, wireRecord({ requestId: optionalText }));

const connectorShareSchema = wireRecord({ ownerId: z.string(), source: z.string(), handle: z.string() });

const unreadConnectorsSchema = z.pipe(
  z.array(z.unknown()),
  z.transform((entries) =>
    entries.filter((entry) => entry !== null && !z.safeParse(connectorShareSchema, entry).success),
  ),
);

export const baseDefaultsSchema = z.pipe(
  z.object({ mode: z.catch(z.enum(ACCESS_PRESETS), "minimal"), permissions: accessPermissionsSchema }),
  z.transform(({ mode, permissions }): WorkspaceBaseDefaults => ({ preset: mode, permissions })),
);

/** What somebody called it. */
const lineSchema = z.pipe(z.string(), z.transform(readableLine));

export const workspaceSchema = z.pipe(
  z.intersection(
    wireRecord(
      {
        ...membershipSchema.shape,
        id: someText,
        name: lineSchema,
        invitationId: optionalText,
        invitationCards: z.optional(z.boolean()),
        primaryEmail: optionalText,
        emailOnboarding: z._default(z.boolean(), false),
        permissionsVersion: optionalText,
        members: skipUnreadableEntries("workspace.members", memberSchema),
        baseDefaults: baseDefaultsSchema,
        imageUrl: optionalText,
        connectors: z._default(skipUnreadableEntries("workspace.connectors", connectorShareSchema), []),
        unreadConnectors: z.optional(unreadConnectorsSchema),
        connectorsVersion: optionalText,
        chatHue: z.catch(z.enum(THEME_HUES), "original"),
        joinRequests: z._default(skipUnreadableEntries("workspace.join_requests", joinRequestSchema), []),
      },
      { unreadConnectors: ["connectors"] },
    ),
    // A record would read null as absent.
    z.object({ default_sender_email: z.nullish(z.string()) }),
  ),
  z.transform(
    ({ default_sender_email, ...read }): Workspace => ({
      ...read,
      isAdmin: read.status === "active" && read.role !== "member",
      defaultSenderEmail: default_sender_email,
    }),
  ),
);

export const workspaceChatSchema = wireRecord({
  id: someText,
  title: lineSchema,
  participantIds: readableTexts,
  mainColor: z.pipe(
    optionalText,
    z.transform((color) => readMainColor(color)),
  ),
  coverStatus: orAbsent(z.enum(COVER_STATUSES)),
  coverImageUrl: optionalText,
});
