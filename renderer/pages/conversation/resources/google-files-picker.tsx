import { useRef } from "react";
import type { DriveFile } from "@/renderer/connectors/drive-files-api";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { DialogBody } from "@/renderer/design/composites/dialogs/dialog-parts";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { Text } from "@/renderer/design/foundation/typography/text";
import { LoadFailure } from "@/renderer/pages/conversation/documents/load-failure";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { GoogleFilesBrowser } from "./google-files-browser";
import type { GoogleFileKind } from "./resource-request";
import { ResourceTitle } from "./resource-title";
import type { ThreadResources } from "./thread-resources";
import { useConnectedAccounts } from "./use-connected-accounts";

type Props = Readonly<{
  resources: ThreadResources;
  kind: GoogleFileKind;
  onClose(): void;
  onPick(file: DriveFile, account: string): void;
}>;

/** Finds a file of a connected Google account. */
export function GoogleFilesPicker({ resources, kind, onClose, onPick }: Props) {
  const { accounts, account, choose, isPending, hasFailed, retry } = useConnectedAccounts(resources, "drive");
  const search = useRef<HTMLInputElement>(null);
  const title = providerTitle(kind);
  return (
    <NavPage
      title={<ResourceTitle provider={kind}>{title}</ResourceTitle>}
      label={title}
      onBack={onClose}
      initialFocus={search}
    >
      <AnalyticsScreen name="GoogleFilesPicker">
        <DialogBody>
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
        </DialogBody>
      </AnalyticsScreen>
    </NavPage>
  );
}
