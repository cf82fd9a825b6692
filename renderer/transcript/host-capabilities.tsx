import { createContext, type ReactNode, use, useMemo } from "react";
import type { PastedLinkPreview } from "@/renderer/chat/model/link-preview";
import type { PhotoLibrary } from "@/renderer/platform/host/photo-library";
import type { TextDetection } from "@/renderer/platform/host/system";
import type { MapPictures } from "@/renderer/platform/media/map-pictures";

export type MapsTarget = Readonly<{
  kind: "place" | "directions";
  address: string;
  /** Where it is, for an address that alone could be elsewhere. */
  coordinates?: Readonly<{ latitude: number; longitude: number }>;
}>;

/** What only the platform around a conversation can do. Absent means that it can't. */
export type HostCapabilities = Readonly<{
  textDetector?: TextDetection;
  /** Opens a link that belongs to the app inside it, and says whether it was one. */
  openOwnLink?(link: string): boolean;
  openMaps?(target: MapsTarget): void;
  mapPictures?: MapPictures;
  openPhoto?: PhotoLibrary["open"];
  readPastedLink?(url: string, html: string): Promise<PastedLinkPreview | undefined>;
}>;

/** What it isn't given stays as the enclosing provider has it. */
export function HostCapabilitiesProvider(props: HostCapabilities & Readonly<{ children: ReactNode }>) {
  const outer = useHostCapabilities();
  const {
    textDetector = outer.textDetector,
    openOwnLink = outer.openOwnLink,
    openMaps = outer.openMaps,
    mapPictures = outer.mapPictures,
    openPhoto = outer.openPhoto,
    readPastedLink = outer.readPastedLink,
  } = props;
  const capabilities = useMemo(
    () => ({ textDetector, openOwnLink, openMaps, mapPictures, openPhoto, readPastedLink }),
    [textDetector, openOwnLink, openMaps, mapPictures, openPhoto, readPastedLink],
  );
  return <HostCapabilitiesContext value={capabilities}>{props.children}</HostCapabilitiesContext>;
}

export function useHostCapabilities(): HostCapabilities {
  return use(HostCapabilitiesContext);
}

const HostCapabilitiesContext = createContext<HostCapabilities>({});
