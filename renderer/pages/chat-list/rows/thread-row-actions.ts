import type { ReactNode } from "react";
import type { Person } from "@/renderer/platform/people/person";

/** What can be done with one row's thread. Where an action is absent, so is its control. */
export type ThreadRowActions = Readonly<{
  onMarkRead?(): void;
  onMarkUnread?(): void;
  onTogglePin?(): void;
  onToggleMute?(): void;
  onArchive?(): void;
  onBlock?(person: Person): void;
  onReport?(): void;
  onDropFiles?(files: readonly File[]): void;
  onPrepare?(): void;
  onAnswerCall?(): void;
  onDeclineCall?(): void;
  folderMenu?: ReactNode;
}>;
