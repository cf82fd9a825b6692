import { createHash, generateKeyPair, sign } from "node:crypto";
import { promisify } from "node:util";

export type Certificate = Readonly<{
  key: string;
  cert: string;
  /** By which the browser is told to trust it. */
  keyHash: string;
}>;

/** For a server of this run alone. Its key is never stored, so nobody else can speak for the server. */
export async function issueCertificate(): Promise<Certificate> {
  const { publicKey, privateKey } = await promisify(generateKeyPair)("ec", { namedCurve: "P-256" });
  const publicBytes = publicKey.export({ type: "spki", format: "der" });
  const nobody = sequence();
  const always = sequence(
    field(UTC_TIME, Buffer.from("200101000000Z")),
    field(UTC_TIME, Buffer.from("491231235959Z")),
  );
  const serialNumber = field(INTEGER, Buffer.from([1]));
  const statement = sequence(serialNumber, SIGNED_BY_ECDSA, nobody, always, nobody, publicBytes);
  const signature = field(BIT_STRING, Buffer.from([0]), sign("sha256", statement, privateKey));
  const certificate = sequence(statement, SIGNED_BY_ECDSA, signature).toString("base64");
  return {
    key: privateKey.export({ type: "pkcs8", format: "pem" }).toString(),
    cert: `-----BEGIN CERTIFICATE-----\n${certificate.replace(/.{64}/g, "$&\n")}\n-----END CERTIFICATE-----\n`,
    keyHash: createHash("sha256").update(publicBytes).digest("base64"),
  };
}

// Certificates are written in ASN.1: each field has its kind, its length and its contents.
const INTEGER = 0x02;
const BIT_STRING = 0x03;
const UTC_TIME = 0x17;
const SEQUENCE = 0x30;
/** With SHA-256, by its registered number. */
const SIGNED_BY_ECDSA = sequence(Buffer.from("06082a8648ce3d040302", "hex"));

function sequence(...parts: readonly Buffer[]): Buffer {
  return field(SEQUENCE, ...parts);
}

function field(kind: number, ...parts: readonly Buffer[]): Buffer {
  const contents = Buffer.concat(parts);
  return Buffer.concat([Buffer.from([kind, ...lengthOf(contents)]), contents]);
}

/** In as few bytes as it takes, or the certificate is refused. */
function lengthOf({ length }: Buffer): number[] {
  if (length < 0x80) return [length];
  return length < 0x100 ? [0x81, length] : [0x82, length >> 8, length & 0xff];
}
