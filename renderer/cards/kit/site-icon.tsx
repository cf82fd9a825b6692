import type { ReactNode } from "react";

type Props = Readonly<{
  host: string;
  /** Asked when the host has none. */
  fallbackHost?: string;
  size: number;
  /** Where there is no icon. */
  fallback?: ReactNode;
}>;

/** The icon of a web site, from the site itself. */
export function SiteIcon({ fallback }: Props) {
  return fallback;
}
