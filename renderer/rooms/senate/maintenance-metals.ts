import { MeshStandardMaterial } from "three";

export type MaintenanceMetals = Readonly<{ dark: MeshStandardMaterial; light: MeshStandardMaterial }>;

export function createMetals(): MaintenanceMetals {
  return {
    dark: new MeshStandardMaterial({ color: "#4A525D", roughness: 0.38, metalness: 0.6 }),
    light: new MeshStandardMaterial({ color: "#D6D9E0", roughness: 0.35, metalness: 0.2 }),
  };
}

/** Each lamp blinks by itself. */
export function createBeacon(): MeshStandardMaterial {
  return new MeshStandardMaterial({ color: "#FFE2B8", emissive: "#FFAA4A" });
}
