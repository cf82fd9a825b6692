/*
 * Searches the files of one Google account by type and words and shows them page by page. What is
 * typed stays apart from what was last submitted, and the submitted words, the type and the
 * account's handle together form the query key. Changing any of these therefore starts another
 * list, which GoogleFileList renders. A press on a file or another account is passed up to the
 * parent.
 */
import { useInfiniteQuery } from "@tanstack/react-query";
import { type Ref, useState } from "react";
import type { ConnectorAccount } from "@/renderer/connectors/connector-account";
import type { DriveFile, DriveFilesApi } from "@/renderer/connectors/drive-files-api";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Select } from "@/renderer/design/composites/fields/select";
import { SearchField } from "@/renderer/design/composites/menus/search-field";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { connectorQueryKeys } from "@/renderer/platform/query/query-keys";
import { AccountRow } from "./account-row";
import { GoogleFileList } from "./google-file-list";
import { GOOGLE_FILE_KINDS, type GoogleFileKind } from "./resource-request";

type Props = Readonly<{
  files: DriveFilesApi;
  accounts: readonly ConnectorAccount[];
  account: ConnectorAccount;
  /** The type that it starts with. */
  kind: GoogleFileKind;
  /** Reaches the search field. */
  searchRef: Ref<HTMLInputElement>;
  /**
   * Gets the handle. The parent is expected to change the key with it, which discards the type,
   * text and query held here.
   */
  onChooseAccount(handle: string): void;
  onPick(file: DriveFile): void;
}>;

const KIND_OPTIONS = GOOGLE_FILE_KINDS.map((kind) => ({ value: kind, label: providerTitle(kind) }));

/** The files of one account. Key it by the account. */
export function GoogleFilesBrowser(props: Props) {
  const { files, accounts, account, searchRef, onChooseAccount, onPick } = props;
  const track = useTrackAction();
  // The prop counts at mounting alone; a later change of it has no effect on a mounted browser.
  const [kind, setKind] = useState(props.kind);
  // Changes with every keystroke and requests nothing by itself.
  const [text, setText] = useState("");
  // The words last submitted. Empty at the start, which lists files without searching for words.
  const [query, setQuery] = useState("");
  // Each combination of account, type and query has its own cached pages, so results of one search
  // are not appended to those of another. A new type takes effect at once, with the submitted
  // words and not those still being typed.
  const list = useInfiniteQuery({
    queryKey: connectorQueryKeys.driveFiles(account.handle, kind, query),
    // The token is undefined for the first page and comes from the page before for the others. The
    // signal lets the query cancel a request that is no longer wanted.
    queryFn: ({ signal, pageParam }) =>
      files.list(account.handle, { kind, query, pageToken: pageParam }, signal),
    initialPageParam: undefined as string | undefined,
    // A page without a token ends the list: hasNextPage becomes false and the button for more goes
    // away.
    getNextPageParam: ({ nextPageToken }) => nextPageToken,
  });
  // " fern " is searched as "fern", and submitting an empty field brings back the list without
  // words. Submitting the same words again leaves the key as it is, so it loads nothing anew.
  const search = track("drive_search", () => setQuery(text.trim()));

  // One limited or incomplete page among those loaded is enough to show its notice, which stands
  // above the list whatever page it came from.
  return (
    <>
      <FormStack
        gap="sm"
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load the page anew.
          event.preventDefault();
          search();
        }}
      >
        <OptionGroup>
          <AccountRow {...{ accounts, account }} onChoose={onChooseAccount} />
          <Row
            title={rendererCopy["drive.files.type"]}
            action={
              <Select
                label={rendererCopy["drive.files.type"]}
                options={KIND_OPTIONS}
                value={kind}
                onValueChange={(value) => setKind(value)}
              />
            }
          />
        </OptionGroup>
        <SearchField
          label={rendererCopy["drive.files.search"]}
          value={text}
          onValueChange={setText}
          inputRef={searchRef}
        />
        <Button type="submit" variant="secondary">
          {rendererCopy["drive.files.find"]}
        </Button>
      </FormStack>
      {list.data?.pages.some(({ limited }) => limited) && <Text>{rendererCopy["drive.files.limited"]}</Text>}
      {list.data?.pages.some(({ incomplete }) => incomplete) && (
        <ValidationMessage>{rendererCopy["drive.files.incomplete"]}</ValidationMessage>
      )}
      <GoogleFileList list={list} onPick={onPick} />
    </>
  );
}
