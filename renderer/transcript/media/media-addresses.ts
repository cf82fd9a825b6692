import { isMessagesMedia } from "@/renderer/platform/media/messages-media";

// Addresses in messages come from strangers. Each passes through here before an element gets it.

/** The address, if it is one of the web's. */
export function webAddress(address: string | undefined): string | undefined {
  const protocol = address && URL.parse(address)?.protocol;
  return protocol === "https:" || protocol === "http:" ? address : undefined;
}

/** For an `img` and nothing else: a web address, or a picture that was made from the clipboard. */
export function pictureAddress(address: string | undefined): string | undefined {
  return address && /^data:image\/(?:png|jpeg);base64,/.test(address) ? address : webAddress(address);
}

/** For a `video` or an `audio`. They can't send the account's token, which the API's own paths ask for. */
export function playableAddress(address: string | undefined): string | undefined {
  if (address && isMessagesMedia(address)) return address;
  const web = webAddress(address);
  return web && !new URL(web).pathname.startsWith("/api/") ? web : undefined;
}
