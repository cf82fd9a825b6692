import { type ComponentProps, useState } from "react";
import { useFailedPicture } from "@/renderer/design/foundation/hooks/use-failed-picture";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { personGroundFor } from "@/renderer/design/foundation/tokens/person-color";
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
  const [hasFailed, fail] = useFailedPicture(src);
  const hasPicture = !!src && loadedSrc === src;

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
          onError={fail}
        />
      )}
    </span>
  );
}
