import apple from "./logos/apple.svg";
import google from "./logos/google.svg";

/** The pictures of outside services. */
export const BRAND_LOGOS = { apple, google } as const;

export type BrandId = keyof typeof BRAND_LOGOS;
