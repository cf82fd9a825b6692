import { type ReactNode, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { AccessChoice } from "@/renderer/access/access-requests";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import {
  DialogBody,
  DialogCloseButton,
  DialogFooter,
  DialogHeader,
} from "@/renderer/design/composites/dialogs/dialog-parts";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useHeldRow } from "@/renderer/transcript/list/use-held-row";
import { useHasReaders } from "@/renderer/transcript/senders/thread-people";

export type RequestDialogProps = Readonly<{
  open: boolean;
  onOpenChange(open: boolean): void;
  /** The dialog closes once it succeeds. Each opening is a new dialog. */
  share(choice: AccessChoice): Promise<void>;
}>;

type Props = RequestDialogProps &
  Readonly<{
    title: string;
    description: string;
    /** Absent while the person hasn't chosen anything. */
    choice: AccessChoice | undefined;
    children: ReactNode;
  }>;

const log = createLogger("access");

/** Where a person chooses what the assistant gets. Nothing is shared before they press Share. */
export function AccessRequestDialog({
  open,
  onOpenChange,
  title,
  description,
  choice,
  share,
  children,
}: Props) {
  const [isSharing, setSharing] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  const tellUnseen = useUnseenFailure(open);
  useHeldRow(open);
  const hasReaders = useHasReaders();

  async function shareChoice(): Promise<void> {
    if (!choice || isSharing) return;
    setSharing(true);
    setFailed(false);
    try {
      await share(choice);
      // It stays busy, so that a press while it closes shares nothing again.
      onOpenChange(false);
    } catch (error) {
      log.warning("Could not share what a person chose", { error });
      setFailed(true);
      setSharing(false);
      tellUnseen({ message: title, detail: rendererCopy["threads.home.update_failed.title"], error });
    }
  }

  return (
    <Dialog
      size="compact"
      open={open}
      onOpenChange={onOpenChange}
      dismissible={!isSharing}
      // One is quickly chosen again.
      unsaved={choice !== undefined && "handles" in choice && choice.handles.length > 1}
    >
      <DialogHeader
        title={title}
        description={
          <>
            {description}
            {hasReaders && (
              <>
                <br />
                {rendererCopy["thread_settings.access.memory_chooser.warning_description"]}
              </>
            )}
          </>
        }
      />
      <DialogBody>{children}</DialogBody>
      <DialogFooter
        alert={hasFailed && <Notice>{rendererCopy["common.error.generic.desc"]}</Notice>}
        primary={
          <Button disabled={!choice} loading={isSharing} onClick={() => void shareChoice()}>
            {rendererCopy["chat.tool.access.share"]}
          </Button>
        }
      >
        <DialogCloseButton disabled={isSharing}>{rendererCopy["common.action.cancel"]}</DialogCloseButton>
      </DialogFooter>
    </Dialog>
  );
}
