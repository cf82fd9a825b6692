/*
 * Ties the restaurant tools to one card, whose code is loaded by a dynamic import, and to the
 * functions that read their results.
 */
import { cardOnDemand } from "@/renderer/cards/kit/card-on-demand";
import type { ToolCardEntry } from "@/renderer/transcript/tools/tool-card";
import { readRestaurantItems, restaurantSnapshot } from "./restaurant-item";

/** Restaurants that were found, and tables as they are booked and cancelled. */
export const restaurantCards: ToolCardEntry = {
  toolNames: [
    "search_restaurants",
    "restaurant_availability",
    "prepare_restaurant_booking",
    "book_restaurant",
    "get_restaurant_booking",
    "list_restaurant_bookings",
    "cancel_restaurant_booking",
  ],
  Card: cardOnDemand(() => import("./restaurant-card"), "RestaurantCard"),
  // A result without one readable restaurant counts as having nothing to show.
  showsContent: (invocation) => readRestaurantItems(invocation).length > 0,
  snapshot: restaurantSnapshot,
};
