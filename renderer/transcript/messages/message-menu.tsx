import { Fragment, type ReactNode, useState } from "react";
import type { LinkPreview } from "@/renderer/chat/model/link-preview";
import { MenuGroup, MenuItem, MenuSeparator, Submenu } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import {
  CloseIcon,
  CopyActionIcon,
  DeleteIcon,
  EditIcon,
  ForwardedIcon,
  LinkIcon,
  ReplyIcon,
  ReportIcon,
  RetryIcon,
} from "@/renderer/design/foundation/icons/icons";
import { useCopyText } from "@/renderer/design/foundation/notices/use-copy-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { localTimeOf } from "@/renderer/platform/service-clock";
import { CopyLinkMenuItem } from "@/renderer/threads/copy-link-menu-item";
import { previewTitleOf } from "@/renderer/transcript/links/preview-facts";
import { useMessageTarget, usePinPlaces } from "@/renderer/transcript/pins/message-pins";
import { PinDestinationItems } from "@/renderer/transcript/pins/pin-items";
import { attachmentCardId } from "@/renderer/transcript/pins/pinned-cards";
import type { MessageRow } from "@/renderer/transcript/rows/transcript-row";
import type { MessageActions, PendingActions, SavableFile } from "./message-actions";
import styles from "./message-menu.module.css";
import { type Reacting, ReactionPicker } from "./reaction-picker";
import { reportContentOf } from "./report-content";
import { SaveMenuItems, type SavePhase } from "./save-menu-items";
import type { CopiedSelection, MessageMenuOpening } from "./use-menu-opening";

type Props = Readonly<{
  row: MessageRow;
  offered: MessageActions;
  opening: MessageMenuOpening;
  reacting: Reacting | undefined;
  isSaving: boolean;
  onSavePhase(phase: SavePhase, file: SavableFile): void;
}>;

/** The rows of a message's menu. None comes or goes while it is open, though the message may arrive, or be written on. */
export function MessageMenu({ isSaving, onSavePhase, ...latest }: Props) {
  const track = useTrackAction();
  const [{ row, offered, opening, reacting, openedAt }] = useState(() => ({
    ...latest,
    openedAt: Date.now(),
  }));
  const { send, files, edit, remove, report } = offered;
  // What has arrived by then can only be deleted, which asks first.
  const cancel = send?.cancel && (latest.offered.remove ?? send.cancel);
  const reported = report && reportContentOf(row, opening);
  const picked = files.filter(({ id }) => id === opening.attachmentId);
  const pinTarget = useMessageTarget(
    row.messageId,
    row.isInProgress ? undefined : pinnableCardOf(row, opening.attachmentId),
  );
  const canPin = usePinPlaces(pinTarget).length > 0;
  const canEdit = edit && openedAt < localTimeOf(edit.until) && (reacting || remove);

  return separated({
    save: files.length > 0 && (
      <SaveMenuItems files={picked.length > 0 ? picked : files} isSaving={isSaving} onPhase={onSavePhase} />
    ),
    react: reacting && <ReactionPicker {...reacting} />,
    share: reacting
      ? shareItems(row, offered, opening, latest.row)
      : opening.selection && <CopyTextItem {...opening.selection} />,
    send: send && <PendingSendItems {...send} cancel={cancel} />,
    pin: canPin && <PinDestinationItems target={pinTarget} />,
    change: (canEdit || remove) && (
      <MenuGroup>
        {canEdit && (
          <MenuItem icon={<EditIcon />} onClick={track("message_edit", edit.run)}>
            {rendererCopy["chat.message.menu.edit"]}
          </MenuItem>
        )}
        {remove && (
          <MenuItem icon={<DeleteIcon />} destructive onClick={track("message_unsend", remove)}>
            {rendererCopy["chat.message.menu.delete"]}
          </MenuItem>
        )}
      </MenuGroup>
    ),
    report: reported && (
      <MenuGroup>
        <MenuItem
          icon={<ReportIcon />}
          destructive
          onClick={track(reported.kind === "message" ? "message_report" : "message_media_report", () =>
            report(reported),
          )}
        >
          {rendererCopy["moderation.report.action"]}
        </MenuItem>
      </MenuGroup>
    ),
  });
}

