import type { BrandId } from "./brand-id";

/** The addresses of the pictures, which load when they are first drawn. */
export const BRAND_LOGOS = byName<Record<BrandId, string>>(
  import.meta.glob("./logos/*.svg", { eager: true, import: "default", query: "?url&no-inline" }),
);

/** For a dark page, where the other picture would be lost. */
export const DARK_BRAND_LOGOS = byName<Partial<Record<BrandId, string>>>(
  import.meta.glob("./logos/dark/*.svg", { eager: true, import: "default", query: "?url&no-inline" }),
);

/** Drawn as silhouettes, in black on a light page and in white on a dark one. */
export const MONOCHROME_BRANDS: ReadonlySet<string> = new Set<BrandId>([
  "airtable",
  "bitbucket",
  "confluence",
  "databricks",
  "github",
  "gitlab",
  "googlebigquery",
  "hubspot",
  "intercom",
  "notion",
  "quickbooks",
  "ramp",
  "salesforce",
  "sentry",
  "snowflake",
  "stripe",
  "supabase",
  "xero",
  "zendesk",
]);

/** For an id from outside, such as a link's provider. */
export function hasBrandLogo(id: string): id is BrandId {
  return Object.hasOwn(BRAND_LOGOS, id);
}

function byName<Pictures>(files: Record<string, unknown>): Pictures {
  const name = (path: string) => path.slice(path.lastIndexOf("/") + 1, -".svg".length);
  return Object.fromEntries(Object.entries(files).map(([path, url]) => [name(path), url])) as Pictures;
}
