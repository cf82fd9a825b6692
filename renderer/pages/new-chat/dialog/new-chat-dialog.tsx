/*
 * Decides which page a new chat starts on. A requested group comes first, then the page for a
 * first chat, then the assistant's page, and the general recipient page takes the rest. The outer
 * component owns the focus refs and keeps the last props for the time of closing, and the content
 * wraps the page in its analytics screen. One function judges whether the assistant's page
 * applies, for the dialog's size and focus as well as for the page.
 */
import { type RefObject, useMemo, useRef, useState } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { useOpeningNumber } from "@/renderer/design/foundation/hooks/use-opening-number";
import type { Person } from "@/renderer/platform/people/person";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import { FirstDmPage } from "./first-dm-page";
import { RecipientPage } from "./recipient-page";
import { useFirstDmCounts } from "./use-first-dm-counts";
import type { RecipientPageProps } from "./use-recipient-page";
import { VeskThreadPage, type VeskThreads } from "./vesk-thread-page";

/** How the dialog opens, unless a group was asked for. */
export type NewChatOpening = Readonly<{
  /** For the first chat of somebody's life here. */
  firstDm: boolean;
  /** With the assistant, or with people. */
  start: "vesk" | "people";
}>;

/**
 * The omitted props are left to ContentPage and NewChatDialog, which set them by the page chosen
 * and the dialog's own refs.
 */
type ContentProps = NewChatOpening &
  Omit<RecipientPageProps, "mode" | "initialPeople" | "needsPeople" | "dialog"> &
  Readonly<{
    vesk: VeskThreads;
    /** Whom a new group begins with, when one was asked for. */
    groupWith: readonly Person[] | undefined;
    /**
     * Matters only together with groupWith.
     */
    groupNeedsPeople: boolean;
    /** The workspace in which a thread begins. The window may turn to another one meanwhile. */
    scope: string;
  }>;

type Props = ContentProps & Readonly<{ open: boolean; onOpenChange(open: boolean): void }>;

export function NewChatDialog(props: Props) {
  const { open, onOpenChange } = props;
  // What closes keeps its looks, though the request for it is gone.
  const shown = useLastDefined(open ? props : undefined);
  // Serves as the key of the content, so each opening starts with fresh state, a new flow id
  // included.
  const opening = useOpeningNumber(open);
  const start = useRef<HTMLButtonElement>(null);
  const search = useRef<HTMLInputElement>(null);
  const dialog = useMemo(() => ({ start, search, close: () => onOpenChange(false) }), [onOpenChange]);
  // Judged by the kept props, not the current ones, so the size doesn't jump while the dialog
  // closes.
  const isWithVesk = shown !== undefined && startsWithVesk(shown);
  return (
    <Dialog
      panel
      size={isWithVesk ? "tall" : "compact"}
      open={open}
      onOpenChange={onOpenChange}
      initialFocus={isWithVesk ? start : search}
    >
      {shown && <Content key={opening} {...shown} dialog={dialog} />}
    </Dialog>
  );
}

/** Otherwise the dialog asks for people. */
export function startsWithVesk(opening: NewChatOpening & Pick<ContentProps, "groupWith">): boolean {
  const { firstDm, groupWith, start } = opening;
  // An empty groupWith still asks for a group, since an empty array is truthy. With firstDm false,
  // groupWith [] and start "vesk" this is false, and the group page shows with nobody chosen yet.
  return !firstDm && !groupWith && start === "vesk";
}

type PageProps = ContentProps &
  Readonly<{
    dialog: Readonly<{
      start: RefObject<HTMLButtonElement | null>;
      search: RefObject<HTMLInputElement | null>;
      close(): void;
    }>;
  }>;

function Content(props: PageProps) {
  const { firstDm, groupWith, directory } = props;
  const contacts = useOptionalStore(directory.desktopSources)?.contacts;
  // The initializer runs once per mount, so the screen's properties and the first chat page share
  // one id for the whole opening.
  const [flowId] = useState(() => crypto.randomUUID());
  const { isKnown, counts } = useFirstDmCounts(firstDm, directory.people, contacts);
  const flow = firstDm
    ? { source: "first_dm", first_dm_flow_id: flowId, attribution_version: 1, ...counts }
    : undefined;
  // For a first chat the report waits until the counts are known, so that it doesn't go out
  // without them. Other openings have no counts to wait for.
  return (
    <AnalyticsScreen
      name={groupWith ? "NewGroup" : "NewThread"}
      properties={flow}
      isReported={!firstDm || isKnown}
    >
      <ContentPage {...props} flowId={flowId} />
    </AnalyticsScreen>
  );
}

function ContentPage({ flowId, ...page }: PageProps & Readonly<{ flowId: string }>) {
  const { groupWith, groupNeedsPeople, firstDm, vesk, listableIn, scope, dialog } = page;
  // Has to come before the check for a first chat, so that a requested group wins when both are
  // set.
  if (groupWith) {
    return <RecipientPage {...page} mode="group" initialPeople={groupWith} needsPeople={groupNeedsPeople} />;
  }
  if (firstDm) return <FirstDmPage {...page} flowId={flowId} />;
  // The scope is the key here, so another workspace remounts the page and state from the former
  // one isn't carried along.
  if (startsWithVesk(page))
    return <VeskThreadPage key={scope} isInWorkspace={listableIn !== undefined} {...{ vesk, dialog }} />;
  return <RecipientPage {...page} mode="auto" />;
}
