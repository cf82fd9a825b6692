/*
 * Picks the picture for a confirmation method: the face scene for a passkey, otherwise a
 * provider's logo in a tile, where "email" is handed on as "mail" and drawn at 40 instead of 34.
 */
import { ProviderLogo } from "@/renderer/brands/provider-logo";
import { FACE_GLASS_SCENE } from "@/renderer/glass/hero/scenes/drawn-scenes";
import { StepHero } from "@/renderer/pages/onboarding/frame/step-hero";
import type { ConfirmationChoice } from "@/renderer/platform/sign-in/confirmation-choices";
import styles from "./method-art.module.css";

/** Shows the way in which the person confirms. */
export function MethodArt({ method }: Pick<ConfirmationChoice, "method">) {
  if (method === "passkey") return <StepHero scene={FACE_GLASS_SCENE} />;
  return (
    <span className={styles.tile}>
      <ProviderLogo provider={method === "email" ? "mail" : method} size={method === "email" ? 40 : 34} />
    </span>
  );
}
