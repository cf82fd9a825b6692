import type { App, JumpListCategory, JumpListItem } from "electron";
import type { NativeThreadSummary } from "@/packages/desktop-contract/native";
import { createLogger } from "@/packages/log/logger";
import { desktopLinks } from "@/src/main/links/desktop-link";
import { copy } from "@/src/main/localization/copy";

type Chat = Pick<NativeThreadSummary, "id" | "title" | "lastMessageAt">;

export type JumpList = Readonly<{
  show(chats: readonly Chat[]): void;
  /** Leaves only the tasks. Windows keeps the list after the client has ended, and after a sign-out. */
  clear(): void;
}>;

type Needs = Readonly<{
  host: Readonly<{
    set(categories: JumpListCategory[]): ReturnType<App["setJumpList"]>;
    /** What the person has taken off the list since it was last set. */
    removedItems(): readonly JumpListItem[];
  }>;
  /** The client's executable. Each row starts it with a link, also while it runs. */
  program: string;
}>;

const RECENT_CHATS = 5;

const log = createLogger("taskbar");

/** The menu of the client's button in the Windows taskbar: the latest chats, and two things to begin. */
export function createJumpList({ host, program }: Needs): JumpList {
  // Windows names a removed row only once, and refuses a list that brings it back.
  const removed = new Set<string>();
  const loggedFailures = new Set<string>();
  let accepted: string | undefined;

  const row = (title: string, link: string, description?: string): JumpListItem => ({
    type: "task",
    title,
    program,
    args: link,
    ...(description !== undefined && { description }),
    iconPath: program,
    iconIndex: 0,
  });

  function write(chats: readonly Chat[]): void {
    for (const { args } of host.removedItems()) if (args) removed.add(args);
    const recent = chats
      .toSorted((one, other) => timeOf(other) - timeOf(one))
      .map(({ id, title }) => row(title, desktopLinks.thread(id)))
      .filter(({ args }) => args !== undefined && !removed.has(args))
      .slice(0, RECENT_CHATS);
    const tasks = [
      row(copy["jump_list.new_chat"], desktopLinks.newChat, copy["jump_list.new_chat.description"]),
      row(
        copy["jump_list.quick_capture"],
        desktopLinks.quickCapture,
        copy["jump_list.quick_capture.description"],
      ),
    ];
    const categories: JumpListCategory[] = [
      ...(recent.length
        ? [{ type: "custom" as const, name: copy["jump_list.recent_chats"], items: recent }]
        : []),
      { type: "tasks", items: tasks },
    ];
    const text = JSON.stringify(categories);
    if (text === accepted) return;
    const result = host.set(categories);
    accepted = result === "ok" ? text : undefined;
    if (result === "ok" || loggedFailures.has(result)) return;
    loggedFailures.add(result);
    log.warning("Windows did not take the whole Jump List", { metadata: { result } });
  }

  return {
    show: write,
    clear() {
      removed.clear();
      write([]);
    },
  };
}

const timeOf = ({ lastMessageAt }: Chat) => (lastMessageAt ? Date.parse(lastMessageAt) : 0);
