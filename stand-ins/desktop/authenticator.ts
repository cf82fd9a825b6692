import {
  createHash,
  createPrivateKey,
  generateKeyPairSync,
  type KeyObject,
  randomBytes,
  sign,
} from "node:crypto";
import { mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { folderOf } from "./app-folders";

type RegistrationRequest = Readonly<{
  rpId: string;
  userId: Uint8Array;
  /** The account's other passkeys: with one of them here, the computer needs no second. */
  excluded: readonly Uint8Array[];
}>;
type Registration = Readonly<{ credentialId: Buffer; attestationObject: Buffer }>;

type AssertionRequest = Readonly<{
  rpId: string;
  /** Whoever asks writes it, as a browser or a system's own library does. */
  clientData: Uint8Array;
  /** With none, any passkey for the relying party serves. */
  allowed: readonly Uint8Array[];
}>;
type Assertion = Readonly<{
  credentialId: Buffer;
  userId: Buffer;
  authenticatorData: Buffer;
  signature: Buffer;
}>;

/** This computer's passkeys. It asks nobody: a person has agreed by the time that it is called. */
export type Authenticator = Readonly<{
  /** Nothing when the computer holds one of the excluded passkeys. */
  register(request: RegistrationRequest): Registration | undefined;
  /** Nothing when no passkey here may answer. The latest one does. */
  assert(request: AssertionRequest): Assertion | undefined;
  /** The ids of the passkeys for a relying party, oldest first. */
  list(rpId: string): Buffer[];
  /** Whether there was one. */
  delete(credentialId: Uint8Array): boolean;
}>;

type Passkey = Readonly<{ id: string; rpId: string; userId: string; privateKey: string }>;

const CREDENTIAL_ID_BYTES = 32;
const COORDINATE_BYTES = 32;

/** Keeps its keys in the file, so that they outlive the client as those of a real computer do. */
export function createAuthenticator(file: () => string): Authenticator {
  const passkeysFor = (rpId: string) => readPasskeys(file()).filter((passkey) => passkey.rpId === rpId);
  return {
    register({ rpId, userId, excluded }) {
      if (passkeysFor(rpId).some(({ id }) => isAmong(id, excluded))) return undefined;
      const { privateKey, publicKey } = generateKeyPairSync("ec", { namedCurve: "P-256" });
      const credentialId = randomBytes(CREDENTIAL_ID_BYTES);
      // A person has one passkey an account here: a new one takes the place of the old.
      const others = readPasskeys(file()).filter(
        (passkey) => passkey.rpId !== rpId || passkey.userId !== toText(userId),
      );
      writePasskeys(file(), [
        ...others,
        {
          id: toText(credentialId),
          rpId,
          userId: toText(userId),
          privateKey: toText(privateKey.export({ format: "der", type: "pkcs8" })),
        },
      ]);
      return { credentialId, attestationObject: attestationObject(rpId, credentialId, publicKey) };
    },

    assert({ rpId, clientData, allowed }) {
      const passkey = passkeysFor(rpId).findLast(({ id }) => allowed.length === 0 || isAmong(id, allowed));
      if (!passkey) return undefined;
      const privateKey = createPrivateKey({
        key: toBytes(passkey.privateKey),
        format: "der",
        type: "pkcs8",
      });
      const authenticatorData = authenticatorDataFor(rpId, PERSON_VERIFIED);
      return {
        credentialId: toBytes(passkey.id),
        userId: toBytes(passkey.userId),
        authenticatorData,
        signature: sign("sha256", Buffer.concat([authenticatorData, sha256(clientData)]), privateKey),
      };
    },

    list: (rpId) => passkeysFor(rpId).map(({ id }) => toBytes(id)),

    delete(credentialId) {
      const passkeys = readPasskeys(file());
      const left = passkeys.filter(({ id }) => id !== toText(credentialId));
      if (left.length === passkeys.length) return false;
      writePasskeys(file(), left);
      return true;
    },
  };
}

export const authenticator = createAuthenticator(() => join(folderOf("userData"), "passkeys.json"));

/** Present, and known by a fingerprint or the like. */
const PERSON_VERIFIED = 0b0000_0101;
const HOLDS_CREDENTIAL = 0b0100_0000;

function authenticatorDataFor(rpId: string, flags: number, ...credential: Uint8Array[]): Buffer {
  const uncounted = Buffer.alloc(4);
  return Buffer.concat([sha256(rpId), Buffer.of(flags), uncounted, ...credential]);
}

/** Without an attestation, as the service asks for it: `{ fmt: "none", attStmt: {}, authData }` in CBOR. */
function attestationObject(rpId: string, credentialId: Buffer, publicKey: KeyObject): Buffer {
  const anyModel = Buffer.alloc(16);
  const authenticatorData = authenticatorDataFor(
    rpId,
    PERSON_VERIFIED | HOLDS_CREDENTIAL,
    anyModel,
    Buffer.of(0, CREDENTIAL_ID_BYTES),
    credentialId,
    coseKey(publicKey),
  );
  return Buffer.concat([
    Buffer.of(0xa3),
    cborText("fmt"),
    cborText("none"),
    cborText("attStmt"),
    Buffer.of(0xa0),
    cborText("authData"),
    cborBytes(authenticatorData),
  ]);
}

/** `{ 1: 2, 3: -7, -1: 1, -2: x, -3: y }` in CBOR: an elliptic key on P-256 for ES256. */
function coseKey(publicKey: KeyObject): Buffer {
  // As a JWK the key would be easier to read, but Node.js 20 sometimes hangs for good when it exports one in a thread.
  const point = publicKey.export({ format: "der", type: "spki" }).subarray(-2 * COORDINATE_BYTES);
  return Buffer.concat([
    Buffer.of(0xa5, 0x01, 0x02, 0x03, 0x26, 0x20, 0x01, 0x21),
    cborBytes(point.subarray(0, COORDINATE_BYTES)),
    Buffer.of(0x22),
    cborBytes(point.subarray(COORDINATE_BYTES)),
  ]);
}

/** Up to 23 letters. */
const cborText = (text: string) => Buffer.concat([Buffer.of(0x60 + text.length), Buffer.from(text)]);
/** Up to 255 bytes. */
const cborBytes = (bytes: Buffer) => Buffer.concat([Buffer.of(0x58, bytes.length), bytes]);

const sha256 = (data: string | Uint8Array) => createHash("sha256").update(data).digest();
const toText = (bytes: Uint8Array) => Buffer.from(bytes).toString("base64url");
const toBytes = (text: string) => Buffer.from(text, "base64url");
const isAmong = (id: string, ids: readonly Uint8Array[]) => ids.some((each) => toText(each) === id);

function readPasskeys(file: string): readonly Passkey[] {
  try {
    return JSON.parse(readFileSync(file, "utf8"));
  } catch (error) {
    if (error instanceof Error && "code" in error && error.code === "ENOENT") return [];
    throw error;
  }
}

function writePasskeys(file: string, passkeys: readonly Passkey[]): void {
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, JSON.stringify(passkeys), { mode: 0o600 });
}
