import { useEffect, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { DialogBody } from "@/renderer/design/composites/dialogs/dialog-parts";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { TextSkeleton } from "@/renderer/design/foundation/typography/text-skeleton";
import { formatByteSize } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { type DocumentKind, documentKind } from "@/renderer/transcript/documents/document-kind";
import { FILE_KIND_STYLES } from "@/renderer/transcript/files/file-kinds";
import { filePresentation } from "@/renderer/transcript/files/file-presentation";
import { PdfFrame } from "@/renderer/transcript/files/pdf-frame";
import { WholeText } from "@/renderer/transcript/files/whole-text";
import { useMediaLoader } from "@/renderer/transcript/media/media-contexts";
import styles from "./file-preview.module.css";
import { LoadFailure } from "./load-failure";
import { MarkdownDocument } from "./markdown-document";

const log = createLogger("media");

type Content = Readonly<{ kind: "pdf"; blob: Blob } | { kind: "text"; text: string } | { kind: "failure" }>;

/** Key it by the file's address. */
export function FilePreview({ file }: Readonly<{ file: MessageAttachment }>) {
  const kind = documentKind(file);
  const { content, retry } = useContent(file, kind);
  const { title } = filePresentation(file);
  if (content?.kind === "pdf") return <PdfFrame title={title} blob={content.blob} className={styles.pdf} />;
  if (kind === "file") return <FileFacts file={file} />;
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

function useContent({ url, downloadUrl: address = url }: MessageAttachment, kind: DocumentKind) {
  const loader = useMediaLoader();
  const [attempt, setAttempt] = useState(0);
  const [content, setContent] = useState<Content>();

  useEffect(() => {
    if (kind === "file") return;
    const loading = new AbortController();
    const show = (loaded: Content) => loading.signal.aborted || setContent(loaded);
    load(address, loading.signal).then(show, (error: unknown) => {
      if (!loading.signal.aborted)
        log.warning("Could not load a file to show", { metadata: { attempt }, error });
      show({ kind: "failure" });
    });
    return () => loading.abort();

    async function load(from: string | undefined, signal: AbortSignal): Promise<Content> {
      if (!from) throw new Error("Missing attachment URL");
      const { blob } = await loader.load(from, signal);
      return kind === "pdf" ? { kind, blob } : { kind: "text", text: await blob.text() };
    }
  }, [loader, address, kind, attempt]);

  function retry() {
    setContent(undefined);
    setAttempt(attempt + 1);
  }

  return { content, retry };
}

function FileFacts({ file }: Readonly<{ file: MessageAttachment }>) {
  const { kind, title } = filePresentation(file);
  const { Glyph, hue } = FILE_KIND_STYLES[kind];
  return (
    <CenterBox>
      <div className={styles.facts}>
        <Glyph size={32} style={{ color: hue }} />
        <bdi className={styles.name}>{title}</bdi>
        <span className={styles.size}>{formatByteSize(file.sizeBytes)}</span>
      </div>
    </CenterBox>
  );
}
