/**
 * Whether the host name of a parsed address is this computer. The service answers the same question by the same
 * rule. The address parser has already written short forms out: 127.1 as 127.0.0.1, [0:0::1] as [::1].
 */
export function isLoopbackHost(hostname: string): boolean {
  return LOOPBACK_HOST.test(hostname.toLowerCase().replace(/\.$/, ""));
}

const LOOPBACK_HOST =
  /^(?:(?:.*\.)?localhost|127(?:\.\d+){3}|0\.0\.0\.0|\[::1?\]|\[::ffff:7f[\da-f]{2}:[\da-f]{1,4}\])$/;
