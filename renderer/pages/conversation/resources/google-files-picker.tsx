/*
 * Lets a person pick a file from a connected Google account. It first settles which account to
 * use, showing a spinner, a failure or a hint to connect one, and then leaves searching and
 * listing to GoogleFilesBrowser. The picked file goes up together with the account's handle.
 */
import { useRef } from "react";
import type { DriveFile } from "@/renderer/connectors/drive-files-api";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { Text } from "@/renderer/design/foundation/typography/text";
import { LoadFailure } from "@/renderer/pages/conversation/documents/load-failure";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { GoogleFilesBrowser } from "./google-files-browser";
import { ResourcePage } from "./resource-page";
import type { GoogleFileKind } from "./resource-request";
import type { ThreadResources } from "./thread-resources";
import { useConnectedAccounts } from "./use-connected-accounts";

type Props = Readonly<{
  resources: ThreadResources;
  kind: GoogleFileKind;
  onClose(): void;
  /**
   * The account is the handle under which the file was listed.
   */
  onPick(file: DriveFile, account: string): void;
}>;

/** Finds a file of a connected Google account. */
export function GoogleFilesPicker({ resources, kind, onClose, onPick }: Props) {
  // Asks for Drive accounts whatever the kind is, because documents and spreadsheets are listed
  // through Drive too. The kind sets the title, the logo and the type that the browser starts
  // with.
  const { accounts, account, choose, isPending, hasFailed, retry } = useConnectedAccounts(resources, "drive");
  // Made here because the page takes it as initial focus, while the field that fills it sits in
  // the browser and is missing until there is an account.
  const search = useRef<HTMLInputElement>(null);
  // Keyed by handle, the browser starts over when another account is chosen. The hint to connect
  // waits until loading has ended without a failure, or it would flash up for people who have an
  // account.
  return (
    <ResourcePage
      screen="GoogleFilesPicker"
      provider={kind}
      title={providerTitle(kind)}
      onClose={onClose}
      initialFocus={search}
    >
      {isPending && <Spinner label={rendererCopy["common.status.checking"]} />}
      {hasFailed && <LoadFailure message={rendererCopy["drive.files.error"]} onRetry={retry} />}
      {account ? (
        <GoogleFilesBrowser
          key={account.handle}
          {...{ accounts, account, kind }}
          files={resources.files}
          searchRef={search}
          onChooseAccount={choose}
          onPick={(file) => onPick(file, account.handle)}
        />
      ) : (
        !isPending && !hasFailed && <Text>{rendererCopy["drive.files.connect_first"]}</Text>
      )}
    </ResourcePage>
  );
}
