import { BRAND_LOGOS, type BrandId, DARK_BRAND_LOGOS, MONOCHROME_BRANDS } from "./brand-logos";
import { LogoPair, LogoPicture, LogoSilhouette, MailGlyph } from "./logo-drawing";

type Props = Readonly<{
  /** `mail` stands for any mailbox. */
  brand?: BrandId | "mail";
  /** A picture for what has no `brand`. */
  src?: string;
  size: number;
}>;

/** Decoration: the text beside it names the service. */
export function BrandLogo({ brand, src, size }: Props) {
  if (brand === "mail") return <MailGlyph size={size} />;
  const logo = brand ? BRAND_LOGOS[brand] : src;
  if (!logo) return null;
  if (brand && MONOCHROME_BRANDS.has(brand))
    return <LogoSilhouette src={logo} size={size} ink="monochrome" />;
  if (brand === "apple") return <LogoSilhouette src={logo} size={size} ink="text" />;
  const darkLogo = brand && DARK_BRAND_LOGOS[brand];
  if (darkLogo) return <LogoPair src={logo} darkSrc={darkLogo} size={size} />;
  return <LogoPicture src={logo} size={size} />;
}
