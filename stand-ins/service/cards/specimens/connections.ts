/*
 * Shows the cards that offer to connect an account, and those that ask to share one. `offer` makes
 * the plain card, `registered` adds a registration and an approval to it, and `share` hands the
 * whole scene to `accessRequest` instead. Most entries hold one specimen, while `others` holds a
 * list with an offer for each remaining provider.
 */
import { accessRequest } from "./access";
import type { SpecimenFamily, ToolSpecimen } from "./specimen";

/** Those of which no other specimen shows an offer. */
const OTHER_PROVIDERS = [
  "mail",
  "calendar",
  "drive",
  "google_contacts",
  "tasks",
  "sheets",
  "docs",
  "slack",
  "notion",
  "granola",
  "github",
  "telegram",
  "whatsapp",
];

export const connections: SpecimenFamily = (scene) => {
  const { viewer, other, threadId, now } = scene;
  // `fields` comes last, so it can replace a default as well as add to it: `{ owner_id: other.id
  // }` turns the viewer's offer into somebody else's.
  const offer = (provider: string, fields: object = {}): ToolSpecimen => ({
    tool: `connect_${provider}`,
    content: { kind: "connection_offer", thread_id: threadId, owner_id: viewer.id, ...fields },
  });
  // The approval stays the same in the three cases; what tells them apart is
  // `registration.status`, which is `working`, `connected` or `failed`.
  const registered = (status: string): ToolSpecimen => ({
    ...offer("postedly", { registration_available: true, registration: { status } }),
    decision: { outcome: "approved", user_id: viewer.id, at: new Date(now).toISOString() },
  });
  // The recipients are the ids of those who are asked, which is the viewer unless a list is given.
  const share = (provider: string, recipients = [viewer.id]) =>
    accessRequest(scene, { tool: `connect_${provider}`, source: provider, recipients });
  return {
    missing: offer("spotify"),
    "missing or created": offer("postedly", { registration_available: true }),
    "being created": registered("working"),
    created: registered("connected"),
    "not created": registered("failed"),
    connected: offer("gmail", { email: "Robin@example.com" }),
    "more access": offer("gmail", {
      email: "robin@example.com",
      missing_permissions: ["gmail.settings"],
    }),
    disconnected: offer("gmail", { email: "studio@example.com" }),
    "of another": offer("spotify", { owner_id: other.id }),
    share: share("gmail"),
    "share without accounts": share("calendar"),
    "share a bank": share("finance"),
    "share of another": share("gmail", [other.id]),
    others: OTHER_PROVIDERS.map((provider) => offer(provider)),
  };
};
