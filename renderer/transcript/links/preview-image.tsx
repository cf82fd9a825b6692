import { type ReactNode, useLayoutEffect, useRef, useState } from "react";
import { useServiceReturn } from "@/renderer/design/foundation/hooks/use-service-return";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { MEDIA_TILE_STYLES } from "@/renderer/transcript/media/media-tile-styles";
import { usePictureAddress } from "@/renderer/transcript/media/use-picture-address";
import styles from "./link-card.module.css";

type Props = Readonly<{
  url: string | undefined;
  /** Shows all of the picture rather than filling the box. */
  isWhole?: boolean;
  /** Shows until the picture does. */
  placeholder?: ReactNode;
}>;

/** A picture from the open web in a box that has its size already. It gets no token and no referrer. */
export function PreviewImage({ url, ...rest }: Props) {
  const address = usePictureAddress(url);
  return address ? <LoadingImage key={address} url={address} {...rest} /> : rest.placeholder;
}

function LoadingImage({ url, isWhole, placeholder }: Props) {
  const element = useRef<HTMLImageElement>(null);
  const [phase, setPhase] = useState<"waiting" | "arriving" | "shown" | "failed">("waiting");
  useLayoutEffect(() => {
    if (element.current?.complete && element.current.naturalWidth > 0) setPhase("shown");
  }, []);
  useServiceReturn(phase === "failed", () => setPhase("waiting"));

  if (phase === "failed") return placeholder;
  return (
    <>
      {phase === "waiting" && placeholder}
      <img
        ref={element}
        src={url}
        alt=""
        draggable={false}
        referrerPolicy="no-referrer"
        className={classNames(styles.picture, phase !== "shown" && MEDIA_TILE_STYLES[phase])}
        data-whole={isWhole || undefined}
        onLoad={() => setPhase((now) => (now === "waiting" ? "arriving" : now))}
        onError={() => setPhase("failed")}
      />
    </>
  );
}
