/*
 * Lists which card draws the result of which tool. Each entry loads its card's module on demand,
 * and says through showsContent whether the invocation holds at least one record that can be read.
 * The readers are imported directly, so that question doesn't wait for a card.
 */
import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import type { ToolCardEntry } from "@/renderer/transcript/tools/tool-card";
import { readImages, readItems } from "./item-records";
import { readOfferCards } from "./offer-records";

/** What the assistant found to look at or to buy. */
export const itemCards: readonly ToolCardEntry[] = [
  {
    toolNames: ["show_images"],
    Card: cardOnDemand(() => import("./image-results-card"), "ImageResultsCard"),
    showsContent: (invocation) => readImages(invocation).length > 0,
  },
  {
    toolNames: ["show_items"],
    Card: cardOnDemand(() => import("./item-results-card"), "ItemResultsCard"),
    showsContent: (invocation) => readItems(invocation).length > 0,
  },
  {
    toolNames: ["show_offers"],
    Card: cardOnDemand(() => import("./offers-card"), "OffersCard"),
    showsContent: (invocation) => readOfferCards(invocation).length > 0,
  },
];
