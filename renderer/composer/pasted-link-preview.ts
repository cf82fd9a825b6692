import { createLogger } from "@/packages/log/logger";
import type { PastedLinkPreview } from "@/renderer/chat/model/link-preview";

export type ReadPastedLink = (url: string, html: string) => Promise<PastedLinkPreview | undefined>;

type Needs = Readonly<{ read?: ReadPastedLink; onChange(): void }>;

const log = createLogger("composer");
const MAX_URL_LENGTH = 8192;

/** The preview of the link that was pasted last, made from the clipboard alone. */
export function createPastedLinkPreview({ read, onChange }: Needs) {
  let preview: PastedLinkPreview | undefined;
  let requests = 0;

  return {
    /** It is offered only while the text is that link and nothing else. */
    offeredFor: (text: string) => (preview && preview.url === text.trim() ? preview : undefined),

    prepare(url: string, html: string): void {
      const request = ++requests;
      preview = undefined;
      onChange();
      if (!read || !html || !isPreviewable(url)) return;
      read(url, html).then(
        (result) => {
          if (request !== requests || result?.url !== url) return;
          preview = result;
          onChange();
        },
        // The link is sent all the same, and the service makes its own preview.
        () => log.debug("A pasted link gave no preview"),
      );
    },
  };
}

function isPreviewable(url: string): boolean {
  return url.length <= MAX_URL_LENGTH && /^https:\/\/\S+$/i.test(url) && URL.canParse(url);
}
