import { type ComponentProps, useEffect, useState } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { personGroundFor } from "@/renderer/design/foundation/tokens/person-color";
import { networkStatus } from "@/renderer/platform/page-events";
import styles from "./avatar.module.css";
import { INITIALS_SCALE, initialsOf } from "./initials";

export type AvatarEdge = "subtle";

type Props = Omit<ComponentProps<"span">, "children"> &
  Readonly<{
    src?: string | null;
    name: string;
    /** Picks the colour behind the initials: the person's id, where there is one. */
    seed?: string;
    size: number;
    hasShadow?: boolean;
    edge?: AvatarEdge;
  }>;

/** A person's picture, or their initials until there is one. Decorative: the caller names the person. */
export function Avatar({
  src,
  name,
  seed = name,
  size,
  hasShadow = true,
  edge,
  className,
  style,
  ...rest
}: Props) {
  const [loadedSrc, setLoadedSrc] = useState<string>();
  const [failedSrc, setFailedSrc] = useState<string>();
  const hasPicture = !!src && loadedSrc === src;
  const hasFailed = !!src && failedSrc === src;

  useEffect(() => {
    if (!hasFailed) return;
    return networkStatus.subscribe(() => networkStatus.getSnapshot() && setFailedSrc(undefined));
  }, [hasFailed]);

  return (
    <span
      aria-hidden="true"
      {...rest}
      // Drawn by the style sheet, so that they are no part of a row's text when it is searched or copied.
      data-initials={hasPicture ? undefined : initialsOf(name)}
      data-shadow={hasShadow ? "" : undefined}
      data-edge={edge}
      className={classNames(styles.avatar, className)}
      style={{
        inlineSize: size,
        blockSize: size,
        fontSize: size * INITIALS_SCALE,
        backgroundColor: hasPicture ? undefined : personGroundFor(seed),
        ...style,
      }}
    >
      {src && !hasFailed && (
        <img
          key={src}
          // A picture from the cache shows in the first frame, without a flash of initials.
          ref={(image) => {
            if (image?.complete && image.naturalWidth > 0) setLoadedSrc(src);
          }}
          src={src}
          alt=""
          referrerPolicy="no-referrer"
          draggable={false}
          className={styles.picture}
          onLoad={() => setLoadedSrc(src)}
          onError={() => setFailedSrc(src)}
        />
      )}
    </span>
  );
}
