import { hasPdfForm } from "./has-pdf-form";

export type Pdf = Readonly<{ blob: Blob; isForm: boolean }>;

export async function readPdf(file: Blob): Promise<Pdf> {
  // The frame has the page's origin, and the PDF view doesn't run in a sandbox. This type is what keeps
  // HTML or SVG that calls itself a PDF from running there.
  const blob = file.slice(0, file.size, "application/pdf");
  return { blob, isForm: await hasPdfForm(blob) };
}
