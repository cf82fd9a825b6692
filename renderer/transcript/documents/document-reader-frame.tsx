import { use, useEffect, useRef, useState } from "react";
import { DOCUMENT_READER_FRAME } from "@/packages/desktop-contract/document-reader";
import type { ChatDocument, DocumentEdit, MessageAttachment } from "@/renderer/chat/model/attachment";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { appLanguage } from "@/renderer/platform/localization/app-language";
import { DocumentRequestContext } from "./document-contexts";
import styles from "./document-reader-frame.module.css";
import { createReaderLink } from "./reader-link";

type Props = Readonly<{
  file: MessageAttachment;
  document: ChatDocument;
  /** In the dark viewer, rather than filling its place. */
  modal?: boolean;
  /** The newest that is known, where that isn't the document's own. */
  revision?: number;
  /** False while another page covers it. */
  active?: boolean;
}>;

/** The service's page that shows a document and ticks its boxes. Key it by the file. */
export function DocumentReaderFrame({ file, document, modal = false, revision, active = true }: Props) {
  const frame = useRef<HTMLIFrameElement>(null);
  const request = use(DocumentRequestContext);
  const currentRequest = useStableCallback(
    () => request && ((edit?: DocumentEdit) => request(file.id, edit)),
  );
  const [address] = useState(() => readerAddress(file, document));
  const [link] = useState(() =>
    createReaderLink({ reader: () => frame.current?.contentWindow, request: currentRequest }),
  );

  useEffect(() => {
    window.addEventListener("message", link.onWindowMessage);
    return () => {
      window.removeEventListener("message", link.onWindowMessage);
      link.close();
    };
  }, [link]);

  const newest = revision ?? document.revision ?? 0;
  useEffect(() => link.announce(active ? newest : undefined), [link, active, newest]);

  return (
    <iframe
      ref={frame}
      name={DOCUMENT_READER_FRAME}
      title={document.title}
      src={address}
      referrerPolicy="no-referrer"
      allow="clipboard-write"
      // Without the right to an origin: it reaches neither this page nor anything stored.
      sandbox="allow-scripts allow-popups allow-popups-to-escape-sandbox"
      className={styles.frame}
      data-modal={modal || undefined}
      onLoad={link.probe}
    />
  );
}

function readerAddress({ url, downloadUrl }: MessageAttachment, { readerUrl }: ChatDocument): string {
  const address = new URL(readerUrl);
  const source = url ?? downloadUrl;
  if (source) address.searchParams.set("src", source);
  address.searchParams.set("lang", appLanguage);
  return address.href;
}
