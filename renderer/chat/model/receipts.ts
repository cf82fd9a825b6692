// What a card's action leaves on a message. Both keep the service's names, since cards pass them through.

export type WalletFill = Readonly<{
  kind: "fill" | "delete" | "keep" | "gmail_connect" | "reset_requested" | "unknown";
  label: string;
  fields: readonly string[];
  handle?: string;
  tool_call_id?: string;
  account?: string;
  card_brand?: string;
  card_issuer?: string;
  card_country?: string;
  card_funding?: string;
  card_last4?: string;
}>;

export type ConnectorRegistration = Readonly<{ provider: string; tool_call_id: string }>;
