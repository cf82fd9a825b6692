import type { AccountSession } from "@/renderer/account/account-session";

/** What folders need of the signed-in account. */
export type FoldersSession = Pick<AccountSession, "account" | "chat" | "chatFilters" | "queryClient">;
