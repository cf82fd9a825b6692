/** The name of the frame that shows a document. The host gives the page the Escape that is pressed in it. */
export const DOCUMENT_READER_FRAME = "vesk-document-reader";
