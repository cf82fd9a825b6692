/*
 * Holds the fixed facts that the settings show for each provider, and turns their provider keys
 * into names, brands and the service's own keys. iCloud and Outlook have rows of their own here,
 * but `providerFamily` folds both into "mail" for the service. The tables read their copy once, as
 * the module loads, while `providerName` reads it on each call.
 */
import {
  type ConnectorAccount,
  type ConnectorBrand,
  connectorBrandKey,
  type Mailbox,
} from "@/renderer/connectors/connector-account";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import { providerTitle } from "@/renderer/connectors/provider-title";
import type { SourceName } from "@/renderer/device/device-sources";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** What the settings show as one provider: the mail family has a row for each kind of mailbox. */
export type ProviderKey = ConnectorProvider | Mailbox;

type ConnectorCategory = "email" | "calendar" | "files" | "messaging" | "banking" | "music" | "other";

/**
 * Wider than a category: "all" and "devices" can be chosen in the filter, but the type keeps a
 * catalogue entry from having either.
 */
export type ConnectorFilterValue = ConnectorCategory | "all" | "devices";

type CatalogueEntry = Readonly<{
  category: ConnectorCategory;
  description: string;
  /** In place of a status while there is no account. */
  tagline?: string;
}>;

/**
 * The `Record` type asks for an entry per key, so a provider added to `ProviderKey` fails the type
 * check until it has a row here. The three kinds of mailbox share one description, and just "mail"
 * and "finance" bring a tagline.
 */
export const CONNECTOR_CATALOGUE: Readonly<Record<ProviderKey, CatalogueEntry>> = {
  gmail: {
    category: "email",
    description: rendererCopy["gmail.accounts.description.empty"],
  },
  mail: {
    category: "email",
    description: rendererCopy["mail.accounts.description.empty"],
    tagline: rendererCopy["connectors.provider.mail_subtitle"],
  },
  icloud: {
    category: "email",
    description: rendererCopy["mail.accounts.description.empty"],
  },
  outlook: {
    category: "email",
    description: rendererCopy["mail.accounts.description.empty"],
  },
  calendar: {
    category: "calendar",
    description: rendererCopy["calendar.accounts.description.empty"],
  },
  drive: {
    category: "files",
    description: rendererCopy["drive.accounts.description.empty"],
  },
  google_contacts: {
    category: "messaging",
    description: rendererCopy["google_contacts.accounts.description.empty"],
  },
  tasks: {
    category: "calendar",
    description: rendererCopy["tasks.accounts.description.empty"],
  },
  sheets: {
    category: "files",
    description: rendererCopy["sheets.accounts.description.empty"],
  },
  docs: {
    category: "files",
    description: rendererCopy["docs.accounts.description.empty"],
  },
  slack: {
    category: "messaging",
    description: rendererCopy["slack.accounts.description.empty"],
  },
  notion: {
    category: "files",
    description: rendererCopy["notion.accounts.description.empty"],
  },
  granola: {
    category: "files",
    description: rendererCopy["granola.accounts.description.empty"],
  },
  postedly: {
    category: "other",
    description: rendererCopy["postedly.accounts.description.empty"],
  },
  finance: {
    category: "banking",
    description: rendererCopy["finance.accounts.description.empty"],
    tagline: rendererCopy["connectors.provider.finance"],
  },
  spotify: {
    category: "music",
    description: rendererCopy["spotify.accounts.description.empty"],
  },
  github: {
    category: "other",
    description: rendererCopy["github.accounts.description.empty"],
  },
  telegram: {
    category: "messaging",
    description: rendererCopy["telegram.accounts.description.empty"],
  },
  whatsapp: {
    category: "messaging",
    description: rendererCopy["whatsapp.accounts.description.empty"],
  },
};

/**
 * `ConnectorFilter` draws its buttons in this order. Unlike the records, an array isn't checked
 * for completeness: a new category compiles without an entry here and then simply has no button.
 * Values must stay distinct, as they serve as React keys and end the names of the tracked actions.
 */
export const CONNECTOR_FILTERS: readonly Readonly<{ value: ConnectorFilterValue; label: string }>[] = [
  { value: "all", label: rendererCopy["connectors.filter.all"] },
  { value: "email", label: rendererCopy["connectors.filter.email"] },
  { value: "messaging", label: rendererCopy["connectors.filter.messaging"] },
  { value: "files", label: rendererCopy["connectors.filter.files"] },
  { value: "calendar", label: rendererCopy["connectors.filter.calendar"] },
  { value: "banking", label: rendererCopy["connectors.filter.banking"] },
  { value: "music", label: rendererCopy["connectors.filter.music"] },
  { value: "other", label: rendererCopy["connectors.filter.other"] },
  { value: "devices", label: rendererCopy["connectors.filter.devices"] },
];

/** Of this computer's own sources. */
export const MAC_SOURCE_CATEGORIES: Readonly<Record<SourceName, ConnectorFilterValue>> = {
  screen: "devices",
  files: "files",
  reminders: "calendar",
  notes: "files",
  messages: "messaging",
  contacts: "messaging",
};

/** Under which analytics knows the page of a provider. */
export const CONNECTOR_SCREEN_NAMES: Readonly<Record<ProviderKey, string>> = {
  gmail: "GmailAccounts",
  mail: "MailAccounts",
  icloud: "MailAccounts",
  outlook: "MailAccounts",
  calendar: "CalendarAccounts",
  drive: "DriveAccounts",
  google_contacts: "GoogleContactsAccounts",
  tasks: "TasksAccounts",
  sheets: "SheetsAccounts",
  docs: "DocsAccounts",
  slack: "SlackAccounts",
  notion: "NotionAccounts",
  granola: "GranolaAccounts",
  postedly: "PostedlyAccounts",
  finance: "FinanceAccounts",
  spotify: "SpotifyAccounts",
  github: "GitHubAccounts",
  telegram: "TelegramAccounts",
  whatsapp: "WhatsAppAccounts",
};

/** The settings tell the mailboxes apart, and name the service behind the bank accounts. */
export function providerName(provider: ProviderKey): string {
  // The two mailboxes have to be dealt with first, since what is left after these returns is a
  // `ConnectorProvider`, which `providerTitle` can be given.
  if (provider === "icloud") return rendererCopy["connectors.provider.mail_icloud"];
  if (provider === "outlook") return rendererCopy["connectors.provider.mail_outlook"];
  return provider === "finance" ? "Plaid" : providerTitle(provider);
}

/** The provider as the service knows it. */
export function providerFamily(provider: ProviderKey): ConnectorProvider {
  // Several rows can lead to one family: "icloud", "outlook" and "mail" all give "mail", while
  // "drive" stays "drive". The way back can't be had from the result, so keep the original key
  // wherever the row matters.
  return provider === "icloud" || provider === "outlook" ? "mail" : provider;
}

/**
 * The accounts count only for providers other than iCloud and Outlook. Those two have a fixed
 * brand, even with an empty list.
 */
export function providerBrand(provider: ProviderKey, accounts: readonly ConnectorAccount[]): ConnectorBrand {
  // The brand key isn't the provider key here: "icloud" becomes "icloud-mail", whereas "outlook"
  // keeps its name.
  if (provider === "icloud") return "icloud-mail";
  return provider === "outlook" ? "outlook" : connectorBrandKey(provider, accounts);
}
