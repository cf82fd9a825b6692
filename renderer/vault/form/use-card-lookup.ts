import { useEffect, useState } from "react";
import { delay } from "@/renderer/platform/async/abort";
import type { CardMetadata } from "@/renderer/vault/cards/card-metadata";
import { commonCardMetadata } from "@/renderer/vault/cards/common-card-metadata";
import { canonicalFieldValue } from "@/renderer/vault/fields/field-specs";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";

const PAUSE_IN_TYPING_MS = 350;

/** What the service knows of the card whose number is being typed. It is asked with the first digits alone. */
export function useCardLookup(
  wallet: Pick<WalletStore, "lookupCard">,
  number: string,
): CardMetadata | undefined {
  const prefix = issuerPrefix(canonicalFieldValue(number, "card_number"));
  const [found, setFound] = useState<Readonly<{ prefix: string; card?: CardMetadata }>>();

  useEffect(() => {
    if (!prefix) return;
    const lookup = new AbortController();
    async function ask(digits: string, { signal }: AbortController) {
      await delay(PAUSE_IN_TYPING_MS, signal);
      const candidates = await wallet.lookupCard(digits, signal);
      setFound({ prefix: digits, card: commonCardMetadata(candidates) });
    }
    // Without an answer, the number itself still tells the card's network.
    ask(prefix, lookup).catch(() => {});
    return () => lookup.abort();
  }, [wallet, prefix]);

  return found?.prefix === prefix ? found?.card : undefined;
}

/** Issuers have six digits, or eight since they ran out of them. */
function issuerPrefix(digits: string): string | undefined {
  if (digits.length < 6) return undefined;
  return digits.slice(0, digits.length < 8 ? 6 : 8);
}
