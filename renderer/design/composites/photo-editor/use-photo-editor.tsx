import { type ReactElement, use, useEffect, useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { countHeldSurface } from "@/renderer/design/composites/dialogs/page-hold";
import { FileChooser } from "@/renderer/design/composites/fields/file-chooser";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { ConvertHeifContext, drawablePicture } from "@/renderer/platform/media/drawable-picture";
import { onDemand } from "@/renderer/platform/on-demand";

const PHOTO_ACCEPT = "image/jpeg,image/png,image/webp";
const HEIF_ACCEPT = ",image/heic,image/heif";

const log = /* @__PURE__ */ createLogger("photos");

const photoEditor = onDemand(() => import("./photo-editor-dialog"));

type Options = Readonly<{
  /** Stores the square JPEG, or throws. The signal aborts when the owner goes away. */
  upload(photo: Blob, signal: AbortSignal): Promise<unknown>;
  onSaved?(photo: Blob): void;
  /** What to say when the file is no picture, and when the picture couldn't be saved. */
  messages: Readonly<{ load: string; save: string }>;
}>;

export type PhotoEditor = Readonly<{
  /** Opens the system's file chooser. */
  choose(): void;
  saving: boolean;
  loadError: string | undefined;
  /** The owner renders these two anywhere. */
  input: ReactElement;
  editor: ReactElement | undefined;
}>;

type Work = { url?: string; reading?: AbortController; upload?: AbortController };

/** From choosing a file, over framing it in a dialog, to its upload. The dialog loads with the first picture. */
export function usePhotoEditor({ upload, onSaved, messages }: Options): PhotoEditor {
  const convertHeif = use(ConvertHeifContext);
  const input = useRef<HTMLInputElement>(null);
  const work = useRef<Work>({}).current;
  const [image, setImage] = useState<HTMLImageElement>();
  const loaded = useOnDemand(photoEditor, image !== undefined);
  const [saving, setSaving] = useState(false);
  const [failure, setFailure] = useState<"load" | "save">();

  useEffect(
    () => () => {
      work.upload?.abort();
      releaseFile(work);
    },
    [work],
  );

  // The window asks before the framing is lost with its page, and before an upload is.
  useEffect(() => (image ? countHeldSurface() : undefined), [image]);

  async function read([file]: readonly File[]) {
    if (!file) return;
    close();
    work.reading = new AbortController();
    const { signal } = work.reading;
    try {
      const drawable = await drawablePicture(file, convertHeif, signal);
      signal.throwIfAborted();
      work.url = URL.createObjectURL(drawable);
      const picture = new Image();
      picture.src = work.url;
      await Promise.all([photoEditor.load(), picture.decode()]);
      signal.throwIfAborted();
      setImage(picture);
    } catch (error) {
      if (signal.aborted) return;
      log.warning("Could not read the chosen photo", { error });
      releaseFile(work);
      setFailure("load");
    }
  }

  async function save(exportPhoto: () => Promise<Blob>) {
    // Save can still be pressed while the dialog fades out.
    if (work.upload || !work.url) return;
    work.upload = new AbortController();
    const { signal } = work.upload;
    setSaving(true);
    setFailure(undefined);
    let photo: Blob | undefined;
    try {
      photo = await exportPhoto();
      signal.throwIfAborted();
      await upload(photo, signal);
    } catch (error) {
      if (signal.aborted) return;
      log.warning(photo ? "Could not upload the photo" : "Could not encode the photo", { error });
      setFailure("save");
      return;
    } finally {
      work.upload = undefined;
      setSaving(false);
    }
    if (signal.aborted) return;
    close();
    onSaved?.(photo);
  }

  function close() {
    releaseFile(work);
    setImage(undefined);
    setFailure(undefined);
  }

  return {
    choose: () => input.current?.click(),
    saving,
    loadError: failure === "load" ? messages.load : undefined,
    input: (
      <FileChooser
        ref={input}
        single
        accept={convertHeif ? PHOTO_ACCEPT + HEIF_ACCEPT : PHOTO_ACCEPT}
        onChoose={read}
      />
    ),
    editor: loaded && (
      <loaded.PhotoEditorDialog
        image={image}
        saving={saving}
        error={failure === "save" ? messages.save : undefined}
        onCancel={close}
        onSave={save}
      />
    ),
  };
}

function releaseFile(work: Work): void {
  work.reading?.abort();
  if (work.url) URL.revokeObjectURL(work.url);
  work.url = undefined;
}
