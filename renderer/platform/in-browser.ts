/** The page shows in a tab of a plain browser, which keeps some keys for itself and runs neither calls nor apps. */
export const isInBrowser = (): boolean => globalThis.document?.documentElement.dataset.platform === "browser";
