/*
 * Builds a link's preview out of the HTML copied with it. Open Graph data counts only if it names
 * exactly the pasted address; the anchor with that address fills the gaps. A picture is required
 * and is encoded anew, while the icon is optional and passed on as it came.
 */
import { createLogger } from "@/packages/log/logger";
import type { PastedLinkPreview } from "@/renderer/chat/model/link-preview";
import { encodePicture } from "@/renderer/composer/attachments/encode-picture";
import { parseClipboardHtml } from "./parse-clipboard-html";

const MAX_TITLE_CHARACTERS = 300;
/**
 * Compared with the whole data URL, prefix included, while the picture's limit applies to its
 * base64 alone.
 */
const MAX_ICON_CHARACTERS = 131_072;
const MAX_PICTURE_CHARACTERS = 1_048_576;
const PICTURE = { minSide: 100, maxSide: 800, quality: 0.8 };

const log = createLogger("composer");

/** A link's preview from the HTML that was copied with it. It asks the network for nothing. */
export async function readPastedLink(url: string, html: string): Promise<PastedLinkPreview | undefined> {
  const page = parseClipboardHtml(html);
  if (!page || !URL.canParse(url)) return undefined;

  // The attribute is compared as written, since the `href` property would normalize it, for
  // example by adding a slash after a bare host.
  const anchor = [...page.querySelectorAll("a")].find((each) => each.getAttribute("href") === url);
  const anchorImage = anchor?.querySelector("img");
  const property = (name: string) =>
    page.querySelector(`meta[property="og:${name}"]`)?.getAttribute("content");
  const describesLink = property("url") === url;

  const titles = [
    describesLink ? property("title") : undefined,
    anchorImage?.getAttribute("alt"),
    anchor?.getAttribute("title"),
    new URL(url).hostname,
  ];
  const title = titles.map((each) => each?.trim()).find(Boolean);
  // A missing or empty Open Graph picture gives way to the anchor's. One that is present but
  // unusable doesn't, and the link gets no preview.
  const picture = await readPicture((describesLink && property("image")) || anchorImage?.getAttribute("src"));
  if (!title || !picture) return undefined;
  // Cutting at 300 UTF-16 units can split a surrogate pair, so a half left at the end is dropped.
  return {
    url,
    title: title.slice(0, MAX_TITLE_CHARACTERS).replace(/\p{Surrogate}$/u, ""),
    icon: describesLink ? readIcon(page) : undefined,
    ...picture,
  };
}

async function readPicture(source: string | null | undefined) {
  const [, type, payload] = source?.match(/^data:(image\/(?:jpeg|png));base64,([a-z\d+/]+=*)$/i) ?? [];
  if (!payload) return undefined;
  try {
    // `atob` throws for an impossible length, such as 5 characters, and that too ends in the
    // `catch` as no picture.
    const bytes = Uint8Array.from(atob(payload), (byte) => byte.charCodeAt(0));
    const { encoded, width, height } = await encodePicture(new Blob([bytes], { type }), PICTURE);
    const image = await base64Of(encoded);
    return image.length <= MAX_PICTURE_CHARACTERS ? { image, width, height } : undefined;
  } catch (error) {
    log.debug("A pasted link has no usable picture", { error });
    return undefined;
  }
}

function readIcon(page: Element): string | undefined {
  const href = page.querySelector('link[rel~="icon" i]')?.getAttribute("href") ?? "";
  if (href.length >= MAX_ICON_CHARACTERS) return undefined;
  // The payload starts with the signature of a PNG file.
  return href.match(/^data:image\/png;base64,(iVBORw0KGgo[A-Za-z\d+/]+=*)$/)?.[1];
}

function base64Of(content: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    // Drops the data URL's prefix up to its first comma, which leaves the base64.
    reader.onload = () => resolve(String(reader.result).replace(/^.*?,/, ""));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(content);
  });
}
