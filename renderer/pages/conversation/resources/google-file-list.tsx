/*
 * Turns the state of a paged file query into what is on screen: a spinner, a failure, a note that
 * nothing was found, or rows with a button for more. The query belongs to the caller; this
 * component asks it to refetch or to fetch the next page and reports the picked file.
 */
import type { InfiniteData, UseInfiniteQueryResult } from "@tanstack/react-query";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import type { DriveFile, DriveFilesPage } from "@/renderer/connectors/drive-files-api";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { LoadFailure } from "@/renderer/pages/conversation/documents/load-failure";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { GoogleFileKind } from "./resource-request";

type Props = Readonly<{
  /**
   * The whole query result, since the button and the messages depend on its paging state as well
   * as on its files.
   */
  list: UseInfiniteQueryResult<InfiniteData<DriveFilesPage>>;
  onPick(file: DriveFile): void;
}>;

export function GoogleFileList({ list, onPick }: Props) {
  const track = useTrackAction();
  if (list.isPending) return <Spinner label={rendererCopy["common.status.checking"]} />;
  // Reached when the first page fails. If a later page fails, the earlier ones stay in data and
  // the message appears below them.
  if (!list.data)
    return <LoadFailure message={rendererCopy["drive.files.error"]} onRetry={() => void list.refetch()} />;

  // A file that was changed meanwhile comes again on the next page.
  const files = new Map(list.data.pages.flatMap((page) => page.files).map((file) => [file.id, file]));
  // The pages a, b and b, d give the map a, b, d: a repeated id keeps its first place but takes
  // the later data. An empty page may still name a successor, so "empty" is said only when none is
  // left; until then the button stays.
  if (files.size === 0 && !list.hasNextPage) return <Text>{rendererCopy["drive.files.empty"]}</Text>;
  // After a failed next page both the message and the button show, and pressing the button again
  // is the retry.
  return (
    <>
      <OptionGroup>
        {[...files.values()].map((file) => (
          <Row
            key={file.id}
            leading={<BrandLogo brand={kindOf(file)} size={22} />}
            title={<bdi>{file.name}</bdi>}
            onClick={track("drive_file_pick", () => onPick(file))}
          />
        ))}
      </OptionGroup>
      {list.isFetchNextPageError && (
        <ValidationMessage>{rendererCopy["drive.files.error"]}</ValidationMessage>
      )}
      {list.hasNextPage && (
        <Button
          variant="secondary"
          loading={list.isFetchingNextPage}
          onClick={track("drive_files_more", () => void list.fetchNextPage())}
        >
          {rendererCopy["drive.files.more"]}
        </Button>
      )}
    </>
  );
}

/**
 * Picks the logo by exact MIME type. Whatever is neither a Google document nor a spreadsheet, a
 * PDF for example, gets the one of Drive.
 */
function kindOf({ mimeType }: DriveFile): GoogleFileKind {
  if (mimeType === "application/vnd.google-apps.document") return "docs";
  return mimeType === "application/vnd.google-apps.spreadsheet" ? "sheets" : "drive";
}
