import {
  type ConnectorAccount,
  type ConnectorBrand,
  connectorBrandKey,
  type Mailbox,
} from "@/renderer/connectors/connector-account";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import type { SourceName } from "@/renderer/device/device-sources";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** What the settings show as one provider: the mail family has a row for each kind of mailbox. */
export type ProviderKey = ConnectorProvider | Mailbox;

type ConnectorCategory = "email" | "calendar" | "files" | "messaging" | "banking" | "music" | "other";

export type ConnectorFilterValue = ConnectorCategory | "all" | "devices";

type CatalogueEntry = Readonly<{
  category: ConnectorCategory;
  name: string;
  description: string;
  /** In place of a status while there is no account. */
  tagline?: string;
}>;

export const CONNECTOR_CATALOGUE: Readonly<Record<ProviderKey, CatalogueEntry>> = {
  gmail: {
    category: "email",
    name: rendererCopy["connectors.provider.gmail"],
    description: rendererCopy["gmail.accounts.description.empty"],
  },
  mail: {
    category: "email",
    name: rendererCopy["connectors.provider.mail"],
    description: rendererCopy["mail.accounts.description.empty"],
    tagline: rendererCopy["connectors.provider.mail_subtitle"],
  },
  icloud: {
    category: "email",
    name: rendererCopy["connectors.provider.mail_icloud"],
    description: rendererCopy["mail.accounts.description.empty"],
  },
  outlook: {
    category: "email",
    name: rendererCopy["connectors.provider.mail_outlook"],
    description: rendererCopy["mail.accounts.description.empty"],
  },
  calendar: {
    category: "calendar",
    name: rendererCopy["connectors.provider.calendar"],
    description: rendererCopy["calendar.accounts.description.empty"],
  },
  drive: {
    category: "files",
    name: rendererCopy["connectors.provider.drive"],
    description: rendererCopy["drive.accounts.description.empty"],
  },
  google_contacts: {
    category: "messaging",
    name: rendererCopy["connectors.provider.google_contacts"],
    description: rendererCopy["google_contacts.accounts.description.empty"],
  },
  tasks: {
    category: "calendar",
    name: rendererCopy["connectors.provider.tasks"],
    description: rendererCopy["tasks.accounts.description.empty"],
  },
  sheets: {
    category: "files",
    name: rendererCopy["connectors.provider.sheets"],
    description: rendererCopy["sheets.accounts.description.empty"],
  },
  docs: {
    category: "files",
    name: rendererCopy["connectors.provider.docs"],
    description: rendererCopy["docs.accounts.description.empty"],
  },
  slack: {
    category: "messaging",
    name: rendererCopy["connectors.provider.slack"],
    description: rendererCopy["slack.accounts.description.empty"],
  },
  notion: {
    category: "files",
    name: rendererCopy["connectors.provider.notion"],
    description: rendererCopy["notion.accounts.description.empty"],
  },
  granola: {
    category: "files",
    name: rendererCopy["connectors.provider.granola"],
    description: rendererCopy["granola.accounts.description.empty"],
  },
  postedly: {
    category: "other",
    name: rendererCopy["connectors.provider.postedly"],
    description: rendererCopy["postedly.accounts.description.empty"],
  },
  finance: {
    category: "banking",
    name: "Plaid",
    description: rendererCopy["finance.accounts.description.empty"],
    tagline: rendererCopy["connectors.provider.finance"],
  },
  spotify: {
    category: "music",
    name: rendererCopy["connectors.provider.spotify"],
    description: rendererCopy["spotify.accounts.description.empty"],
  },
  github: {
    category: "other",
    name: rendererCopy["connectors.provider.github"],
    description: rendererCopy["github.accounts.description.empty"],
  },
  telegram: {
    category: "messaging",
    name: rendererCopy["connectors.provider.telegram"],
    description: rendererCopy["telegram.accounts.description.empty"],
  },
  whatsapp: {
    category: "messaging",
    name: rendererCopy["connectors.provider.whatsapp"],
    description: rendererCopy["whatsapp.accounts.description.empty"],
  },
};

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

/** The provider as the service knows it. */
export function providerFamily(provider: ProviderKey): ConnectorProvider {
  return provider === "icloud" || provider === "outlook" ? "mail" : provider;
}

export function providerBrand(provider: ProviderKey, accounts: readonly ConnectorAccount[]): ConnectorBrand {
  if (provider === "icloud") return "icloud-mail";
  return provider === "outlook" ? "outlook" : connectorBrandKey(provider, accounts);
}
