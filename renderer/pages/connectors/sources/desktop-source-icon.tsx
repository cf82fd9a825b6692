/*
 * Picks the picture for a source on this computer and sets it in a tile of the given size.
 */
import { AppArtwork } from "@/renderer/brands/app-artwork";
import { FolderIcon, SystemThemeIcon } from "@/renderer/design/foundation/icons/icons";
import type { SourceName } from "@/renderer/device/device-sources";
import { DesktopSourceTile } from "@/renderer/pages/connectors/parts/connector-tiles";

/** The picture of one of this computer's sources: its app's, where it has one. */
export function DesktopSourceIcon({ source, size }: Readonly<{ source: SourceName; size: number }>) {
  return <DesktopSourceTile size={size}>{pictureOf(source, size)}</DesktopSourceTile>;
}

function pictureOf(source: SourceName, size: number) {
  // Keeps the icon at 20 parts of a 36-part tile: size 36 gives 20, and size 27 gives 15.
  const iconSize = Math.round((size * 20) / 36);
  if (source === "screen") return <SystemThemeIcon size={iconSize} />;
  if (source === "files") return <FolderIcon size={iconSize} />;
  // App artwork takes the full tile size, unlike the two icons above, which are drawn smaller.
  return <AppArtwork artwork={source} size={size} />;
}
