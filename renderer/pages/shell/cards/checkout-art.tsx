import type { CheckoutArt } from "@/renderer/cards/purchases/purchase-details";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { onDemand } from "@/renderer/platform/on-demand";

const walletArt = onDemand(() => import("@/renderer/vault/art/wallet-art"));

/** The vault's art, from when a purchase is first looked at. Without it the purchase only looks plainer. */
export const checkoutArt: CheckoutArt = {
  Engraving() {
    const Engraving = useOnDemand(walletArt)?.WALLET_ART_COMPONENTS.Engraving;
    return Engraving && <Engraving />;
  },
  Card(props) {
    const Card = useOnDemand(walletArt)?.WALLET_ART_COMPONENTS.Card;
    return Card ? <Card {...props} /> : <span style={{ inlineSize: props.width }} />;
  },
};
