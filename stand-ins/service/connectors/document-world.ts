/** A document at a provider. */
export type DocumentRecord = Readonly<{
  /**
   * Has to be unique among the documents, because a lookup by id takes the first match.
   */
  id: string;
  /**
   * Decides which accounts can reach the document. A "drive" document is a file that is neither a
   * text document nor a sheet.
   */
  kind: "docs" | "sheets" | "drive" | "notion";
  title: string;
  /**
   * Left out for Notion pages.
   */
  mime_type?: string;
  url: string;
  text: string;
  /** The text stops before the document does. */
  partial: boolean;
}>;

/**
 * Markdown with a heading, a table, bold text and a list, so that a client has each of them to
 * show.
 */
const PLAN = `# Spring catalogue

Twelve plants, one spread each. Priya draws, Jonas prints.

| Week | What | Who |
| --- | --- | --- |
| 14 | Texts are final | Robin |
| 15 | Proofs | Jonas |
| 17 | **At the printer** | Jonas |

- Ask the nursery about the ferns
- Settle the paper: it’s still too thin`;

const PACKING = `## For everybody

- Passport or identity card
- Shoes with grip, for the cobbles
- A light rain jacket

## Theo brings

The speaker, the cards and far too much coffee.`;

/**
 * Twelve files, more than two of the picker's pages of five. The six newsletters begin alike, so a
 * search for "newsletter" also runs over one page. The PDF and the SVG have no text, and the long
 * interview is marked as partial.
 */
export const GOOGLE_FILES: readonly DocumentRecord[] = [
  doc("Spring catalogue", PLAN),
  sheet(
    "Printing costs",
    "| Paper | Sheets | Price |\n| --- | --- | --- |\n| Matt | 500 | €84 |\n| Laid | 500 | €112 |",
  ),
  file("Proofs.pdf", "application/pdf", ""),
  doc(
    "Interview with the nursery",
    `${"We grow from seed, and lose a third of it every year. ".repeat(200)}`,
    true,
  ),
  file("Logo.svg", "image/svg+xml", ""),
  ...["April", "May", "June", "July", "August", "September"].map((month) =>
    doc(`Newsletter ${month}`, `What grew in ${month}, and what didn’t.`),
  ),
  sheet("Mailing list", "| Name | City |\n| --- | --- |\n| Ada | Porto |\n| Ben | Ghent |"),
];

/**
 * The type promises at least one page, so code can take the first without checking for undefined.
 * The last page is empty, for a client that has to show a document without text.
 */
export const NOTION_PAGES: readonly [DocumentRecord, ...DocumentRecord[]] = [
  page("2f1c0a7e-5b7d-4c1e-9a34-6d2f8b1e0c01", "Lisbon packing list", PACKING),
  page("2f1c0a7e-5b7d-4c1e-9a34-6d2f8b1e0c02", "Reading list", "1. The river book\n2. The one about bees"),
  page("2f1c0a7e-5b7d-4c1e-9a34-6d2f8b1e0c03", "Empty page", ""),
];

/**
 * The only helper that can mark a text as partial; the others set it to false.
 */
function doc(title: string, text: string, partial = false): DocumentRecord {
  const id = idOf(title);
  const url = `https://docs.google.com/document/d/${id}/edit`;
  return { id, kind: "docs", title, mime_type: "application/vnd.google-apps.document", url, text, partial };
}

function sheet(title: string, text: string): DocumentRecord {
  const id = idOf(title);
  const url = `https://docs.google.com/spreadsheets/d/${id}/edit`;
  const mime_type = "application/vnd.google-apps.spreadsheet";
  return { id, kind: "sheets", title, mime_type, url, text, partial: false };
}

/**
 * The caller gives the MIME type, since a plain file can be of any sort.
 */
function file(title: string, mime_type: string, text: string): DocumentRecord {
  const id = idOf(title);
  const url = `https://drive.google.com/file/d/${id}/view`;
  return { id, kind: "drive", title, mime_type, url, text, partial: false };
}

/**
 * The address joins the title and the id without its dashes, so "Reading list" begins its last
 * part with "Reading-list-". Only spaces are replaced, so a title with other special characters
 * would need more care.
 */
function page(id: string, title: string, text: string): DocumentRecord {
  const url = `https://www.notion.so/${title.replaceAll(" ", "-")}-${id.replaceAll("-", "")}`;
  return { id, kind: "notion", title, url, text, partial: false };
}

/**
 * Derived from the title, so the ids are the same in each run: "Proofs.pdf" becomes
 * "1-Proofs_pdf". Titles that differ only in punctuation or spaces would share an id.
 */
function idOf(title: string): string {
  return `1-${title.replace(/\W/g, "_")}`;
}
