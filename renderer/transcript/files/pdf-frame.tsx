import { use, useEffect, useLayoutEffect, useRef, useState } from "react";
import { PdfFormContext } from "./pdf-forms";
import type { Pdf } from "./read-pdf";

type Props = Readonly<{
  fileId: string;
  title: string;
  /** The viewer itself saves a form, as it was filled in. */
  pdf: Pdf;
  /** False as soon as it begins to leave. */
  open: boolean;
  className?: string;
}>;

/** A PDF in the platform's own view. */
export function PdfFrame({ pdf, ...props }: Props) {
  return pdf.isForm ? <PdfForm {...props} blob={pdf.blob} /> : <PlainPdf {...props} blob={pdf.blob} />;
}

type ContentProps = Omit<Props, "pdf"> & Readonly<{ blob: Blob }>;

function PlainPdf({ title, blob, className }: ContentProps) {
  const [url, setUrl] = useState<string>();
  useEffect(() => {
    const pdf = URL.createObjectURL(blob);
    setUrl(pdf);
    return () => URL.revokeObjectURL(pdf);
  }, [blob]);
  return url && <iframe title={title} src={`${url}#toolbar=0`} className={className} />;
}

function PdfForm({ fileId, title, blob, open, className }: ContentProps) {
  const place = useRef<HTMLDivElement>(null);
  const forms = use(PdfFormContext);
  // Before the place leaves the document, and the form with it.
  useLayoutEffect(() => {
    if (open && place.current) return forms.show({ fileId, title, blob }, place.current);
  }, [forms, open, fileId, title, blob]);
  return <div ref={place} className={className} />;
}
