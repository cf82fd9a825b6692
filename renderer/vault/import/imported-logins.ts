/** A login as a file or Chrome has it. */
export type RawLogin = Readonly<{ label: string; url: string; username: string; password: string }>;

/** Goes to the service as it is. */
export type ImportedLogin = Readonly<{
  label: string;
  /** A host name. */
  site: string;
  /** May be empty. */
  username: string;
  password: string;
}>;

export type PasswordRead = Readonly<{
  logins: readonly ImportedLogin[];
  /** How many of those that were read can't be kept. */
  skipped: number;
}>;

/** In bytes, and in characters once it is read. */
export const MAX_PASSWORD_FILE_SIZE = 10 * 1024 * 1024;

/** As many as the host hands over from Chrome. */
const MAX_LOGINS = 10_000;
const MAX_SECRET_CHARACTERS = 4096;
const MAX_LABEL_CHARACTERS = 60;
const MAX_HOST_LENGTH = 253;
/** All of them in one go would hold the page for many frames. */
const LOGINS_A_TASK = 1000;

/** Of two logins with the same name at the same site, the first is kept. */
export async function validateImportedLogins(raw: readonly RawLogin[]): Promise<PasswordRead> {
  if (raw.length > MAX_LOGINS) throw new Error("invalid_import");
  const accepted = new Map<string, ImportedLogin>();
  for (const [index, { label, url, username, password }] of raw.entries()) {
    if (index % LOGINS_A_TASK === 0) await new Promise((resolve) => setTimeout(resolve));
    const site = siteOf(url);
    // No host has a blank in it.
    const key = `${site} ${username}`;
    if (!site || !password || isTooLong(password) || isTooLong(username) || accepted.has(key)) continue;
    accepted.set(key, { label: labelFrom(label) || labelFrom(site), site, username, password });
  }
  return { logins: [...accepted.values()], skipped: raw.length - accepted.size };
}

function siteOf(address: string): string | undefined {
  const url = URL.parse(address);
  if (!url || !/^https?:$/.test(url.protocol) || url.username || url.password) return undefined;
  const host = url.hostname.replace(/\.$/, "");
  const isIpv6 = host.includes(":");
  return host.length > MAX_HOST_LENGTH || isIpv6 ? undefined : host;
}

function isTooLong(secret: string): boolean {
  return secret.length > MAX_SECRET_CHARACTERS && [...secret].length > MAX_SECRET_CHARACTERS;
}

function labelFrom(text: string): string {
  return [...text.replace(/\s+/g, " ").trim()].slice(0, MAX_LABEL_CHARACTERS).join("");
}
