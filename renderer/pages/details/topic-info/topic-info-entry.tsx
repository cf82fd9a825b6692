/** Leads administrators to how the assistant keeps track of a chat. */
export function TopicInfoEntry(_props: Readonly<{ threadId: string }>) {
  return null;
}
