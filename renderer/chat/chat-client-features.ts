/** What the chat adds to `X-Client-Features`. On its own, so that the page's start needn't load the engine. */
export const CHAT_CLIENT_FEATURES: readonly string[] = [];
