import { hasCredentials } from "@/packages/app-config/has-credentials";
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import { LATIN_LOOKS } from "@/renderer/chat/model/latin-looks";

const SIGN = String.raw`[\p{L}\p{N}_-]`;
const ENDINGS = "com|org|net|edu|gov|biz|app|dev|bank|shop|store|online|site|cloud|xyz|рф";
/** Without those that people know as files: `cc`, `md`, `ml`, `mm`, `pm`, `ps`, `py`, `rs`, `sh` and `tf`. */
const COUNTRIES =
  "a[cdefgilmoqrstuwxz]|b[abdefghijmnorstvwyz]|c[adfghiklmnoruvwxyz]|d[ejkmoz]|e[cegrstu]|f[ijkmor]|" +
  "g[abdefghilmnpqrstuwy]|h[kmnrtu]|i[elmnqrt]|j[emop]|k[eghimnprwyz]|l[abcikrstuvy]|" +
  "m[aceghknopqrstuvwxyz]|n[acefgilopruz]|om|p[aefghklnrtw]|qa|r[eouw]|s[abcdegiklmnorstuvxyz]|" +
  "t[cdghjklmnortvwz]|u[agksyz]|v[aceginu]|w[fs]|y[et]|z[amw]";
/** Of addresses, and as often of products and in code, such as “socket.io”, “console.info” and “Object.is”. */
const NAME_ENDINGS = "id|info|io|is|live|pro|support|top|vip";
const NAMES = /^(?:ado|asp|vb)\.net$/i;

const HOST = hostWith(ENDINGS);
const HOST_ALONE = new RegExp(`^(?:[^\\s@]+@)?${HOST}(?::\\d+)?/?$`, "iu");
/** Neither inside a word nor in a path. */
const START = String.raw`(?<![\p{L}\p{N}_@.+-]|[\p{L}\p{N}_.~-]/)`;
/** Written out or with a path, also among other words. */
const ADDRESSES = new RegExp(`(?:https?:|(?<!${SIGN})www\\.)\\S+|${START}${HOST}(?::\\d+)?[/?#]\\S+`, "giu");
const SITES = new RegExp(`${START}(?:[\\w.+-]+@)?${hostWith(`${ENDINGS}|${NAME_ENDINGS}`)}`, "giu");
const NUMBER_ALONE = /^\+?[\d\s().-]{5,}$/;
const TURNS_LETTERS = /[\u202d\u202e]/;

function hostWith(endings: string): string {
  const others = `(?:${SIGN}+\\.)+(?:(?:com?|org|net|edu|gov)\\.[a-z]{2}|${endings})`;
  const own = `(?:${SIGN}+\\.)*${WEB_DOMAIN.replaceAll(".", "\\.")}`;
  return `(?:${others}|${own}|(?:${SIGN}+\\.)*${SIGN}{2,}\\.(?:${COUNTRIES})|[mt]\\.me|t\\.co)(?!\\.?[\\p{L}\\p{N}_]|\\(\\))`;
}

/**
 * Whether a link's label reads as an address that isn't the link's own. It may leave out the scheme and the end of its
 * own, and name the site alone.
 */
export function claimsOtherAddress(label: string, href: string): boolean {
  const target = URL.parse(href);
  if (!target || TURNS_LETTERS.test(label)) return true;
  const text = asSeen(label);
  const alone = aloneIn(text);
  if (target.protocol === "tel:" && NUMBER_ALONE.test(alone)) return !isNumberOf(target, alone);
  const isHost = HOST_ALONE.test(alone) && !NAMES.test(alone) && !alone.endsWith(".NET");
  const claims = isHost ? [alone] : (text.match(ADDRESSES) ?? []);
  return claims.some((claim) => !isAddressOf(target, claim));
}

/** Whether a label that claims no other address still names another site among its words, or somebody's number. */
export function namesOtherSite(label: string, href: string): boolean {
  const target = URL.parse(href);
  const text = asSeen(label);
  if (!target || text.search(ADDRESSES) >= 0) return false;
  const alone = aloneIn(text);
  if (alone.startsWith("+") && NUMBER_ALONE.test(alone)) return !isNumberOf(target, alone);
  const sites = (text.match(SITES) ?? []).filter((site) => !NAMES.test(site));
  return sites.length > 0 && !sites.some((site) => isAddressOf(target, site));
}

function aloneIn(text: string): string {
  // The lookbehinds keep long runs of signs from being read again from each of them. “Array.at()” is no address.
  return text.replace(/^(?:[^\p{L}\p{N}+(]|[+(](?!\d))+|(?<![^\p{L}\p{N}/])(?!\(\))[^\p{L}\p{N}/]+$/gu, "");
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

/** Without what draws nothing or hardly a gap, and with plain signs for those that look like them. */
function asSeen(text: string): string {
  return text
    .replace(/[\p{Default_Ignorable_Code_Point}\u2006\u2009\u200a\u202f]/gu, "")
    .normalize("NFKC")
    .replace(/[\u2044\u2215\u2571\u27cb\u29f8]/g, "/")
    .replace(/[\u02d0\u0589\u05c3\u2236\ua789]/g, ":")
    .replace(/[\u3002\ua4f8]/g, ".")
    .replace(/[\p{L}\p{M}\p{N}]+/gu, wordAsSeen);
}

const OWN_WORDS = WEB_DOMAIN.split(".");

/** Another script's letters can be drawn as a Latin word. What the service is called, nobody reads letter by letter. */
function wordAsSeen(word: string): string {
  const letters = word.normalize("NFKD").replace(/\p{M}/gu, "");
  const latin = Array.from(letters, (letter) => LATIN_LOOKS.get(letter) ?? letter).join("");
  const isDisguised = /[^\p{sc=Latn}\p{N}]/u.test(letters) && /^[a-z\d]+$/i.test(latin);
  return isDisguised || OWN_WORDS.includes(latin.toLowerCase()) ? latin : word;
}
