import { encodePageContext, type WirePageContext } from "@/renderer/chat/wire/message-body";
import type { CallScreenView } from "./group-call";

/** What the assistant is told of the person's screen during a call, in the service's words. */
export type CallScreenContext = Readonly<{
  thread_id: string | null;
  screen?: string;
  page_context?: WirePageContext;
  selection?: string;
  focused?: boolean;
}>;

const MAX_SELECTION = 1500;
const MAX_LENGTH = 4096;

/** The service takes only so much, and the selection gives way. */
export function buildCallScreenContext(view: CallScreenView): CallScreenContext {
  // No character takes more than two units, and a whole document may be selected.
  let selection = [...(view.selection ?? "").slice(0, 2 * MAX_SELECTION)].slice(0, MAX_SELECTION);
  while (true) {
    const context = contextWith(view, selection.join(""));
    const { length } = JSON.stringify(context);
    if (length <= MAX_LENGTH || selection.length === 0) return context;
    selection = selection.slice(0, Math.max(Math.floor((selection.length * MAX_LENGTH) / length) - 1, 0));
  }
}

function contextWith(
  { threadId, screen, pageContext, focused }: CallScreenView,
  selection: string,
): CallScreenContext {
  return {
    thread_id: threadId ?? null,
    ...(screen && { screen }),
    ...(pageContext && { page_context: encodePageContext(pageContext) }),
    ...(selection && { selection }),
    ...(focused !== undefined && { focused }),
  };
}
