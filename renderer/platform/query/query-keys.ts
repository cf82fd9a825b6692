/**
 * Builds the keys under which React Query holds answers, so that whoever reads one and whoever
 * refreshes or drops it name it alike. A key starts with an area, mostly goes on with a subject,
 * and ends with the arguments that tell one answer from another. The library compares keys by
 * content, so a new array on each call still finds the same entry. Its filters take a key as a
 * prefix by default, so a shorter key also reaches the longer ones that begin with it. An absent
 * argument is therefore either dropped, which gives such a prefix, or held as null, which gives a
 * key of its own.
 */
export const testerQueryKeys = {
  testerOffered: () => ["auth", "tester"],
} as const;

/**
 * The name is part of the key, so each name that is checked has an answer of its own, and a late
 * answer for "an" can't show as that for "ann".
 */
export const userQueryKeys = {
  emailSuggestions: () => ["users", "email-suggestions"],
  usernameCheck: (name: string) => ["users", "username-check", name],
  publicPersona: (userId: string) => ["users", "public-persona", userId],
} as const;

/**
 * Shares its first element with the tester key above, so a filter on ["auth"] alone would reach
 * both.
 */
export const authQueryKeys = {
  primaryEmail: () => ["auth", "primary-email"],
} as const;

export const accountQueryKeys = {
  backupEmail: () => ["account", "backup-email"],
  passkeys: () => ["account", "passkeys"],
} as const;

export const presenceQueryKeys = {
  visibility: () => ["presence", "visibility"],
} as const;

export const textingQueryKeys = {
  available: () => ["texting", "available"],
  setup: () => ["texting", "setup"],
} as const;

// Called without arguments, a factory gives the prefix of all its keys.
const under = (...parts: readonly (string | undefined)[]) => parts.filter((part) => part !== undefined);

/**
 * Where the thread is optional, leaving it out gives a key for filters: members() is ["chat",
 * "members"] and matches ["chat", "members", "t1"] as well as that of any other thread.
 */
export const chatQueryKeys = {
  members: (threadId?: string) => under("chat", "members", threadId),
  settings: (threadId?: string) => under("chat", "settings", threadId),
  commitments: (threadId?: string) => under("chat", "commitments", threadId),
  topicInfoOf: (threadId: string) => ["chat", "topic-info", threadId],
  // The kind comes last, so that the key without one covers all kinds of the thread: ["chat",
  // "shared-media", "t1"] is the start of ["chat", "shared-media", "t1", "image"].
  sharedMediaOf: (threadId: string, kind?: string) => under("chat", "shared-media", threadId, kind),
  unjoinedThread: (threadId: string) => ["chat", "unjoined-thread", threadId],
  createSuggestions: (threadId: string, messageId?: string) =>
    under("chat", "create-suggestions", threadId, messageId),
  gifSuggestions: (threadId: string, messageId?: string) =>
    under("chat", "gif-suggestions", threadId, messageId),
  ideas: (threadId: string) => ["chat", "ideas", threadId],
  messageSearch: (text?: string) => under("chat", "message-search", text),
  groupLink: (threadId: string, call: boolean) => ["chat", "group-link", threadId, call],
} as const;

export const groupCallQueryKeys = {
  availability: () => ["group-call", "availability"],
  presence: () => ["group-call", "presence"],
  // The ids arrive as one string and are compared as one, so the same threads in another order
  // make another entry. The key above is the prefix of all of these.
  presenceOf: (threadIds: string) => ["group-call", "presence", threadIds],
  guestsOf: (threadId: string, callId: string) => ["group-call", "guests", threadId, callId],
} as const;

export const chatFilterQueryKeys = {
  list: () => ["chat-filters"],
} as const;

export const invitationQueryKeys = {
  received: () => ["invitations", "received"],
  /** As the chat list showed them in the last run. */
  lastShown: () => ["invitations", "last-shown"],
  preview: (token?: string) => under("invitations", "preview", token),
  groupLink: (token: string) => ["invitations", "group-link", token],
} as const;

export const peopleQueryKeys = {
  lists: () => ["people", "list"],
  // Without a view the key ends in null, so it names one list and isn't a prefix of the others. To
  // reach the lists of all views, use the shorter key above.
  list: (emailView?: string) => ["people", "list", emailView ?? null],
  emailViews: () => ["people", "email-views"],
  suggestions: () => ["people", "suggestions"],
  usernameMatches: () => ["people", "username-match"],
  // Null keeps each argument in its place. Were absent ones dropped, a name "x" without a view and
  // a view "x" without a name would both give ["people", "username-match", "x"].
  usernameMatch: (emailView?: string, name?: string) => [
    "people",
    "username-match",
    emailView ?? null,
    name ?? null,
  ],
  relationship: (userId?: string) => under("people", "relationship", userId),
  reportReasons: () => ["people", "report-reasons"],
} as const;

