/*
 * Finds the brand of a website from its host name by looking up the host and then each parent
 * domain in a fixed table. A subdomain without an entry of its own takes the brand of the closest
 * domain above it, and a host that matches nothing gives undefined. The table's keys must be
 * lowercase, since the host is lowercased before the lookup.
 */
import type { BrandId } from "./brand-logos";

const BRANDS_BY_HOST: Readonly<Record<string, BrandId>> = {
  "airtable.com": "airtable",
  "apple.com": "apple",
  "asana.com": "asana",
  "atlassian.com": "atlassian",
  "bitbucket.org": "bitbucket",
  "box.com": "box",
  "calendar.google.com": "calendar",
  "calendly.com": "calendly",
  "claude.ai": "claude",
  "discord.com": "discord",
  "docs.google.com": "google-docs",
  "drive.google.com": "drive",
  "dropbox.com": "dropbox",
  "eventbrite.com": "eventbrite",
  "fedex.com": "fedex",
  "figma.com": "figma",
  "github.com": "github",
  "gitlab.com": "gitlab",
  "google.com": "google",
  "hubspot.com": "hubspot",
  "icloud.com": "apple",
  "linear.app": "linear",
  "loom.com": "loom",
  "mail.google.com": "gmail",
  "maps.google.com": "google-maps",
  "meet.google.com": "google-meet",
  "notion.com": "notion",
  "notion.so": "notion",
  "openai.com": "openai",
  "opentable.com": "opentable",
  "outlook.com": "outlook",
  "partiful.com": "partiful",
  "plaid.com": "plaid",
  "resy.com": "resy",
  "shopify.com": "shopify",
  "slack.com": "slack",
  "spotify.com": "spotify",
  "stripe.com": "stripe",
  "telegram.org": "telegram",
  "ups.com": "ups",
  "usps.com": "usps",
  "webex.com": "webex",
  "whatsapp.com": "whatsapp",
  "youtube.com": "youtube",
  "zoom.us": "zoom",
};

/** Whose site it is. The closest name decides: `mail.google.com` before `google.com`. */
export function siteBrand(host: string): BrandId | undefined {
  const labels = host.toLowerCase().split(".");
  const names = labels.map((_, start) => labels.slice(start).join("."));
  // A plain lookup would also find what objects inherit, such as `constructor`.
  const known = names.find((name) => Object.hasOwn(BRANDS_BY_HOST, name));
  return known === undefined ? undefined : BRANDS_BY_HOST[known];
}
