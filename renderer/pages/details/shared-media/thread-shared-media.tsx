import type { ReactNode } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { DialogBody } from "@/renderer/design/composites/dialogs/dialog-parts";

type Props = Readonly<{
  thread: Thread;
  /** Stands above what was shared, and scrolls with it. */
  children: ReactNode;
}>;

/** A scrolling page that ends with all that was shared in a chat: takes the place of a dialog's body. */
export function ThreadSharedMedia({ children }: Props) {
  return <DialogBody>{children}</DialogBody>;
}
