import { useMemo } from "react";
import type { FoilVariant } from "@/renderer/foil/foil-variant";
import { CardCanvas } from "@/renderer/pages/new-chat/invitation-card/card-canvas";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { encodeQrCode } from "./qr-code-model";
import { qrFoilPainter } from "./qr-foil-painter";

const TILE_SIDE = 240;

type Props = Readonly<{ link: string; appearance: FoilVariant; label: string }>;

/** The QR code of a profile's link, on foil. */
export function ProfileQrTile({ link, appearance, label }: Props) {
  const card = useMemo(() => qrFoilPainter(encodeQrCode(link), appearance), [link, appearance]);
  return (
    <CardCanvas card={card} side={TILE_SIDE} label={rendererCopy["profile_qr.code"]({ handle: label })} />
  );
}
