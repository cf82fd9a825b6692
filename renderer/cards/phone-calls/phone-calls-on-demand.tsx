import type { ComponentProps } from "react";
import placeStyles from "@/renderer/cards/kit/card-on-demand.module.css";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { onDemand } from "@/renderer/platform/on-demand";
import type { PhoneCallCardProps } from "@/renderer/transcript/notices/phone-call-cards";
import type { PhoneCallSheet } from "./phone-call-sheet";

const callCard = onDemand(() => import("./phone-call-card"));
const callSheet = onDemand(() => import("./phone-call-sheet"));

export function PhoneCallCardOnDemand(props: PhoneCallCardProps) {
  return (
    <PieceOnDemand piece={callCard} fallback={<div className={placeStyles.place} />}>
      {({ PhoneCallCard }) => <PhoneCallCard {...props} />}
    </PieceOnDemand>
  );
}

export function PhoneCallSheetOnDemand(props: ComponentProps<typeof PhoneCallSheet>) {
  const loaded = useOpenedOnDemand(callSheet, props.open, () => props.onOpenChange(false));
  return loaded && <loaded.PhoneCallSheet {...props} />;
}
