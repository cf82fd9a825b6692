/*
 * Shows a document of a message as a preview card, and opens it when pressed. A call gets its day
 * and its people, other documents their excerpt, tags and cover. Where a `DocumentOpenerContext`
 * is provided, a press hands the file to it; elsewhere it sets `open`, which brings in the dialog.
 */
import { use, useState } from "react";
import type { ChatDocument, MessageAttachment } from "@/renderer/chat/model/attachment";
import { PeopleGroup } from "@/renderer/design/foundation/avatars/people-group";
import { PreviewCard } from "@/renderer/design/foundation/content/preview-card";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { onDemand } from "@/renderer/platform/on-demand";
import { usePictureAddress } from "@/renderer/transcript/media/use-picture-address";
import { callDocumentPeople, callSummaryTitle } from "./call-document";
import { DocumentOpenerContext } from "./document-contexts";

/**
 * The dynamic import keeps the dialog's code out of the first load.
 */
const documentDialog = onDemand(() => import("./document-dialog"));

type Props = Readonly<{ file: MessageAttachment; document: ChatDocument }>;

/** A document in a message. Key it by its file. */
export function DocumentCard({ file, document }: Props) {
  const openBeside = use(DocumentOpenerContext);
  const [open, setOpen] = useState(false);
  // `loaded` stays empty until the dialog's module is there, so the card is drawn without it at
  // first.
  const loaded = useOpenedOnDemand(documentDialog, open, () => setOpen(false));
  // A file with neither address can't be read, so its card gets no `onClick`.
  const hasAddress = Boolean(file.url ?? file.downloadUrl);
  const press = () => (openBeside ? openBeside(file) : setOpen(true));
  const { title, call } = document;
  return (
    <>
      {call ? (
        <PreviewCard
          document
          title={title}
          metadata={callSummaryTitle(call)}
          footer={call.people.length > 0 && <CallPeople call={call} />}
          onClick={hasAddress ? press : undefined}
        />
      ) : (
        <WrittenDocumentCard document={document} onClick={hasAddress ? press : undefined} />
      )}
      {loaded && <loaded.DocumentDialog {...{ file, document, open }} onOpenChange={setOpen} />}
    </>
  );
}

function WrittenDocumentCard({
  document: { title, excerpt, tags, cover },
  onClick,
}: Pick<Props, "document"> & Readonly<{ onClick: (() => void) | undefined }>) {
  // Holds the address that failed and not just a flag, so that a cover with a new address is tried
  // again.
  const [brokenCover, setBrokenCover] = useState<string>();
  const src = usePictureAddress(cover?.src);
  // After a failure the card is drawn as if it had no cover.
  const image =
    src && src !== brokenCover
      ? { src, alt: cover?.alt ?? "", onError: () => setBrokenCover(src) }
      : undefined;
  return <PreviewCard document {...{ title, excerpt, tags, image, onClick }} />;
}

/**
 * The faces alone would leave out who took part for a screen reader, so the names follow as one
 * hidden, localized list.
 */
function CallPeople({ call }: Readonly<{ call: NonNullable<ChatDocument["call"]> }>) {
  const { faces, names } = callDocumentPeople(call);
  return (
    <>
      <PeopleGroup layout="row" people={faces} size={24} />
      <span className={VISUALLY_HIDDEN_STYLE}>{names}</span>
    </>
  );
}
