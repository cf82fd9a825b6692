/** A login as a file or Chrome has it. */
export type RawLogin = Readonly<{
  label: string;
  /** Addresses, bare host names or the names of apps, or several of them. */
  url: string;
  username: string;
  password: string;
  /** Nothing but its address could be made out. */
  isBroken?: boolean;
}>;

/** Goes to the service as it is. */
export type ImportedLogin = Readonly<{
  label: string;
  /** A host name, or for an app the name that its system knows it by. */
  site: string;
  /** May be empty. */
  username: string;
  password: string;
}>;

/** What the vault can't keep, by the name that it has where it comes from. */
export type LeftOutLogin = Readonly<{
  name: string;
  username: string;
  reason: "no_password" | "no_site" | "unreadable" | "repeated";
}>;

export type PasswordRead = Readonly<{
  logins: readonly ImportedLogin[];
  leftOut: readonly LeftOutLogin[];
  /** With those that the host left out, which have no names here. */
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

export async function validateImportedLogins(raw: readonly RawLogin[]): Promise<PasswordRead> {
  if (raw.length > MAX_LOGINS) throw new Error("invalid_import");
  const accepted = new Map<string, ImportedLogin>();
  const leftOut: LeftOutLogin[] = [];
  for (const [index, login] of raw.entries()) {
    if (index % LOGINS_A_TASK === 0) await new Promise((resolve) => setTimeout(resolve));
    const { label, url, username, password } = login;
    const site = siteOf(url);
    // Of two passwords for one login, the person chooses.
    const key = JSON.stringify([site, username, password]);
    const reason = problemOf(login, site) ?? (accepted.has(key) ? "repeated" : undefined);
    if (site && !reason)
      accepted.set(key, { label: labelFrom(label) || labelFrom(site), site, username, password });
    else
      leftOut.push({
        // An address can have a password in it.
        name: labelFrom(label) || labelFrom(url.replace(/:\/\/[^/]*@/, "://")),
        username: labelFrom(username),
        reason: reason ?? "no_site",
      });
  }
  return { logins: [...accepted.values()], leftOut, skipped: leftOut.length };
}

function problemOf(login: RawLogin, site: string | undefined): LeftOutLogin["reason"] | undefined {
  const secrets = [login.username, login.password];
  if (login.isBroken || secrets.some((text) => isTooLong(text) || text.includes(UNKNOWN_LETTER)))
    return "unreadable";
  if (!login.password) return "no_password";
  return site ? undefined : "no_site";
}

/** Stands for a letter that isn't written in the file's encoding. */
const UNKNOWN_LETTER = "\uFFFD";

/** Of several, the first website, or else the first app: the assistant can log in only to the one. */
function siteOf(addresses: string): string | undefined {
  const each = addresses.split(/[\s,]+/);
  return each.map(hostOf).find(Boolean) ?? each.map(appIn).find(Boolean);
}

function hostOf(address: string): string | undefined {
  const isBare = !address.includes("://");
  const url = URL.parse(isBare ? `https://${address}` : address);
  if (!url || !/^https?:$/.test(url.protocol) || url.username || url.password) return undefined;
  const host = url.hostname.replace(/\.$/, "");
  const isIpv6 = host.includes(":");
  const isWord = isBare && !host.includes(".");
  return host.length > MAX_HOST_LENGTH || isIpv6 || isWord ? undefined : host;
}

/** The name of a phone's app, before which its signature may stand. A browser finds no host in such an address. */
function appIn(address: string): string | undefined {
  return /^(?:android|ios)(?:app)?:\/\/(?:[^@]*@)?([\w.-]{1,253})(?:\/|$)/i.exec(address)?.[1];
}

function isTooLong(secret: string): boolean {
  return secret.length > MAX_SECRET_CHARACTERS && [...secret].length > MAX_SECRET_CHARACTERS;
}

function labelFrom(text: string): string {
  return [...text.replace(/\s+/g, " ").trim()].slice(0, MAX_LABEL_CHARACTERS).join("");
}
