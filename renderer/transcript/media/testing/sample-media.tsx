/*
 * Gives the media tests their attachments, drawings and a page to show them on. `addressOf` puts a
 * filename into an address, and the `fetch` in `showMedia` takes it out again to ask `serve` for
 * the content, so a test can speak of files by name alone. What is set up here for a test is
 * undone when it finishes.
 */
import type { ReactNode } from "react";
import { onTestFinished } from "vitest";
import { render } from "vitest-browser-react";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import "@/renderer/design/foundation/tokens/tokens.css";
import { createMediaLoader } from "@/renderer/platform/media/media-loader";
import { MediaLoaderContext } from "@/renderer/transcript/media/media-contexts";
import clipPath from "./two-seconds.mp4?no-inline";

export const CLIP_URL = new URL(clipPath, location.href).href;

/** Marks the test's window when it runs. */
export const HOSTILE_SCRIPT = "<script>parent.document.body.dataset.hacked = 'yes'</script>";

/**
 * Encoded, so that a slash in a name doesn't split the last part, which `showMedia` reads back.
 */
export const addressOf = (filename: string) => `https://api.test/media/${encodeURIComponent(filename)}`;

/**
 * The name is also the id, so names within one strip must differ. `fields` come last and win over
 * the defaults.
 */
export function attachment(filename: string, fields: Partial<MessageAttachment> = {}): MessageAttachment {
  return {
    id: filename,
    url: addressOf(filename),
    filename,
    mimeType: "image/png",
    sizeBytes: 1500,
    ...fields,
  };
}

export function drawing(width = 400, height = 300, content = ""): Blob {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
    <rect width="100%" height="100%" fill="teal"/>${content}</svg>`;
  return new Blob([svg], { type: "image/svg+xml" });
}

/** Draws under a real loader. `serve` answers for a file's name, and nothing stands for a 404. */
export async function showMedia(
  content: ReactNode,
  serve: (filename: string) => Blob | undefined | Promise<Blob | undefined> = () => drawing(),
) {
  // Noted before the answer, so failed requests are in it, too.
  const asked: string[] = [];
  const loader = createMediaLoader({
    apiOrigin: "https://api.test",
    getToken: async () => "token",
    async fetch(url) {
      const filename = decodeURIComponent(String(url).split("/").at(-1) ?? "");
      asked.push(filename);
      const blob = await serve(filename);
      return new Response(blob, { status: blob ? 200 : 404 });
    },
  });
  onTestFinished(loader.dispose);
  const screen = await render(content, {
    wrapper: ({ children }) => <MediaLoaderContext value={loader}>{children}</MediaLoaderContext>,
  });
  return { screen, asked, loader };
}

/** Catches what the page would hand to the host for saving. */
export function watchSaves(): Readonly<{ filename: string; blob: Promise<Blob> }>[] {
  const saves: ReturnType<typeof watchSaves> = [];
  const { click } = HTMLAnchorElement.prototype;
  HTMLAnchorElement.prototype.click = function () {
    // The fetch has to start within the click, since `saveBlob` revokes the address right after
    // it.
    saves.push({ filename: this.download, blob: fetch(this.href).then((response) => response.blob()) });
  };
  onTestFinished(() => {
    HTMLAnchorElement.prototype.click = click;
  });
  return saves;
}