/** A file is pinned by itself where it is clear which one is meant. */
function pinnableCardOf(row: MessageRow, pickedId: string | undefined): string | undefined {
  if (row.kind !== "attachments") return row.cardId;
  const fileId = pickedId ?? (row.attachments.length === 1 ? row.attachments[0]?.id : undefined);
  return fileId ? attachmentCardId(fileId) : row.cardId;
}

function separated(sections: Readonly<Record<string, ReactNode>>): ReactNode {
  return Object.entries(sections)
    .filter(([, section]) => section)
    .map(([name, section], index) => (
      <Fragment key={name}>
        {index > 0 && <MenuSeparator />}
        {section}
      </Fragment>
    ));
}

function shareItems(
  row: MessageRow,
  { reply, forward, link }: MessageActions,
  { selection, pageUrl }: MessageMenuOpening,
  latest: MessageRow,
) {
  const hasText = row.kind === "text" && row.text !== "" && latest.kind === "text";
  const copied = selection ?? (hasText ? { text: latest.text } : undefined);
  const messageLink = link?.();
  if (!(reply || forward || copied || messageLink)) return undefined;
  return (
    <MenuGroup>
      {reply && (
        <MenuItem icon={<ReplyIcon />} onClick={reply}>
          {rendererCopy["chat.message.menu.reply"]}
        </MenuItem>
      )}
      {forward && (
        <MenuItem icon={<ForwardedIcon />} onClick={forward}>
          {rendererCopy["chat.message.menu.forward"]}
        </MenuItem>
      )}
      {copied && <CopyTextItem {...copied} />}
      {messageLink && (
        <CopyLinkMenuItem link={messageLink} elementId="message_copy_message_link">
          {rendererCopy["chat.message.menu.copy_message_link"]}
        </CopyLinkMenuItem>
      )}
      {row.kind === "text" && row.linkPreview && (
        <CopyPageLinkItems preview={row.linkPreview} pickedUrl={pageUrl} />
      )}
    </MenuGroup>
  );
}

/** For one page, or a submenu that asks which of several. */
function CopyPageLinkItems({
  preview,
  pickedUrl,
}: Readonly<{ preview: LinkPreview; pickedUrl: string | undefined }>) {
  const pages = [preview, ...preview.additionalPreviews];
  const label = rendererCopy["chat.message.menu.copy_page_link"];
  const page = pages.length === 1 ? preview : pages.find(({ url }) => url === pickedUrl);
  const copyItem = (url: string, name: string) => (
    <CopyLinkMenuItem key={url} link={url} elementId="message_copy_link">
      {name}
    </CopyLinkMenuItem>
  );
  if (page) return copyItem(page.url, label);
  return (
    <Submenu icon={<LinkIcon />} label={label}>
      {pages.map((each) => copyItem(each.url, previewTitleOf(each)))}
    </Submenu>
  );
}

function CopyTextItem({ text, forms }: Partial<CopiedSelection> & Readonly<{ text: string }>) {
  const copy = useCopyText({ message: rendererCopy["common.copied"] }, rendererCopy["common.copy_failed"]);
  return (
    <MenuItem icon={<CopyActionIcon />} onClick={() => copy(text, forms)}>
      {rendererCopy["chat.message.menu.copy"]}
    </MenuItem>
  );
}

function PendingSendItems({ cancel, retry, takeBack, dismiss, discard }: PendingActions) {
  return (
    <MenuGroup>
      {cancel && (
        <MenuItem icon={<CloseIcon />} onClick={cancel}>
          {rendererCopy["chat.message.action.cancel_sending"]}
        </MenuItem>
      )}
      {retry && (
        <MenuItem icon={<RetryIcon />} onClick={retry}>
          {rendererCopy["chat.message.action.retry"]}
        </MenuItem>
      )}
      {takeBack && (
        <MenuItem icon={<EditIcon />} onClick={takeBack}>
          {rendererCopy["chat.message.action.take_back"]}
        </MenuItem>
      )}
      {dismiss && (
        <MenuItem icon={<CloseIcon />} onClick={dismiss}>
          {rendererCopy["chat.message.action.dismiss"]}
          <span className={styles.detail}>{rendererCopy["chat.message.action.dismiss_detail"]}</span>
        </MenuItem>
      )}
      {discard && (
        <MenuItem icon={<DeleteIcon />} destructive onClick={discard}>
          {rendererCopy["chat.message.action.delete"]}
        </MenuItem>
      )}
    </MenuGroup>
  );
}
