/*
 * Supplies the sample contents of a vault. Most items go through `secureItem`, which gives them
 * the fields of their category; the last three are written out because they belong to no category.
 * The handles are fixed, so tests can name an item in a route, as with "library".
 */
import { secureItem, type VaultItem, vaultField } from "./vault-records";

/** Something in every section, an item that still waits for its values, and one whose name nobody has chosen. */
export function vaultToTry(): VaultItem[] {
  // Built anew on each call, because the vault changes items in place and two services must not
  // share them. The card's brand, last digits, issuer and country are spelled out here, since
  // nothing derives them when an item is made. "Travel card" gets no values, so all its fields
  // show as unset.
  return [
    secureItem("robin-identity", "Passport", "identity", {
      full_name: "Robin Ellery",
      date_of_birth: "1988-04-12",
      passport_number: "X0000001",
    }),
    secureItem("home-address", "Home", "address", {
      street_address: "12 Main Street",
      city: "Springfield",
      region: "Oregon",
      postal_code: "97477",
      country: "United States",
    }),
    secureItem("robin-phone", "Phone number", "phone", { phone_number: "+1 555 010 0001" }),
    secureItem("robin-email", "Email", "email", { email: "robin@example.com" }),
    secureItem("everyday-card", "Chase **** 1111", "payment_card", {
      cardholder_name: "Robin Ellery",
      card_number: "4111111111111111",
      card_expiry: "12/34",
      card_cvv: "123",
      card_brand: "visa",
      card_last4: "1111",
      card_issuer: "JPMorgan Chase Bank, N.A.",
      card_country: "US",
    }),
    secureItem("travel-card", "Travel card", "payment_card"),
    secureItem("tax-office", "Tax office", "login", {
      site: "tax.example",
      username: "robin.ellery",
      password: "quiet-Harbour 41",
    }),
    secureItem("library", "library", "login", {
      site: "library.example",
      username: "robin@example.com",
      password: "seven Herons, one boat",
    }),
    secureItem("weather-key", "Weather service", "api_key", {
      label: "Weather service",
      site: "weather.example",
      api_key: "wx-0000-1111-2222",
    }),
    secureItem("alarm-note", "Cabin", "note", { note: "The spare key hangs behind the woodshed." }),
    {
      handle: "frequent-flyer",
      label: "Frequent flyer",
      kind: "secure_item",
      fields: [vaultField("number", "LX 552 104")],
    },
    {
      handle: "browser-profile",
      label: "Everyday browsing",
      kind: "browseruse_profile",
      fields: [vaultField("authorized_services", "ferries.example, library.example", { writer: "system" })],
    },
    { handle: "notion-robin", label: "Notion", kind: "provider_connection", fields: [] },
  ];
}
