/**
 * Defines what vault items consist of and how they are shown. A category's table of traits is
 * turned into fields with defaults, and `itemView` later strips the secured values from them. The
 * category type comes from the table's keys, so a new category starts there.
 */
export type VaultCategory = keyof typeof FIELDS_OF;

/** Holds its secrets in the clear; only `itemView` leaves the service. */
export type VaultItem = {
  readonly handle: string;
  label: string;
  readonly kind: "secure_item" | "browseruse_profile" | "provider_connection";
  /**
   * Set by `secureItem`; an item written out by hand may have none.
   */
  readonly category?: VaultCategory;
  readonly icon_host?: string;
  readonly fields: VaultField[];
};

export type VaultField = {
  readonly name: string;
  readonly type: string;
  readonly secured: boolean;
  /**
   * Values of "system" fields can't be filled in by the owner.
   */
  readonly writer: "user" | "system";
  readonly identity: boolean;
  value?: string;
};

type FieldTraits = Partial<Pick<VaultField, "type" | "secured" | "writer" | "identity">>;

const SECRET = { secured: true };
const IDENTITY = { identity: true };
/**
 * Without `as const` the writer would widen to `string` and no longer fit the traits.
 */
const OF_SERVICE = { writer: "system" } as const;

/** What an item of each category is made of. */
const FIELDS_OF = {
  login: {
    site: {},
    username: IDENTITY,
    password: { type: "password", ...SECRET },
  },
  payment_card: {
    cardholder_name: {},
    card_number: { type: "card_number", ...SECRET },
    card_expiry: { type: "card_expiry", ...SECRET },
    card_cvv: { type: "card_cvv", ...SECRET },
    card_brand: OF_SERVICE,
    card_last4: OF_SERVICE,
    card_issuer: OF_SERVICE,
    card_country: OF_SERVICE,
  },
  identity: { full_name: IDENTITY, date_of_birth: {}, passport_number: SECRET },
  address: {
    street_address: IDENTITY,
    city: {},
    region: { type: "state" },
    postal_code: {},
    country: { type: "country" },
  },
  phone: { phone_number: IDENTITY },
  email: { email: { type: "email", ...IDENTITY } },
  note: { note: {} },
  api_key: { label: {}, site: {}, api_key: { type: "api_key", ...SECRET } },
} as const satisfies Record<string, Record<string, FieldTraits>>;

export const VAULT_CATEGORIES = Object.keys(FIELDS_OF) as VaultCategory[];

export function secureItem(
  handle: string,
  label: string,
  category: VaultCategory,
  values: Readonly<Record<string, string>> = {},
): VaultItem {
  // The table decides which fields exist: a value under a name that the category lacks is dropped,
  // and a field without a value is still made.
  const fields = Object.entries<FieldTraits>(FIELDS_OF[category]).map(([name, traits]) =>
    vaultField(name, values[name], traits),
  );
  return { handle, label, kind: "secure_item", category, fields };
}

export function vaultField(name: string, value: string | undefined, traits: FieldTraits = {}): VaultField {
  return { name, type: "text", secured: false, writer: "user", identity: false, ...traits, value };
}

/** An item as its owner's clients may know it. */
export function itemView({ fields, ...item }: VaultItem) {
  // A secured field keeps its name and status but loses its value: a stored password shows as
  // "set" with no `value`. An empty string counts as "unset".
  return {
    ...item,
    fields: fields.map(({ value, ...field }) => ({
      ...field,
      ...(!field.secured && { value }),
      status: value ? "set" : "unset",
    })),
  };
}
