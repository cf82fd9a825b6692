/*
 * Picks between an image and a styled span. The span stands in for art of another kind, an empty
 * URL or an image that failed to load, and both take their size from one CSS variable.
 */
import type { CSSProperties } from "react";
import type { IdeaArt as IdeaArtRecord } from "@/renderer/chat/model/ideas";
import { useFailedPicture } from "@/renderer/design/foundation/hooks/use-failed-picture";
import styles from "./idea-art.module.css";

type Props = Readonly<{ art: IdeaArtRecord; size: number }>;

/** An idea's little picture, or a pebble in its place. Decoration. */
export function IdeaArt({ art, size }: Props) {
  const url = art.kind === "picture" ? art.url : undefined;
  // Called without a URL too, because hooks must run in the same order on each render.
  const [hasFailed, fail] = useFailedPicture(url);
  const style = { "--size": `${size}px` } as CSSProperties;
  if (!url || hasFailed) return <span aria-hidden className={styles.pebble} style={style} />;
  return <img alt="" src={url} draggable={false} className={styles.picture} style={style} onError={fail} />;
}
