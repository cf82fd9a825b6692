type CharacterClass = keyof typeof PASSWORD_CHARACTER_CLASSES;

/** What a site wants of a new password, in the service's own names. */
export type PasswordRules = Readonly<{
  min_length?: number;
  max_length?: number;
  required: readonly CharacterClass[];
  /** Without it any character is allowed, and with the empty text no symbol. */
  allowed_symbols?: string | null;
}>;

const PASSWORD_CHARACTER_CLASSES = {
  lower: "abcdefghijklmnopqrstuvwxyz",
  upper: "ABCDEFGHIJKLMNOPQRSTUVWXYZ",
  digit: "0123456789",
  symbol: "!\"#$%&'()*+,-./:;<=>?@[\\]^_`{|}~",
} as const;

const { lower, upper, digit, symbol } = PASSWORD_CHARACTER_CLASSES;
const MIN_LENGTH = 1;
const MAX_LENGTH = 4096;
const GENERATED_LENGTH = 20;

export function meetsPasswordRules(password: string, rules?: PasswordRules): boolean {
  const characters = [...password];
  const { min, max } = lengthsOf(rules);
  if (characters.length < min || characters.length > max) return false;
  const holds = (set: string) => characters.some((character) => set.includes(character));
  if (rules && !rules.required.every((name) => holds(PASSWORD_CHARACTER_CLASSES[name]))) return false;
  const symbols = rules?.allowed_symbols;
  const allowed = typeof symbols === "string" ? new Set(lower + upper + digit + symbols) : undefined;
  return !allowed || characters.every((character) => allowed.has(character));
}

/** The rules as password managers read them from a field's `passwordrules` attribute. */
export function passwordRulesText(rules?: PasswordRules): string | undefined {
  if (!rules) return undefined;
  const { min, max } = lengthsOf(rules);
  const symbols = passwordRulesCharacterClass(rules.allowed_symbols ?? symbol);
  const allowed =
    typeof rules.allowed_symbols === "string"
      ? ["lower", "upper", "digit", ...(rules.allowed_symbols ? [symbols] : [])].join(", ")
      : "unicode";
  const required = rules.required.map((name) => `required: ${name === "symbol" ? symbols : name}`);
  return `${[`minlength: ${min}`, `maxlength: ${max}`, `allowed: ${allowed}`, ...required].join("; ")};`;
}

/** The syntax reads a hyphen only at the start of a set, and a closing bracket only at its end. */
function passwordRulesCharacterClass(symbols: string): string {
  const hyphen = symbols.includes("-") ? "-" : "";
  const bracket = symbols.includes("]") ? "]" : "";
  return `[${hyphen}${symbols.replace(/[-\]]/g, "")}${bracket}]`;
}

/** A new random password that a site with these rules takes. */
export function generatePassword(rules?: PasswordRules): string {
  const symbols = rules?.allowed_symbols ?? symbol;
  const pool = [...lower, ...upper, ...digit, ...symbols];
  const { min, max } = lengthsOf(rules);
  const length = Math.min(Math.max(GENERATED_LENGTH, min), max);

  const characters = (rules?.required ?? []).flatMap((name) => {
    const set = [...(name === "symbol" ? symbols : PASSWORD_CHARACTER_CLASSES[name])];
    // Rules can demand a symbol and allow none. No password meets them, and the field says so.
    return set.length > 0 ? [randomOf(set)] : [];
  });
  while (characters.length < length) characters.push(randomOf(pool));
  return shuffled(characters).join("");
}

function lengthsOf(rules: PasswordRules | undefined) {
  return { min: rules?.min_length ?? MIN_LENGTH, max: rules?.max_length ?? MAX_LENGTH };
}

function randomOf(characters: readonly string[]): string {
  return characters[randomBelow(characters.length)] as string;
}

function shuffled(characters: readonly string[]): string[] {
  const result = [...characters];
  for (let last = result.length - 1; last > 0; last--) {
    const other = randomBelow(last + 1);
    [result[last], result[other]] = [result[other] as string, result[last] as string];
  }
  return result;
}

/** Draws again where the remainder would favour small numbers. */
function randomBelow(bound: number): number {
  const limit = 2 ** 32 - (2 ** 32 % bound);
  const [drawn = 0] = crypto.getRandomValues(new Uint32Array(1));
  return drawn < limit ? drawn % bound : randomBelow(bound);
}
