import { hasCredentials } from "@/packages/app-config/has-credentials";

const SIGN = String.raw`[\p{L}\p{N}_-]`;
const ENDINGS = "com|org|net|edu|gov|info|biz|app|dev|bank|shop|store|online|site|cloud|xyz";
const HOST = `(?:(?:${SIGN}+\\.)+(?:${ENDINGS})|(?:${SIGN}+\\.)*${SIGN}{2,}\\.[a-z]{2})`;
const HOST_ALONE = new RegExp(`^(?:[^\\s@]+@)?${HOST}/?$`, "iu");
/** Endings of countries, too, but people know these as files and products. */
const NO_HOST = /\.(?:cc|md|ml|ps|py|rs|sh|NET|IO)$/;
/** Written out or with a path, also among other words. */
const ADDRESSES = new RegExp(
  `(?:https?:|(?<!${SIGN})www\\.)\\S+|(?<![\\p{L}\\p{N}_@./-])${HOST}/\\S+`,
  "giu",
);
const NUMBER_ALONE = /^\+?[\d\s().-]{5,}$/;
const TURNS_LETTERS = /[\u202d\u202e]/;

/**
 * Whether a link's label reads as an address that isn't the link's own. It may leave out the scheme and the end of its
 * own, and name the site alone.
 */
export function claimsOtherAddress(label: string, href: string): boolean {
  const target = URL.parse(href);
  if (!target || TURNS_LETTERS.test(label)) return true;
  const text = asSeen(label);
  // The lookbehinds keep long runs of signs from being read again from each of them.
  const alone = text.replace(/^[^\p{L}\p{N}+(]+|(?<![^\p{L}\p{N}/])[^\p{L}\p{N}/]+$/gu, "");
  if (target.protocol === "tel:" && NUMBER_ALONE.test(alone)) return !isNumberOf(target, alone);
  const isHost = HOST_ALONE.test(alone) && !NO_HOST.test(alone);
  const claims = isHost ? [alone] : (text.match(ADDRESSES) ?? []);
  return claims.some((claim) => !isAddressOf(target, claim));
}

function isNumberOf({ pathname }: URL, claim: string): boolean {
  const number = pathname.replace(/;.*|\D/g, "");
  return number.endsWith(claim.replace(/\(0\)|\D/g, "").replace(/^0+/, ""));
}

function isAddressOf(target: URL, claim: string): boolean {
  if (target.protocol === "mailto:") return claim.toLowerCase() === pathOf(target).toLowerCase();
  const [start = "", end] = claim.split("...");
  const claimed = URL.parse(/^https?:/i.test(start) ? start : `https://${start}`);
  if (!claimed || hasCredentials(claimed)) return false;
  const site = claimed.host.replace(/^www\./, "");
  const path = pathOf(claimed).replace(/(?<![^\p{L}\p{N}])[^\p{L}\p{N}]+$/u, "");
  const rest = pathOf(target).slice(path.length);
  return (
    `.${target.host}`.endsWith(`.${site}`) &&
    pathOf(target).startsWith(path) &&
    (end !== undefined || /^(?:[/?#]|[^\p{L}\p{N}]*$)/u.test(rest))
  );
}

function pathOf({ pathname, search, hash }: URL): string {
  const path = pathname + search + hash;
  try {
    return asSeen(decodeURIComponent(path));
  } catch {
    // Its percent signs are its own.
    return asSeen(path);
  }
}

/** Without what draws nothing, and with plain signs for those that look like them. */
function asSeen(text: string): string {
  return text
    .replace(/\p{Default_Ignorable_Code_Point}/gu, "")
    .normalize("NFKC")
    .replace(/[\u2044\u2215\u2571\u27cb\u29f8]/g, "/")
    .replace(/[\u02d0\u0589\u05c3\u2236\ua789]/g, ":")
    .replace(/[\u3002\ua4f8]/g, ".");
}
