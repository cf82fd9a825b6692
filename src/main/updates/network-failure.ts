const NETWORK_FAILURES = [
  "INTERNET_DISCONNECTED",
  "NETWORK_CHANGED",
  "NETWORK_IO_SUSPENDED",
  "NAME_NOT_RESOLVED",
  "NAME_RESOLUTION_FAILED",
  "ADDRESS_UNREACHABLE",
  "SOCKET_NOT_CONNECTED",
  "TIMED_OUT",
  "CONNECTION_CLOSED",
  "CONNECTION_RESET",
  "CONNECTION_REFUSED",
  "CONNECTION_ABORTED",
  "CONNECTION_FAILED",
  "CONNECTION_TIMED_OUT",
  "PROXY_CONNECTION_FAILED",
  "TUNNEL_CONNECTION_FAILED",
];

const NETWORK_FAILURE = new RegExp(`\\bnet::ERR_(?:${NETWORK_FAILURES.join("|")})\\b`);

/** Whether a failure's text says that the runtime reached nobody. A refused certificate is something else. */
export function isNetworkFailure(text: string): boolean {
  return NETWORK_FAILURE.test(text);
}
