/*
 * Reads one requested document and shows its text, or why there is none, with a way to open it at
 * its service. useResource does the reading and yields one state, from which the title, logo, link
 * and content are all derived. Until the document is read, the request alone has to supply them.
 */
import type { RefObject } from "react";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ExternalLinkIcon } from "@/renderer/design/foundation/icons/icons";
import { Text } from "@/renderer/design/foundation/typography/text";
import { TextSkeleton } from "@/renderer/design/foundation/typography/text-skeleton";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { LoadFailure } from "@/renderer/pages/conversation/documents/load-failure";
import { MarkdownDocument } from "@/renderer/pages/conversation/documents/markdown-document";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ResourcePage } from "./resource-page";
import styles from "./resource-page.module.css";
import type { ResourceRequest } from "./resource-request";
import type { ThreadResources } from "./thread-resources";
import { useResource } from "./use-resource";

type Props = Readonly<{
  resources: ThreadResources;
  request: ResourceRequest;
  onClose(): void;
  /**
   * Passed through to the page, for callers that want the focus somewhere particular at the start.
   */
  initialFocus?: RefObject<HTMLElement | null>;
}>;

/** What a document of an outside account says. */
export function ResourcePanel({ resources, request, onClose, initialFocus }: Props) {
  const state = useResource(resources, request);
  // Set in the "read" state alone, so the checks on it below also stand for that state.
  const document = state.kind === "read" ? state.document : undefined;
  // What the document says of itself goes before the request, whose provider fills in while
  // loading and after a failure.
  const kind = document?.kind ?? request.provider;
  const provider = providerTitle(kind);
  // Uses || and not ??, so that an empty title gives way to the service's name too.
  const title = document?.title || provider;
  // The followed link comes first. A page found by searching Notion has none in its request, so
  // its link appears once the document is read.
  const link = request.url ?? document?.url;
  const track = useTrackAction();
  // May be made without a link, but the menu item and the button that call it are rendered only
  // when there is one. The window features keep the opened page from reaching this window and from
  // receiving a referrer.
  const open = track("resource_open_external", () => window.open(link, "_blank", "noopener,noreferrer"));
  const openLabel = rendererCopy["resources.viewer.open"]({ provider });

  // The menu offers the link in every state, and the button repeats it where there is nothing to
  // read, when unconnected or failed. A text of mere white space such as " \n " counts as no text,
  // and the notice about a partial document comes before its words.
  return (
    <ResourcePage
      screen="ResourcePanel"
      provider={kind}
      expandable
      {...{ title, initialFocus, onClose }}
      actions={
        link && (
          <MenuItem icon={<ExternalLinkIcon />} onClick={open}>
            {openLabel}
          </MenuItem>
        )
      }
    >
      {state.kind === "loading" && <TextSkeleton label={rendererCopy["chat.document.loading"]} />}
      {state.kind === "unconnected" && <Text>{rendererCopy["resources.viewer.connect_first"]}</Text>}
      {state.kind === "failed" && (
        <LoadFailure message={rendererCopy["resources.viewer.error"]} onRetry={state.retry} />
      )}
      {link && (state.kind === "unconnected" || state.kind === "failed") && (
        <Button className={styles.open} variant="secondary" onClick={open}>
          {openLabel}
        </Button>
      )}
      {document?.partial && <ValidationMessage>{rendererCopy["resources.viewer.partial"]}</ValidationMessage>}
      {document &&
        (document.text.trim() ? (
          <MarkdownDocument text={document.text} />
        ) : (
          <Text>{rendererCopy["resources.viewer.no_text"]}</Text>
        ))}
    </ResourcePage>
  );
}
