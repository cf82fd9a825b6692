import { use, useEffect, useLayoutEffect, useRef, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { hasPdfForm } from "./has-pdf-form";
import { PdfFormContext } from "./pdf-forms";

type Props = Readonly<{
  fileId: string;
  title: string;
  blob: Blob;
  /** False as soon as it begins to leave. */
  open: boolean;
  className?: string;
  /** It is a form, which the viewer itself saves as it was filled in. */
  onForm(): void;
}>;

type Pdf = Readonly<{ blob: Blob; isForm: boolean }>;

/** A PDF in the platform's own view. */
export function PdfFrame({ blob, onForm, ...props }: Props) {
  const [pdf, setPdf] = useState<Pdf>();
  const reportForm = useStableCallback(onForm);
  useEffect(() => {
    let isWanted = true;
    // The frame has the page's origin, and the PDF view doesn't run in a sandbox. This type is what keeps
    // HTML or SVG that calls itself a PDF from running there.
    const typed = blob.slice(0, blob.size, "application/pdf");
    hasPdfForm(typed).then((isForm) => {
      if (!isWanted) return;
      setPdf({ blob: typed, isForm });
      if (isForm) reportForm();
    });
    return () => {
      isWanted = false;
    };
  }, [blob, reportForm]);
  if (!pdf) return null;
  return pdf.isForm ? <PdfForm {...props} blob={pdf.blob} /> : <PlainPdf {...props} blob={pdf.blob} />;
}

type ContentProps = Omit<Props, "onForm">;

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
