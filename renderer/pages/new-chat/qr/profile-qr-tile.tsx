/*
 * Turns a profile's link into a QR code, has it painted on foil and shows that as a glass scene,
 * labelled for the handle it is given.
 */
import { useMemo } from "react";
import type { FoilVariant } from "@/renderer/foil/foil-variant";
import { GlassHero } from "@/renderer/glass/hero/glass-hero";
import { qrGlassScene } from "@/renderer/glass/hero/scenes/card-scenes";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { encodeQrCode } from "./qr-code-model";
import { qrFoilPainter } from "./qr-foil-painter";

type Props = Readonly<{ link: string; appearance: FoilVariant; label: string }>;

/** The QR code of a profile's link, on foil. */
export function ProfileQrTile({ link, appearance, label }: Props) {
  // Encoding and tracing the code are repeated only when an input changes. The appearance is
  // compared by identity, so a caller should pass the same object on each render.
  const scene = useMemo(
    () =>
      qrGlassScene(
        qrFoilPainter(encodeQrCode(link), appearance),
        rendererCopy["profile_qr.code"]({ handle: label }),
      ),
    [link, appearance, label],
  );
  return <GlassHero scene={scene} />;
}
