/*
 * Loads a file's bytes and shows them according to the kind of document: a PDF in its frame,
 * Markdown drawn, other text as it is. A kind that can't be shown gets its name, size and a save
 * button, and nothing is loaded for it. Loading lives in one hook whose content is undefined until
 * a result or a failure is in; a retry clears it and starts the same effect again.
 */
import { useEffect, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { DialogBody } from "@/renderer/design/composites/dialogs/dialog-parts";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { SaveIcon } from "@/renderer/design/foundation/icons/icons";
import { TextSkeleton } from "@/renderer/design/foundation/typography/text-skeleton";
import { formatByteSize } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { readText } from "@/renderer/platform/read-text";
import { type DocumentKind, documentKind } from "@/renderer/transcript/documents/document-kind";
import { FILE_KIND_STYLES } from "@/renderer/transcript/files/file-kinds";
import { filePresentation } from "@/renderer/transcript/files/file-presentation";
import { loadAndRead } from "@/renderer/transcript/files/load-and-read";
import { PdfFrame } from "@/renderer/transcript/files/pdf-frame";
import { type Pdf, readPdf } from "@/renderer/transcript/files/read-pdf";
import { WholeText } from "@/renderer/transcript/files/whole-text";
import { useMediaLoader } from "@/renderer/transcript/media/media-contexts";
import { useSaveFile } from "@/renderer/transcript/media/use-save-file";
import styles from "./file-preview.module.css";
import { LoadFailure } from "./load-failure";
import { MarkdownDocument } from "./markdown-document";

const log = createLogger("media");

type Content = Readonly<{ kind: "pdf"; pdf: Pdf } | { kind: "text"; text: string } | { kind: "failure" }>;

type Props = Readonly<{ file: MessageAttachment; open: boolean; onForm(): void }>;

/** Key it by the file's address. */
export function FilePreview({ file, open, onForm }: Props) {
  const kind = documentKind(file);
  const { content, retry } = useContent(file, kind);
  const { title } = filePresentation(file);
  // The caller may pass a new function with each render; a stable one keeps the effect below from
  // reporting the form again each time.
  const reportForm = useStableCallback(onForm);
  const isForm = content?.kind === "pdf" && content.pdf.isForm;
  useEffect(() => {
    if (isForm) reportForm();
  }, [isForm, reportForm]);
  if (content?.kind === "pdf")
    return <PdfFrame {...{ title, open }} fileId={file.id} pdf={content.pdf} className={styles.pdf} />;
  // Must come before the body below: nothing is ever loaded for this kind, so the skeleton would
  // stay for good.
  if (kind === "file") return <FileFacts file={file} />;
  // A PDF has returned above, so content that isn't text can only be a failure, and no content
  // means that it is still loading.
  return (
    <DialogBody>
      {content?.kind === "text" ? (
        kind === "markdown" ? (
          <MarkdownDocument text={content.text} />
        ) : (
          <WholeText text={content.text} />
        )
      ) : content ? (
        <LoadFailure message={rendererCopy["common.error.generic.desc"]} onRetry={retry} />
      ) : (
        <TextSkeleton label={rendererCopy["chat.document.loading"]} />
      )}
    </DialogBody>
  );
}

/**
 * The download address goes first, and the plain one stands in only where that is undefined.
 */
function useContent({ url, downloadUrl: address = url }: MessageAttachment, kind: DocumentKind) {
  const loader = useMediaLoader();
  const [attempt, setAttempt] = useState(0);
  const [content, setContent] = useState<Content>();

  // Runs again for another address, kind or attempt. It doesn't clear the old content itself,
  // which is why the component wants a key.
  useEffect(() => {
    if (kind === "file") return;
    const loading = new AbortController();
    // After the cleanup, a late result is dropped, so an earlier load can't overwrite a later one.
    const show = (loaded: Content) => loading.signal.aborted || setContent(loaded);
    // A load that was aborted also ends up here, but is neither logged nor shown.
    load(address, loading.signal).then(show, (error: unknown) => {
      if (!loading.signal.aborted)
        log.warning("Could not load a file to show", { metadata: { attempt }, error });
      show({ kind: "failure" });
    });
    return () => loading.abort();

    // Being async, it turns a missing address into a rejection, so that shows as a failure like
    // any other.
    async function load(from: string | undefined, signal: AbortSignal): Promise<Content> {
      if (!from) throw new Error("Missing attachment URL");
      return loadAndRead(loader, from, signal, async (blob) =>
        kind === "pdf" ? { kind, pdf: await readPdf(blob) } : { kind: "text", text: await readText(blob) },
      );
    }
  }, [loader, address, kind, attempt]);

  // Clearing brings the skeleton back at once; raising the attempt, say from 0 to 1, is what makes
  // the effect load again.
  function retry() {
    setContent(undefined);
    setAttempt(attempt + 1);
  }

  return { content, retry };
}

function FileFacts({ file }: Readonly<{ file: MessageAttachment }>) {
  const { kind, title } = filePresentation(file);
  const { Glyph, hue } = FILE_KIND_STYLES[kind];
  const { save, isSaving } = useSaveFile(file);
  return (
    <CenterBox>
      <div className={styles.facts}>
        <Glyph size={32} style={{ color: hue }} />
        <bdi className={styles.name}>{title}</bdi>
        <span className={styles.size}>{formatByteSize(file.sizeBytes)}</span>
        <Button
          variant="secondary"
          leading={<SaveIcon />}
          loading={isSaving}
          className={styles.save}
          onClick={save}
        >
          {rendererCopy["common.action.save"]}
        </Button>
      </div>
    </CenterBox>
  );
}
