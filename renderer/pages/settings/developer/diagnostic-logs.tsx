/*
 * Shows the client's log files in two nested dialogs: a row opens the list, and a row of the list
 * opens a viewer that can copy the text. The list component owns the one query, and the viewer
 * receives its file from that query's data, found by name. A refresh from either dialog therefore
 * renews both. The viewer itself keeps only the state of its copy button.
 */
import { useQuery } from "@tanstack/react-query";
import { type ReactNode, useState } from "react";
import type { DiagnosticLogs } from "@/packages/desktop-contract/runtime";
import { createLogger } from "@/packages/log/logger";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { TextArea } from "@/renderer/design/composites/fields/text-area";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { RefreshIcon, TextFileIcon } from "@/renderer/design/foundation/icons/icons";
import { Text } from "@/renderer/design/foundation/typography/text";
import type { HostSystem } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const log = createLogger("clipboard");

type LogFile = DiagnosticLogs[number];
type Props = Readonly<{ read: NonNullable<HostSystem["readDiagnosticLogs"]>; userId: string }>;

export function DiagnosticLogsBlock({ read, userId }: Props) {
  const track = useTrackAction();
  const [isOpen, setOpen] = useState(false);
  return (
    <OptionGroup title={rendererCopy["dev.diagnostics"]}>
      <Row
        opens
        leading={<TextFileIcon size={16} />}
        title={rendererCopy["dev.logs.files"]}
        onClick={track("debug_logs", () => setOpen(true))}
      />
      <Dialog panel open={isOpen} onOpenChange={setOpen}>
        <AnalyticsScreen name="DiagnosticLogFiles">
          <DiagnosticLogList read={read} userId={userId} />
        </AnalyticsScreen>
      </Dialog>
    </OptionGroup>
  );
}

/** The client's log files, read afresh at every opening. */
function DiagnosticLogList({ read, userId }: Props) {
  // Holds the name and not the file object, because each refetch brings new objects and the viewer
  // has to follow the new contents.
  const [selected, setSelected] = useState<LogFile["name"]>();
  // With both times at 0 a result is stale at once and leaves the cache when nobody observes it. A
  // later mount then starts out pending instead of showing old log text. The user id in the key
  // keeps the results of two accounts apart.
  const { data, isPending, isFetching, isError, refetch } = useQuery({
    queryKey: ["desktop", "diagnostic-logs", userId],
    // The wrapper keeps the context object that the query library passes to a queryFn away from
    // read.
    queryFn: () => read(),
    staleTime: 0,
    gcTime: 0,
  });
  // A name that is missing after a refetch gives undefined here, which also closes the viewer
  // dialog below.
  const file = data?.find(({ name }) => name === selected);
  // The dialog's open state follows file, while its content follows shownFile, so clearing the
  // selection doesn't have to empty the viewer in the same render.
  const shownFile = useLastDefined(file);
  // One element serves both dialogs. It is disabled during every fetch, the first one included, so
  // a second click can't start another.
  const refresh = (
    <IconButton
      label={rendererCopy["dev.logs.refresh"]}
      size="compact"
      disabled={isFetching}
      onClick={() => void refetch()}
    >
      <RefreshIcon size={16} />
    </IconButton>
  );

  // Pending holds only until there is a first result, so a refresh leaves the list standing. If a
  // refetch fails, the earlier data stays and the failure notice appears together with it.
  return (
    <>
      <DialogHeader title={rendererCopy["dev.logs.files"]} />
      <DialogBody>
        <OptionGroup>
          <Row title={rendererCopy["dev.logs.files"]} action={refresh} />
        </OptionGroup>
        {isPending && <Notice tone="waiting">{rendererCopy["dev.logs.loading"]}</Notice>}
        {isError && (
          <Notice action={{ label: rendererCopy["common.action.retry"], onClick: () => void refetch() }}>
            {rendererCopy["dev.logs.failed"]}
          </Notice>
        )}
        {data?.length === 0 && <Text tone="tertiary">{rendererCopy["dev.logs.empty"]}</Text>}
        {data && data.length > 0 && (
          <OptionGroup>
            {data.map(({ name }) => (
              <Row
                key={name}
                opens
                leading={<TextFileIcon size={16} />}
                title={name}
                onClick={() => setSelected(name)}
              />
            ))}
          </OptionGroup>
        )}
      </DialogBody>
      <Dialog panel open={file !== undefined} onOpenChange={() => setSelected(undefined)}>
        <AnalyticsScreen name="DiagnosticLogViewer">
          {shownFile && (
            <DiagnosticLogViewer
              key={shownFile.name}
              file={shownFile}
              hasFailed={isError}
              refresh={refresh}
            />
          )}
        </AnalyticsScreen>
      </Dialog>
    </>
  );
}

type ViewerProps = Readonly<{ file: LogFile; hasFailed: boolean; refresh: ReactNode }>;

/**
 * The list keys this component by file name, so another file starts with fresh copy state, while a
 * refresh of the same file keeps it.
 */
function DiagnosticLogViewer({ file: { name, contents }, hasFailed, refresh }: ViewerProps) {
  // Holds the copied text and not a flag. After copying "a", a refresh that brings "a b" makes the
  // comparison below fail, and the button offers to copy again.
  const [copied, setCopied] = useState<string>();
  const [hasCopyFailed, setCopyFailed] = useState(false);

  async function copy(): Promise<void> {
    try {
      // The browser may reject this, for instance when permission is denied, so the success state
      // is set only after the await.
      await navigator.clipboard.writeText(contents);
      setCopied(contents);
      setCopyFailed(false);
    } catch (error) {
      log.warning("Could not copy a log", { error });
      setCopyFailed(true);
    }
  }

  return (
    <>
      <DialogHeader title={name} />
      <DialogBody>
        <OptionGroup>
          <Row title={rendererCopy["dev.logs.viewer"]} action={refresh} />
        </OptionGroup>
        {hasFailed && <Notice>{rendererCopy["dev.logs.failed"]}</Notice>}
        <TextArea
          readOnly
          dir="ltr"
          size="regular"
          rows={20}
          label={rendererCopy["dev.logs.viewer"]}
          value={contents}
        />
        {hasCopyFailed && <Notice>{rendererCopy["dev.logs.actions_failed"]}</Notice>}
        <Button variant="secondary" onClick={copy}>
          {copied === contents ? rendererCopy["dev.logs.copied"] : rendererCopy["dev.logs.copy"]}
        </Button>
      </DialogBody>
    </>
  );
}
