import type { ProactivityHost } from "@/renderer/cards/proactivity/proactivity-cards";
import { useThreadProactivity } from "@/renderer/threads/use-thread-proactivity";
import type { CardHost } from "./build-workspace-pane-services";

export function proactivityOf({ session }: CardHost): ProactivityHost {
  return { useProactivity: (threadId) => useThreadProactivity(session.chat.threads, threadId) };
}
