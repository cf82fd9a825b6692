import type { Catalogue } from "@/renderer/locales/catalogue";

/** Confirming who someone is. */
export const security = {
  "wallet.import.chrome_direct": "Import passwords from Chrome",
  "wallet.import.chrome_permission":
    "Vesk reads the passwords that Chrome keeps on this Mac. Your Mac will ask for your permission.",
  "wallet.lock.reason": "unlock your vault",
} as const satisfies Catalogue;
