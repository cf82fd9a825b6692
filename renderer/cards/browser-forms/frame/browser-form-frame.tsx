import { useEffect, useMemo, useRef, useState } from "react";
import type { BrowserFormModel } from "@/renderer/cards/browser-forms/browser-form-model";
import type { BrowserFormSnapshot } from "@/renderer/cards/browser-forms/browser-forms-api";
import { CONTROL_SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { buildBrowserFormDocument } from "./browser-form-document";
import styles from "./browser-form-frame.module.css";
import { createFrameLink } from "./frame-link";

type Props = Readonly<{ model: BrowserFormModel; page: BrowserFormSnapshot; title: string }>;

const BROWSER_FORM_FRAME_HEIGHT = 240;
const BROWSER_FORM_FRAME_MAX_HEIGHT = 600;

/** Shows a form without letting what is in it reach this page, a server or anything stored. */
export function BrowserFormFrame({ model, page, title }: Props) {
  const [height, setHeight] = useState(BROWSER_FORM_FRAME_HEIGHT);
  // What is typed in the frame must not outlast its page, also where the next one has the same HTML.
  const document = useMemo(() => `${buildBrowserFormDocument(page.html)}<!--${page.readAt}-->`, [page]);
  const connected = useRef<string>(undefined);
  const [link] = useState(() =>
    createFrameLink({
      model,
      onHeight: (pixels) =>
        setHeight(Math.min(Math.max(pixels, CONTROL_SIZES.field), BROWSER_FORM_FRAME_MAX_HEIGHT)),
    }),
  );
  useEffect(() => link.close, [link]);

  function connect(frame: HTMLIFrameElement): void {
    link.close();
    // A frame that loads again has left our document, or was made to.
    if (connected.current === document || !frame.contentWindow) return;
    connected.current = document;
    link.connect(frame.contentWindow);
  }

  return (
    <iframe
      title={title}
      srcDoc={document}
      sandbox="allow-scripts"
      className={styles.frame}
      style={{ blockSize: height }}
      onLoad={({ currentTarget }) => connect(currentTarget)}
    />
  );
}
