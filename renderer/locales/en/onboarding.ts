import type { Catalogue } from "@/renderer/locales/catalogue";

/** The first steps of a new person, and the frame that joining a workspace shares with them. */
export const onboarding = {
  "onboarding.connections.skip": "Skip",
  "onboarding.progress": "Progress",
} as const satisfies Catalogue;
