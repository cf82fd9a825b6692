/*
 * Data for a picture with one tile: a vault icon, drawn at whatever size the renderer asks for and
 * turned by -6 degrees.
 */
import { VaultIcon } from "@/renderer/design/foundation/icons/icons";
import { COLORS } from "@/renderer/design/foundation/tokens/tokens";
import type { GlassScene } from "@/renderer/pages/onboarding/hero/glass-hero";

export const VAULT_GLASS_SCENE: GlassScene = {
  width: 360,
  height: 280,
  label: "A chrome vault door in a glass tile",
  tiles: [
    {
      name: "Vault",
      art: (size) => <VaultIcon size={size} strokeWidth={1.3} />,
      tint: COLORS.untinted,
      side: 158,
      pose: { x: 0, y: 0, degrees: -6 },
    },
  ],
};