export const workspaceQueryKeys = {
  list: () => ["workspaces", "list"],
  /** Of the person's own leaving, or their "no" to an invitation. */
  leaving: (workspaceId: string) => ["workspaces", "leaving", workspaceId],
  publicChats: (workspaceId?: string) => under("workspaces", "public-chats", workspaceId),
  // React Query sorts the properties of a plain object when it hashes a key, so their order in the
  // target doesn't matter, but their values do.
  email: (target: object) => ["workspaces", "email", target],
  invitation: (token: string) => ["workspaces", "invitation", token],
  joinPage: (token: string) => ["workspaces", "join-page", token],
  joinLink: (workspaceId: string) => ["workspaces", "join-link", workspaceId],
  setupResume: (openingId: string) => ["workspaces", "setup-resume", openingId],
  slackImport: (workspaceId: string) => ["workspaces", "slack-import", workspaceId],
  slackImportHistory: (workspaceId: string) => ["workspaces", "slack-import-history", workspaceId],
  slackChannels: (workspaceId: string, account: string) => [
    "workspaces",
    "slack-channels",
    workspaceId,
    account,
  ],
} as const;

export const clientConfigQueryKeys = {
  config: () => ["client-config"],
} as const;

/**
 * Elements are compared whole, so a filter on ["chat"] doesn't reach these.
 */
export const chatAccessQueryKeys = {
  grant: (threadId: string) => ["chat-access", "grants", threadId],
  sourceResponse: (threadId: string, requestId: string) => [
    "chat-access",
    "source-response",
    threadId,
    requestId,
  ],
} as const;

export const useCaseQueryKeys = {
  library: () => ["use-cases", "library"],
  // The limit is part of the key, so a short list never stands in for a longer one.
  recommended: (limit: number, workspaceId?: string) => [
    "use-cases",
    "recommended",
    limit,
    workspaceId ?? null,
  ],
} as const;

/**
 * The word before the id marks it as a thread: accounts("p", "t1") ends in "p", "thread", "t1",
 * while without a thread nothing is added after "p".
 */
const inThread = (threadId: string | undefined) => (threadId === undefined ? [] : ["thread", threadId]);

// Without a thread, a key is also the prefix of those with one.
export const connectorQueryKeys = {
  accounts: (provider: string, threadId?: string) => [
    "connectors",
    "accounts",
    provider,
    ...inThread(threadId),
  ],
  /** In which of them the person can pick something for a chat. `place` is its workspace, or "" outside of all. */
  itemSources: (place?: string, threadId?: string) => under("connectors", "item-sources", place, threadId),
  servers: (threadId?: string) => ["connectors", "server", ...inThread(threadId)],
  setups: (threadId?: string) => ["connectors", "setups", ...inThread(threadId)],
  phoneSources: () => ["connectors", "phone-sources"],
  driveFiles: (account: string, kind: string, query: string) => [
    "connectors",
    "drive-picker",
    account,
    kind,
    query,
  ],
  notionSearch: (account: string, query: string) => ["connectors", "notion-pages", account, "search", query],
  resource: (threadId: string, resource: unknown) => ["connectors", "resource", threadId, resource],
} as const;

export const assistantImportQueryKeys = {
  link: () => ["assistant-imports", "link"],
} as const;

export const codingAgentQueryKeys = {
  connected: () => ["agents", "connected"],
} as const;

export const appQueryKeys = {
  homePins: () => ["conversation-apps", "home-pins", "list"],
} as const;

export const settingsQueryKeys = {
  appIcon: () => ["settings", "app-icon"],
} as const;

export const messagesInboxQueryKeys = {
  /** `anchor` is the message around which the history is read. */
  history: (chatId: string, anchor?: string) => ["messages-inbox", "history", chatId, anchor ?? null],
  // As with the history, null stands for no anchor, so refreshing the key without one leaves the
  // anchored reads alone.
  newer: (chatId: string, anchor?: string) => ["messages-inbox", "newer", chatId, anchor ?? null],
  archived: (chatId: string) => ["messages-inbox", "archived", chatId],
  search: (text: string) => ["messages-inbox", "search", text],
} as const;
