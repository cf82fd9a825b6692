import { LogoPicture, LogoSilhouette, MailGlyph } from "./logo-drawing";
import apple from "./logos/apple.svg?inline";
import google from "./logos/google.svg?inline";

type Props = Readonly<{ provider: "apple" | "google" | "mail"; size: number }>;

/**
 * The logo of an account that people sign in with. `BrandLogo` would draw the same, but the first screen that a person
 * sees shouldn't load a table of all brands, nor show before its logos.
 */
export function ProviderLogo({ provider, size }: Props) {
  if (provider === "mail") return <MailGlyph size={size} />;
  if (provider === "apple") return <LogoSilhouette src={apple} size={size} ink="text" />;
  return <LogoPicture src={google} size={size} />;
}
