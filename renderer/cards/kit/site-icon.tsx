import { type ReactNode, use, useState } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { siteBrand } from "@/renderer/brands/site-brand";
import { HasAnsweredContext } from "@/renderer/transcript/transcript-contexts";

type Props = Readonly<{
  host: string;
  /** Asked when the host has none. */
  fallbackHost?: string;
  /** In pixels, of its square. */
  size: number;
  /** Where there is no icon. */
  fallback?: ReactNode;
}>;

/** The icon of a web site. Only the site itself is asked, so that nobody else learns which one it is. */
export function SiteIcon({ host, fallbackHost = "", size, fallback }: Props) {
  const asksSite = use(HasAnsweredContext);
  const [site, other] = [host, fallbackHost].map((name) => name.replace(/\.+$/, ""));
  if (!site || !isHostName(site)) return fallback;
  const brand = siteBrand(site);
  if (brand) return <BrandLogo brand={brand} size={size} />;
  if (!asksSite) return fallback;
  const hosts = other && other !== site && isHostName(other) ? [site, other] : [site];
  return <FirstPicture key={hosts.join()} urls={hosts.flatMap(iconsOf)} size={size} fallback={fallback} />;
}

function FirstPicture({
  urls,
  size,
  fallback,
}: Readonly<{ urls: readonly string[]; size: number; fallback: ReactNode }>) {
  const [tried, setTried] = useState(0);
  const [loaded, setLoaded] = useState<string>();
  const url = urls[tried];
  if (!url) return fallback;
  return (
    <img
      key={url}
      src={url}
      width={size}
      height={size}
      alt=""
      loading="lazy"
      draggable={false}
      referrerPolicy="no-referrer"
      style={{ objectFit: "contain", visibility: loaded === url ? undefined : "hidden" }}
      onLoad={() => setLoaded(url)}
      onError={() => setTried(tried + 1)}
    />
  );
}

/** With a domain: a bare name or a number could lead to something in the person's own network. */
function isHostName(name: string): boolean {
  return /^(?:[a-z\d](?:[a-z\d-]{0,61}[a-z\d])?\.)+(?:[a-z]{2,63}|xn--[a-z\d-]{1,59})$/i.test(name);
}

function iconsOf(host: string): string[] {
  return [`https://${host}/apple-touch-icon.png`, `https://${host}/favicon.ico`];
}
