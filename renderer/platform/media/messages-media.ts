const PATH = "/_messages/";

/**
 * Where this page finds a file of the computer's own Messages, by the address that the host gave it. The path holds a
 * secret of the signed-in account, so nobody else can write one that is answered.
 */
export function messagesMediaAddress(hostAddress: string | undefined): string | undefined {
  const { host, pathname = "", search } = (hostAddress && URL.parse(hostAddress)) || {};
  return host === "app" && pathname.startsWith(PATH) ? location.origin + pathname + search : undefined;
}

export function isMessagesMedia(address: string): boolean {
  return URL.parse(address)?.href.startsWith(`${globalThis.location?.origin}${PATH}`) ?? false;
}
