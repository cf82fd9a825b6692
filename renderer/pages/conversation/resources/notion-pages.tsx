/*
 * Finds a Notion page in a connected account and then shows it in place of the search. A submitted
 * text is either a link, which opens its page directly, or words, which FoundPages looks up and
 * lists. Both ways end in the same state, the page id, and once that is set ResourcePanel takes
 * over. The account in use applies to the search as well as to the opened page.
 */
import { useQuery } from "@tanstack/react-query";
import { useRef, useState } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { notionPageIdFromUrl } from "@/renderer/connectors/connected-resource";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { SearchField } from "@/renderer/design/composites/menus/search-field";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Text } from "@/renderer/design/foundation/typography/text";
import { LoadFailure } from "@/renderer/pages/conversation/documents/load-failure";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { connectorQueryKeys } from "@/renderer/platform/query/query-keys";
import { AccountRow } from "./account-row";
import { ResourcePage } from "./resource-page";
import { ResourcePanel } from "./resource-panel";
import type { ThreadResources } from "./thread-resources";
import { useConnectedAccounts } from "./use-connected-accounts";

type Props = Readonly<{ resources: ThreadResources; onClose(): void }>;

/** Finds a page by its title or its link, and shows it. */
export function NotionPages({ resources, onClose }: Props) {
  const { accounts, account, choose, isPending, hasFailed, retry } = useConnectedAccounts(
    resources,
    "notion",
  );
  const track = useTrackAction();
  // What stands in the field, untrimmed. It is sent nowhere until the form is submitted.
  const [text, setText] = useState("");
  // Undefined until the first search by words, and again after a change of account; FoundPages
  // isn't rendered then.
  const [query, setQuery] = useState<string>();
  // Nothing sets it back, so closing the opened page calls onClose and doesn't return to the
  // search.
  const [pageId, setPageId] = useState<string>();
  const search = useRef<HTMLInputElement>(null);
  // The hooks of this component all stand above this return, because React needs the same ones on
  // every render.
  if (pageId && account) {
    const request = { provider: "notion", account: account.handle, resourceId: pageId } as const;
    return <ResourcePanel resources={resources} request={request} onClose={onClose} />;
  }

  // Prefers a link to words. An opened link leaves the last query untouched, and a blank text does
  // neither.
  const find = track("notion_search", () => {
    const wanted = text.trim();
    const linkedPageId = notionPageIdFromUrl(wanted);
    // A pasted link would find little as a search text, so its page id skips the search
    // altogether.
    if (linkedPageId) setPageId(linkedPageId);
    else if (wanted) setQuery(wanted);
  });
  return (
    <ResourcePage
      screen="NotionPages"
      provider="notion"
      title={providerTitle("notion")}
      onClose={onClose}
      initialFocus={search}
    >
      {account && (
        <FormStack
          gap="sm"
          onSubmit={(event) => {
            // Keeps the browser from submitting the form itself, which would load the page anew
            // and lose the state.
            event.preventDefault();
            find();
          }}
        >
          <OptionGroup>
            <AccountRow
              {...{ accounts, account }}
              onChoose={(handle) => {
                choose(handle);
                // Otherwise FoundPages would at once send the old words to the newly chosen
                // account. The text stays in the field, so one press searches for it there.
                setQuery(undefined);
              }}
            />
          </OptionGroup>
          <SearchField
            label={rendererCopy["notion.pages.search"]}
            value={text}
            onValueChange={setText}
            inputRef={search}
          />
          <Button type="submit" variant="secondary" disabled={!text.trim()}>
            {rendererCopy["notion.pages.find"]}
          </Button>
        </FormStack>
      )}
      {isPending && <Spinner label={rendererCopy["common.status.checking"]} />}
      {hasFailed && <LoadFailure message={rendererCopy["notion.pages.error"]} onRetry={retry} />}
      {!account && !isPending && !hasFailed && <Text>{rendererCopy["notion.pages.connect_first"]}</Text>}
      {account && query && (
        <FoundPages {...{ resources, query }} account={account.handle} onOpen={setPageId} />
      )}
    </ResourcePage>
  );
}

/**
 * The account is a handle, and the query has been trimmed and isn't empty, as the parent renders
 * this with both set.
 */
type FoundProps = Readonly<{
  resources: ThreadResources;
  account: string;
  query: string;
  onOpen(pageId: string): void;
}>;

/**
 * Lists the results of one search. A new query changes the key, so it shows the spinner again
 * unless that answer is cached.
 */
function FoundPages({ resources, account, query, onOpen }: FoundProps) {
  const track = useTrackAction();
  const {
    data: pages,
    isPending,
    refetch,
  } = useQuery({
    queryKey: connectorQueryKeys.notionSearch(account, query),
    // The account is in the key as well as in the request, so the same words in two accounts are
    // kept apart.
    queryFn: ({ signal }) => resources.pages.search(account, query, signal),
  });
  if (isPending) return <Spinner label={rendererCopy["common.status.checking"]} />;
  // No data after loading means that the search failed. If a later refetch fails, the earlier
  // results remain and are still shown.
  if (!pages)
    return <LoadFailure message={rendererCopy["notion.pages.error"]} onRetry={() => void refetch()} />;
  if (pages.length === 0) return <Text>{rendererCopy["notion.pages.empty"]}</Text>;
  // Pressing a row sets the page id in NotionPages, which then replaces this list and the form
  // with the page.
  return (
    <OptionGroup>
      {pages.map(({ id, title }) => (
        <Row
          key={id}
          leading={<BrandLogo brand="notion" size={22} />}
          title={<bdi>{title}</bdi>}
          opens
          onClick={track("notion_page", () => onOpen(id))}
        />
      ))}
    </OptionGroup>
  );
}
