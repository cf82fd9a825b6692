import type { ComposerNotice, SendWait } from "@/renderer/composer/composer-model";
import { previewOf } from "@/renderer/composer/preview-of";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

export function ComposerNoticeText({ notice }: Readonly<{ notice: ComposerNotice }>) {
  switch (notice.reason) {
    case "limit":
      return (
        <>
          <strong>{rendererCopy["chat.attach.limit.title"]}</strong>{" "}
          {rendererCopy["chat.attach.limit.message"]}
        </>
      );
    case "tooLarge":
      return (
        <>
          <strong>{rendererCopy["chat.attach.file_failed.title"]({ filename: notice.filename })}</strong>{" "}
          {rendererCopy["chat.attach.too_large"]}
        </>
      );
    case "unsupportedImage":
      return rendererCopy["chat.attach.unsupported_image"];
    case "folder":
      return rendererCopy["chat.attach.folder"];
    case "fileFailed":
      return rendererCopy["chat.attach.file_failed.title"]({ filename: notice.filename });
    case "photoFailed":
      return rendererCopy["chat.attach.photo_failed.title"];
    case "filesWait":
      return rendererCopy["chat.attach.waits"];
    case "pastedTooLong":
      return rendererCopy["chat.composer.pasted_text.too_long"];
    case "uploading":
    case "uploadFailed":
      return sendWaitText(notice.reason);
    case "voiceFailed":
      return rendererCopy["group_call.microphone_unavailable"];
    case "sendFailed":
      return rendererCopy["common.error.generic.desc"];
    case "editCancelled":
      return <bdi>{previewOf(notice.edit.text)}</bdi>;
  }
}

export function sendWaitText(wait: SendWait): string {
  return wait === "uploading"
    ? rendererCopy["chat.composer.send_blocked.uploading"]
    : rendererCopy["chat.composer.send_blocked.failed"];
}
