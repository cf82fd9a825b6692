import * as z from "zod/mini";
import { lenientRecord, readableTexts, someText } from "@/renderer/platform/api/wire-schemas";
import { formatPhoneNumber } from "@/renderer/platform/people/phone-numbers";
import type { ConnectorProvider } from "./connector-providers";

/** An outside account that the person has connected. */
export type ConnectorAccount = Readonly<{
  /** Names it within its provider. */
  handle: string;
  /** Its name at the provider, which for some is a phone number. */
  label: string;
  /** Empty where the provider knows none. */
  email: string;
  permissions: readonly string[];
  status: "connected" | "reconnect-required" | "unknown";
  /** Of a mail account. */
  mailbox?: Mailbox;
  /** The address of a picture, with the picture in it. */
  logo?: string;
}>;

export type Mailbox = "icloud" | "outlook";

export type WireConnectorAccount = z.output<typeof wireAccountSchema>;

const wireAccountSchema = lenientRecord({
  handle: someText,
  label: z._default(z.string(), ""),
  email: z._default(z.string(), ""),
  permissions: z._default(readableTexts, []),
  status: z.optional(z.unknown()),
  provider: z.optional(z.string()),
  logo: z.optional(z.string()),
});

export function toConnectorAccount(wire: WireConnectorAccount): ConnectorAccount {
  const { handle, label, email, permissions, status, provider, logo } = wire;
  return {
    handle,
    label,
    email,
    permissions,
    status: readStatus(status),
    mailbox: provider === "icloud" || provider === "outlook" ? provider : undefined,
    logo: logo && BASE64.test(logo) ? `data:image/png;base64,${logo}` : undefined,
  };
}

const BASE64 = /^[A-Za-z\d+/]+={0,2}$/;

function readStatus(status: unknown): ConnectorAccount["status"] {
  if (status === undefined || status === "connected") return "connected";
  return status === "reconnect_required" ? "reconnect-required" : "unknown";
}

export const connectorAccountSchema = z.pipe(wireAccountSchema, z.transform(toConnectorAccount));

export function needsReconnect({ status }: ConnectorAccount): boolean {
  return status !== "connected";
}

export function accountDisplayName({ email, label }: ConnectorAccount): string {
  return email || formatPhoneNumber(label);
}

export function canSearchGmail({ status, permissions }: ConnectorAccount): boolean {
  return status === "connected" && permissions.includes("gmail.search_read");
}

export type ConnectorBrand = Exclude<ConnectorProvider, "finance"> | "icloud-mail" | "outlook" | "plaid";

/** Whose logo stands for a provider, given the accounts that it is drawn for. */
export function connectorBrandKey(
  provider: ConnectorProvider,
  accounts: readonly ConnectorAccount[] = [],
): ConnectorBrand {
  if (provider === "finance") return "plaid";
  if (provider !== "mail" || accounts.length === 0) return provider;
  if (accounts.every(({ mailbox }) => mailbox === "icloud")) return "icloud-mail";
  return accounts.every(({ mailbox }) => mailbox === "outlook") ? "outlook" : "mail";
}
