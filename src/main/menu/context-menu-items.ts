import type { ContextMenuParams, MenuItemConstructorOptions, WebContents } from "electron";
import { copy } from "@/src/main/localization/copy";
import { isExternalLinkUrl } from "@/src/main/pages/trusted-addresses";

/** What the page engine reports about a right-click, as far as the menu needs it. */
export type ContextMenuTarget = Pick<
  ContextMenuParams,
  | "x"
  | "y"
  | "isEditable"
  | "misspelledWord"
  | "dictionarySuggestions"
  | "mediaType"
  | "srcURL"
  | "linkURL"
  | "linkText"
  | "selectionText"
> & { editFlags: Pick<ContextMenuParams["editFlags"], "canCut" | "canCopy" | "canPaste" | "canSelectAll"> };

export type ContextMenuHost = Readonly<{
  platform: NodeJS.Platform;
  /** Opens a link as one that is clicked in the page. Without it, a link can only be copied. */
  openLink?: ((url: string) => void) | undefined;
  copyLink(link: Readonly<{ title: string; url: string }>): void;
}>;

type Items = MenuItemConstructorOptions[];

/** The menu for one right-click; empty where there is nothing to offer. */
export function contextMenuItems(
  target: ContextMenuTarget,
  page: WebContents,
  host: ContextMenuHost,
  allowsMedia: boolean,
): Items {
  const isLink =
    (target.mediaType === "none" || target.mediaType === "image") && isExternalLinkUrl(target.linkURL);
  const groups = [
    spellingItems(target, page),
    isLink ? linkItems(target, host) : lookUpItems(target, page, host),
    mediaItems(target, page, allowsMedia),
    editingItems(target, page),
  ];
  return groups
    .filter((group) => group.length > 0)
    .flatMap((group, index) => (index === 0 ? group : [{ type: "separator" as const }, ...group]));
}

function spellingItems(
  { isEditable, misspelledWord, dictionarySuggestions }: ContextMenuTarget,
  page: WebContents,
): Items {
  if (!isEditable || !misspelledWord) return [];
  return [
    ...dictionarySuggestions.map((word) => ({
      label: literalLabel(word),
      click: () => page.replaceMisspelling(word),
    })),
    {
      label: copy["context_menu.learn_spelling"],
      click: () => page.session.addWordToSpellCheckerDictionary(misspelledWord),
    },
  ];
}

function linkItems(
  { linkURL: url, linkText }: ContextMenuTarget,
  { openLink, copyLink }: ContextMenuHost,
): Items {
  return [
    ...(openLink ? [{ label: copy["context_menu.open_link"], click: () => openLink(url) }] : []),
    { label: copy["context_menu.copy_link"], click: () => copyLink({ title: linkText, url }) },
  ];
}

function lookUpItems(
  { selectionText }: ContextMenuTarget,
  page: WebContents,
  { platform }: ContextMenuHost,
): Items {
  const selected = selectionText.trim();
  if (platform !== "darwin" || !selected) return [];
  const label = copy["context_menu.look_up"]({ selection: literalLabel(shortenSelection(selected)) });
  return [{ label, click: () => page.showDefinitionForSelection() }];
}

function mediaItems(
  { mediaType, srcURL, x, y }: ContextMenuTarget,
  page: WebContents,
  allowsMedia: boolean,
): Items {
  const items: Items = [];
  if (mediaType === "image") {
    items.push({ label: copy["context_menu.copy_image"], click: () => page.copyImageAt(x, y) });
  }
  if (allowsMedia && srcURL && (mediaType === "image" || mediaType === "video")) {
    const label = copy[mediaType === "image" ? "context_menu.save_image" : "context_menu.save_video"];
    items.push({ label, click: () => page.downloadURL(srcURL) });
  }
  return items;
}

function editingItems({ isEditable, selectionText, editFlags }: ContextMenuTarget, page: WebContents): Items {
  const copyItem = { label: copy["menu.edit.copy"], enabled: editFlags.canCopy, click: () => page.copy() };
  if (!isEditable) return selectionText ? [copyItem] : [];
  return [
    { label: copy["menu.edit.cut"], enabled: editFlags.canCut, click: () => page.cut() },
    copyItem,
    { label: copy["menu.edit.paste"], enabled: editFlags.canPaste, click: () => page.paste() },
    { type: "separator" },
    { label: copy["menu.edit.select_all"], enabled: editFlags.canSelectAll, click: () => page.selectAll() },
  ];
}

const MAX_SELECTION_CLUSTERS = 25;

/** One line that a menu has room for, cut between characters as a person sees them. */
function shortenSelection(text: string): string {
  const line = text.replace(/\s+/g, " ");
  const clusters: string[] = [];
  // A selection may be a whole document, and segmenting all of it would hold up the host for seconds.
  for (const { segment } of new Intl.Segmenter().segment(line)) {
    if (clusters.length === MAX_SELECTION_CLUSTERS) return `${clusters.slice(0, -1).join("")}…`;
    clusters.push(segment);
  }
  return line;
}

/** Menus take a single "&" for the mark of an access key. */
function literalLabel(text: string): string {
  return text.replaceAll("&", "&&");
}
