/**
 * Offers an `app` with a fixed name that is ready at once.
 */
export const app = { name: "x", whenReady: async () => {} };
