/*
 * Plays the reading of Chrome's saved passwords: a settable state decides whether the reader
 * returns a fixed list of invented logins or a failure with that state as its reason.
 */
import type { WalletAuthenticationResult } from "@/packages/desktop-contract/wallet";

type Failure = Extract<WalletAuthenticationResult, { kind: "failed" }>["reason"];
/**
 * Cancelling can't be set as a state.
 */
type State = "readable" | Exclude<Failure, "cancelled">;

let state: State = "readable";

export const chromePasswords = {
  chromePasswords: () => state,
  /** Anything but "readable" is why they can't be read. */
  setChromePasswords(next: State): void {
    state = next;
  },
};

export const readChromePasswords = (): WalletAuthenticationResult =>
  state === "readable"
    ? { kind: "passwords", logins: LOGINS, skipped: 1 }
    : { kind: "failed", reason: state };

const TOWNS = ["Aveiro", "Braga", "Coimbra", "Faro", "Lagos", "Lisbon", "Porto", "Sines", "Tavira", "Viseu"];
const PLACES = "Bakery Baths Bookshop Cinema Ferries Florist Garden Library Market Museum Post Trains".split(
  " ",
);

/**
 * Ten towns times twelve places make 120 logins, the first labelled "Aveiro Bakery".
 */
const LOGINS = TOWNS.flatMap((town) =>
  PLACES.map((place) => ({
    label: `${town} ${place}`,
    url: `https://${place}.${town}.example/sign-in`,
    username: "robin@example.com",
    // It may hold anything, also at its ends.
    password: ` ${town}-${place}, "8:15" 🔑 `,
  })),
);
