// A plain Chromium serves no scheme of an application. Its pages live at a loopback host of their own instead:
// `vesk://app/threads` is `http://app.vesk.localhost/threads` there, a secure origin as the scheme's is.

const ownSchemes = new Set<string>();

export function claimScheme(scheme: string): void {
  ownSchemes.add(scheme);
}

export function claimedSchemes(): ReadonlySet<string> {
  return ownSchemes;
}

/** The address under which the browser finds a page of the host. */
export function toBrowserAddress(address: string): string {
  const [, scheme = "", host = "", rest = ""] = /^([a-z][\w+.-]*):\/\/([^/?#]*)(.*)$/is.exec(address) ?? [];
  if (!ownSchemes.has(scheme)) return address;
  return `http://${host}.${scheme}.localhost${/^[/?#]/.test(rest) ? rest : "/"}`;
}

/** The address that the host knows for what the browser shows. */
export function toHostAddress(address: string): string {
  const [, host, scheme = "", rest = ""] =
    /^http:\/\/([\w.-]+)\.([\w-]+)\.localhost(?=[/?#]|$)(.*)$/s.exec(address) ?? [];
  return ownSchemes.has(scheme) ? `${scheme}://${host}${rest}` : address;
}
