/*
 * Loads a place's map in a light and a dark version, and frames it as a button or a plain box. The
 * hook and the component are separate so that a caller can learn whether there is a map before it
 * draws anything around it.
 */
import type { ReactNode } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import type { MapPictures } from "@/renderer/platform/media/map-pictures";
import { useMediaObjectUrl } from "@/renderer/transcript/media/use-media-object-url";
import styles from "./map-picture.module.css";

/** A place's map, to show in a `MapPicture` once it has loaded in both colour schemes. */
export function useMapPicture(picture: ReturnType<MapPictures>): ReactNode {
  const light = useMediaObjectUrl(picture.light);
  const dark = useMediaObjectUrl(picture.dark);
  // One version isn't enough: both images are put in the page together, and a caller takes
  // `undefined` as no map.
  if (!light.objectUrl || !dark.objectUrl) return undefined;
  return (
    <>
      <img alt="" src={light.objectUrl} draggable={false} onError={light.fail} />
      <img alt="" src={dark.objectUrl} draggable={false} onError={dark.fail} className={styles.dark} />
    </>
  );
}

type Props = Readonly<{ label: string; onOpen?(): void; className?: string; children: ReactNode }>;

export function MapPicture({ label, onOpen, className, children }: Props) {
  // Without `onOpen` there is nothing to press, and `label` goes unused: it names the button, as
  // the images have an empty `alt`.
  if (!onOpen) return <div className={classNames(styles.map, className)}>{children}</div>;
  return (
    <button
      type="button"
      aria-label={label}
      className={classNames(styles.map, styles.pressable, className)}
      onClick={onOpen}
    >
      {children}
    </button>
  );
}
