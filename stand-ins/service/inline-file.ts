import { ServiceFile } from "./routes";

/** A file of this repository, from the `data:` address as which a bundle holds it. */
export function readInlineFile(address: string): ServiceFile {
  const [type = "", contents = ""] = address.slice("data:".length).split(";base64,");
  return new ServiceFile(type, new Uint8Array(Buffer.from(contents, "base64")));
}
