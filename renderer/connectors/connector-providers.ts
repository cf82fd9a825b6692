import { errorCodeOf, hasStatus } from "@/renderer/platform/api/api-errors";
import type { CallbackTarget } from "@/renderer/platform/sign-in/connect-callback";

/** The families of outside accounts that a person connects, in the order in which every list has them. */
export const CONNECTOR_PROVIDERS = [
  "gmail",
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
  "postedly",
  "finance",
  "spotify",
  "github",
  "telegram",
  "whatsapp",
] as const;

export type ConnectorProvider = (typeof CONNECTOR_PROVIDERS)[number];

/** Those whose answer this client can hear. */
export function connectableProviders(callbackTargets: readonly CallbackTarget[]): ConnectorProvider[] {
  return CONNECTOR_PROVIDERS.filter((provider) =>
    callbackTargets.some((target) => target.provider === provider),
  );
}

/** Those that a person signs in to with a Google account. */
export const GOOGLE_PROVIDERS: readonly ConnectorProvider[] = [
  "gmail",
  "calendar",
  "drive",
  "google_contacts",
  "tasks",
  "sheets",
  "docs",
];

/** Those that bring a mailbox. */
export const MAIL_PROVIDERS: readonly ConnectorProvider[] = ["gmail", "mail"];

/** Services without them answer as for any unknown address. */
const ABSENT_AS_UNKNOWN: readonly ConnectorProvider[] = [
  "mail",
  "google_contacts",
  "tasks",
  "sheets",
  "docs",
];

/** Whether this service has no such provider at all. Lists leave it out then, without a word. */
export function isProviderNotConfigured(error: unknown, provider: ConnectorProvider): boolean {
  if (!hasStatus(error, 404, 503)) return false;
  if (errorCodeOf(error) === `${provider}_not_configured`) return true;
  return error.status === 404 && ABSENT_AS_UNKNOWN.includes(provider);
}
