import { PHONE_APP_ID } from "@/packages/app-config/service-addresses";

/** Where providers ask the person for consent. A page can't make the client open any other site to sign in. */
export const oauthConsentHosts: readonly string[] = [
  "accounts.google.com",
  "slack.com",
  "mcp.notion.com",
  "mcp-auth.granola.ai",
  "postedly.example",
  "secure.plaid.com",
  "accounts.spotify.com",
  "github.com",
  "auth.openai.com",
  "chatgpt.com",
  "claude.ai",
  "claude.com",
  "platform.claude.com",
  "console.anthropic.com",
];

/** The scheme of the links on which the service hands a provider's answer back to this computer. */
export const desktopCallbackScheme = PHONE_APP_ID;

/** The host of each provider's callback link. `google` is signing in to the service itself. */
export const desktopCallbackHosts = {
  gmail: "gmail-connected",
  mail: "mail-connected",
  calendar: "calendar-connected",
  drive: "drive-connected",
  google_contacts: "google_contacts-connected",
  tasks: "tasks-connected",
  sheets: "sheets-connected",
  docs: "docs-connected",
  slack: "slack-connected",
  notion: "notion-connected",
  granola: "granola-connected",
  postedly: "postedly-connected",
  finance: "finance-connected",
  spotify: "spotify-connected",
  github: "github-connected",
  telegram: "telegram-connected",
  whatsapp: "whatsapp-connected",
  google: "google-connected",
} as const;
