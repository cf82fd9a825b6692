/*
 * Turns a press on a file into one of four outcomes: the opener beside the conversation takes it,
 * markdown or a PDF is previewed, or the file is saved. Where no such opener is in context,
 * `press` sets the phase to `inFlight` and `previewOrSave` loads the blob and picks the outcome. A
 * preview goes into state, the hook renders its dialog closed, and `open` then shows it. The phase
 * ends as `ready` or `failed`.
 */
import { type ReactNode, use, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { useLifetimeController } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { useLateOpening } from "@/renderer/design/foundation/notices/use-late-opening";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { isAbortError, NEVER_ABORTED } from "@/renderer/platform/async/abort";
import type { MediaLoader } from "@/renderer/platform/media/media-loader";
import { onDemand } from "@/renderer/platform/on-demand";
import { readText } from "@/renderer/platform/read-text";
import { DocumentOpenerContext } from "@/renderer/transcript/documents/document-contexts";
import { useMediaLoader } from "@/renderer/transcript/media/media-contexts";
import { saveBlob } from "@/renderer/transcript/media/save-media";
import type { ChipPhase } from "./file-chip";
import { filePresentation, isMarkdownFile, isPdfFile } from "./file-presentation";
import { loadAndRead } from "./load-and-read";
import type { PdfPreviewDialog } from "./pdf-preview-dialog";
import { type Pdf, readPdf } from "./read-pdf";
import type { TextDocumentSheet } from "./text-document-sheet";

export type FileOpener = Readonly<{
  phase: ChipPhase;
  /** Shows the file beside the conversation. Elsewhere it previews markdown and PDF, and saves anything else. */
  press(): Promise<void>;
  /** To be rendered beside the control. */
  preview: ReactNode;
}>;

/** Drawing a longer text would hold the page up for seconds, so it is saved like any other file. */
const MAX_MARKDOWN_BYTES = 200_000;

const log = createLogger("media");

/**
 * The dialogs are imported as types above and as modules only here, so their code isn't loaded
 * along with this hook.
 */
const textDocumentSheet = onDemand(() => import("./text-document-sheet"));
const pdfPreviewDialog = onDemand(() => import("./pdf-preview-dialog"));

/**
 * The component is kept with its data, so a preview in state can be drawn without another wait.
 */
type Preview = Readonly<
  | { kind: "markdown"; View: typeof TextDocumentSheet; blob: Blob; text: string }
  | { kind: "pdf"; View: typeof PdfPreviewDialog; pdf: Pdf }
>;

/** What a press on a file does. Key its control by the file. */
export function useFileOpener(file: MessageAttachment): FileOpener {
  const loader = useMediaLoader();
  const openBeside = use(DocumentOpenerContext);
  const [phase, setPhase] = useState<ChipPhase>("ready");
  const [preview, setPreview] = useState<Preview>();
  const [open, setOpen] = useState(false);
  const lifetime = useLifetimeController();
  const beginOpening = useLateOpening();
  const tellUnseen = useUnseenFailure();
  const filename = filePresentation(file).title;

  async function press() {
    if (openBeside) return openBeside(file);
    // A second press during a load would load the file twice and could save it twice. After
    // `failed` a press goes through, which makes it the retry.
    if (phase === "inFlight") return;
    if (preview?.kind === "pdf") return setOpen(true);
    setPhase("inFlight");
    const openLate = beginOpening();
    try {
      const loaded = await previewOrSave(loader, file);
      setPreview(loaded);
      setPhase("ready");
      // `undefined` means that the file was saved and there is nothing to open. The preview is set
      // first, so the dialog has its content when `open` turns true.
      if (loaded) openLate(() => setOpen(true), lifetime.current.signal);
    } catch (error) {
      // An abort isn't logged but still ends the phase, or else the check for `inFlight` would
      // swallow each later press.
      if (!isAbortError(error)) log.warning("Could not load a file", { error });
      setPhase("failed");
      tellUnseen({ detail: filename, error });
    }
  }

  const dialog = { filename, open, onOpenChange: setOpen };
  return {
    phase,
    press,
    preview: (
      <>
        {preview?.kind === "markdown" && <preview.View {...dialog} blob={preview.blob} text={preview.text} />}
        {preview?.kind === "pdf" && <preview.View {...dialog} fileId={file.id} pdf={preview.pdf} />}
      </>
    ),
  };
}

async function previewOrSave(loader: MediaLoader, file: MessageAttachment): Promise<Preview | undefined> {
  const address = file.downloadUrl ?? file.url;
  // In an async function this rejects, so `press` treats it like a failed load.
  if (!address) throw new Error("The file has no address");
  // A save goes on when its row leaves the view.
  return loadAndRead(loader, address, NEVER_ABORTED, async (blob) => {
    // The limit itself still counts: 200,000 bytes are previewed, while 200,001 fall through to
    // the checks below.
    if (isMarkdownFile(file) && blob.size <= MAX_MARKDOWN_BYTES) {
      // Loaded side by side, so the wait is that of the slower one and not the sum.
      const [{ TextDocumentSheet }, text] = await Promise.all([textDocumentSheet.load(), readText(blob)]);
      return { kind: "markdown", View: TextDocumentSheet, blob, text };
    }
    if (isPdfFile(file)) {
      const [{ PdfPreviewDialog }, pdf] = await Promise.all([pdfPreviewDialog.load(), readPdf(blob)]);
      return { kind: "pdf", View: PdfPreviewDialog, pdf };
    }
    saveBlob(blob, file.filename);
    return undefined;
  });
}
