const LOOPBACK_HOSTS = ["localhost", "127.0.0.1", "[::1]"];

/** Over https, or on this computer, where a developer's service answers without it. */
export function isSecureAddress({ protocol, hostname }: URL): boolean {
  return protocol === "https:" || (protocol === "http:" && LOOPBACK_HOSTS.includes(hostname));
}
