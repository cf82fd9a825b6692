/** A named group of the person's chats. */
export type ChatFolder = Readonly<{ type: "folder"; id: string; name: string; threadIds: readonly string[] }>;
