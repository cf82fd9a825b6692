import { useEffect, useState } from "react";

type Props = Readonly<{ title: string; blob: Blob; className?: string }>;

/** A PDF in the platform's own view. */
export function PdfFrame({ title, blob, className }: Props) {
  const [url, setUrl] = useState<string>();
  useEffect(() => {
    // The frame has the page's origin, and the PDF view doesn't run in a sandbox. This type is what keeps
    // HTML or SVG that calls itself a PDF from running there.
    const pdf = URL.createObjectURL(blob.slice(0, blob.size, "application/pdf"));
    setUrl(pdf);
    return () => URL.revokeObjectURL(pdf);
  }, [blob]);
  return url && <iframe title={title} src={`${url}#toolbar=0`} className={className} />;
}
