import type { ReplyTarget } from "@/renderer/chat/model/message";
import { useMediaObjectUrl } from "@/renderer/transcript/media/use-media-object-url";
import styles from "./reply-thumbnail.module.css";

type Props = Readonly<{
  thumbnail: NonNullable<ReplyTarget["thumbnail"]>;
  /** In a bubble's quote, or above the composer's field. */
  size: "quote" | "strip";
}>;

/** It holds its place while it loads, and gives it up when it can't be shown. */
export function ReplyThumbnail({ thumbnail, size }: Props) {
  const { objectUrl, isFailed, fail } = useMediaObjectUrl(thumbnail.url);
  if (isFailed) return null;
  return (
    <span className={styles.thumbnail} data-size={size}>
      {objectUrl && <img src={objectUrl} alt="" decoding="async" draggable={false} onError={fail} />}
    </span>
  );
}
