/*
 * Chooses which page to show beside a chat from the kind of the page it is given, and hands each
 * one the same resources of the thread. A file picked from Google goes back to the owner through
 * onPickFile as a request, and the owner decides what to show next. Keys make sure that a
 * different request starts with fresh state.
 */
import { type RefObject, useMemo } from "react";
import type { ConnectorSession } from "@/renderer/connectors/connector-services";
import { GoogleFilesPicker } from "./google-files-picker";
import { NotionPages } from "./notion-pages";
import { ResourcePanel } from "./resource-panel";
import type { GoogleFileKind, ResourceRequest } from "./resource-request";
import { threadResources } from "./thread-resources";

export type ConnectedPage =
  | Readonly<{ kind: "notion" }>
  | Readonly<{ kind: "google"; files: GoogleFileKind }>
  | Readonly<{ kind: "document"; request: ResourceRequest; initialFocus?: RefObject<HTMLElement | null> }>;

type Props = Readonly<{
  session: ConnectorSession;
  threadId: string;
  /** Narrows the accounts to those that its assistant may use. */
  inventoryThreadId: string | undefined;
  page: ConnectedPage;
  onPickFile(url: string, file: ResourceRequest): void;
  onClose(): void;
}>;

/** The pages beside a chat that show what is in outside accounts, one at a time. */
export function ConnectedPages({ session, threadId, inventoryThreadId, page, onPickFile, onClose }: Props) {
  // Kept while session and threads stay the same, so turning to another page doesn't make new
  // resources.
  const resources = useMemo(
    () => threadResources(session, threadId, inventoryThreadId),
    [session, threadId, inventoryThreadId],
  );
  if (page.kind === "notion") return <NotionPages {...{ resources, onClose }} />;
  if (page.kind === "google") {
    // The browser inside takes the kind merely as its starting value, so without this key another
    // kind would leave the old one selected.
    return (
      <GoogleFilesPicker
        key={page.files}
        {...{ resources, onClose }}
        kind={page.files}
        onPick={({ id, url }, account) => onPickFile(url, { provider: "drive", account, resourceId: id })}
      />
    );
  }
  // An unknown part joins as an empty string: docs and plan alone give "docs::plan:". With
  // requestId in the key, a second tool use that hands over the same document opens a new panel.
  const { provider, account, resourceId, requestId } = page.request;
  return (
    <ResourcePanel
      key={[provider, account, resourceId, requestId].join(":")}
      {...{ resources, onClose }}
      {...page}
    />
  );
}
