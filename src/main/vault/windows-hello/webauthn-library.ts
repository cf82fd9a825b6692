/*
 * Binds the functions of webauthn.dll and wraps them as methods that take requests and give copies
 * of what the system answers. Registration and assertion run through callForResult and decode the
 * answer in its read callback, before the memory is freed; a nonzero HRESULT becomes a refusal,
 * not an exception. A cancellation id is fetched first, put into a request, and given to cancel
 * while that request runs. Listing and deleting are bound from API version 4 on; below it the list
 * is empty and a deletion answers false.
 */
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import {
  type Address,
  addressResult,
  bytesArgument,
  callForResult,
  DWORD,
  type Guid,
  HRESULT,
  type Koffi,
  openSystemLibrary,
  POINTER,
  readBytes,
  TEXT,
  unsigned,
} from "./system-library";
import {
  type AssertionRequest,
  assertionArguments,
  type RegistrationRequest,
  registrationArguments,
} from "./webauthn-requests";
import { webAuthnStructures } from "./webauthn-structures";

/**
 * A value, not an exception, so callers of register and assert must look at the kind before they
 * use the rest.
 */
export type Refusal = Readonly<{ kind: "refused"; errorName: string; hresult: number }>;
type Registration = Readonly<{ kind: "registered"; credentialId: Buffer; attestationObject: Buffer }>;
type Assertion = Readonly<{
  kind: "asserted";
  credentialId: Buffer;
  /**
   * Empty when the system answers no user id, since readBytes turns a null address or a zero
   * length into an empty buffer.
   */
  userId: Buffer;
  authenticatorData: Buffer;
  signature: Buffer;
}>;

/** The passkeys of the service's relying party. */
export type WebAuthnLibrary = Readonly<{
  /** Whether the computer can verify its owner, which takes a PIN. */
  canVerify(): boolean;
  /**
   * Throws when the system gives none. The id has to be in the request from the start for cancel
   * to reach it.
   */
  newCancellationId(): Guid;
  /** Closes the dialog of a request, which then ends as refused. */
  cancel(cancellationId: Guid): void;
  register(request: RegistrationRequest): Promise<Registration | Refusal>;
  assert(request: AssertionRequest): Promise<Assertion | Refusal>;
  /** The ids of those that this computer holds. A system that can't tell names none. */
  listPasskeys(): Promise<Buffer[]>;
  /** Whether it is gone. */
  deletePasskey(credentialId: Uint8Array): boolean;
}>;

/** The first version that lists and deletes passkeys. */
const API_VERSION_PLATFORM_CREDENTIALS = 4;
/** The list's answer when there are none. */
const NTE_NOT_FOUND = 0x80090011;

/** Throws when the system lacks the library or one of its first functions. */
export function bindWebAuthn(koffi: Koffi): WebAuthnLibrary {
  const { decode, out, pointer } = koffi;
  const structures = webAuthnStructures(koffi);
  const find = openSystemLibrary(koffi, "webauthn.dll");

  const getApiVersionNumber = find("WebAuthNGetApiVersionNumber", DWORD);
  const isVerifierAvailable = find(
    "WebAuthNIsUserVerifyingPlatformAuthenticatorAvailable",
    HRESULT,
    out(pointer("int32")),
  );
  // The parameters stand in the order of registrationArguments. The last one is the list that
  // callForResult appends for the answered address.
  const makeCredential = find(
    "WebAuthNAuthenticatorMakeCredential",
    HRESULT,
    POINTER,
    pointer(structures.RP_ENTITY_INFORMATION),
    pointer(structures.USER_ENTITY_INFORMATION),
    pointer(structures.COSE_CREDENTIAL_PARAMETERS),
    pointer(structures.CLIENT_DATA),
    pointer(structures.AUTHENTICATOR_MAKE_CREDENTIAL_OPTIONS),
    addressResult(koffi),
  );
  // Likewise in the order of assertionArguments. Here the relying party is a plain text, not a
  // structure.
  const getAssertion = find(
    "WebAuthNAuthenticatorGetAssertion",
    HRESULT,
    POINTER,
    TEXT,
    pointer(structures.CLIENT_DATA),
    pointer(structures.AUTHENTICATOR_GET_ASSERTION_OPTIONS),
    addressResult(koffi),
  );
  // Each kind of answer has its own free function, which must be paired with the call that made
  // it.
  const freeCredentialAttestation = find("WebAuthNFreeCredentialAttestation", "void", POINTER);
  const freeAssertion = find("WebAuthNFreeAssertion", "void", POINTER);
  const getCancellationId = find("WebAuthNGetCancellationId", HRESULT, out(pointer(structures.GUID)));
  const cancelCurrentOperation = find("WebAuthNCancelCurrentOperation", HRESULT, pointer(structures.GUID));
  const getErrorName = find("WebAuthNGetErrorName", TEXT, HRESULT);

  // koffi gives an HRESULT as a signed number, so -2147023673 is reported as 2147943623, which is
  // 0x800704C7.
  const refusal = (hresult: number): Refusal => ({
    kind: "refused",
    errorName: getErrorName(hresult),
    hresult: unsigned(hresult),
  });

  const apiVersion = expectNumber("WebAuthNGetApiVersionNumber", getApiVersionNumber());
  // The store looks up its functions while it is bound, and a missing one throws. Without the
  // version check, an older library would fail the whole binding, registration and assertion
  // included.
  const store =
    apiVersion >= API_VERSION_PLATFORM_CREDENTIALS ? bindPasskeyStore(koffi, find, structures) : undefined;

  return {
    canVerify() {
      // The call has two answers: its HRESULT and the flag written into this list. A failed call
      // counts as no.
      const answer = [0];
      return isVerifierAvailable(answer) === 0 && answer[0] !== 0;
    },
    newCancellationId() {
      // An out parameter: koffi writes the structure's fields into this object, which has the
      // shape of a Guid after a successful call.
      const id = {};
      const hresult = expectNumber("WebAuthNGetCancellationId", getCancellationId(id));
      if (hresult !== 0) throw new Error(`WebAuthNGetCancellationId failed: ${unsigned(hresult)}`);
      return id as Guid;
    },
    cancel: (cancellationId) => cancelCurrentOperation(cancellationId),

    register: (request) =>
      callForResult(
        makeCredential,
        registrationArguments(request),
        freeCredentialAttestation,
        (hresult, address) => {
          if (hresult !== 0) return refusal(hresult);
          // The address is valid until this callback returns. readBytes copies, so the buffers
          // outlive the structure.
          const attestation = decode(address, structures.CREDENTIAL_ATTESTATION);
          return {
            kind: "registered",
            credentialId: readBytes(koffi, attestation, "CredentialId"),
            attestationObject: readBytes(koffi, attestation, "AttestationObject"),
          };
        },
      ),

    assert: (request) =>
      callForResult(getAssertion, assertionArguments(request), freeAssertion, (hresult, address) => {
        if (hresult !== 0) return refusal(hresult);
        // The credential id lies in a nested structure: the name "Id" makes readBytes take cbId
        // and pbId from assertion.Credential.
        const assertion = decode(address, structures.ASSERTION);
        return {
          kind: "asserted",
          credentialId: readBytes(koffi, assertion.Credential, "Id"),
          userId: readBytes(koffi, assertion, "UserId"),
          authenticatorData: readBytes(koffi, assertion, "AuthenticatorData"),
          signature: readBytes(koffi, assertion, "Signature"),
        };
      }),

    listPasskeys: async () => (await store?.listPasskeys()) ?? [],
    deletePasskey: (credentialId) => store?.deletePasskey(credentialId) ?? false,
  };
}

/** What an older library lacks. */
function bindPasskeyStore(
  koffi: Koffi,
  find: ReturnType<typeof openSystemLibrary>,
  structures: ReturnType<typeof webAuthnStructures>,
): Pick<WebAuthnLibrary, "listPasskeys" | "deletePasskey"> {
  const { decode, pointer } = koffi;
  const getPlatformCredentialList = find(
    "WebAuthNGetPlatformCredentialList",
    HRESULT,
    pointer(structures.GET_CREDENTIALS_OPTIONS),
    addressResult(koffi),
  );
  const freePlatformCredentialList = find("WebAuthNFreePlatformCredentialList", "void", POINTER);
  const deletePlatformCredential = find("WebAuthNDeletePlatformCredential", HRESULT, DWORD, pointer("uint8"));
  // Limits the list to the passkeys of this relying party, outside private browsing.
  const options = { dwVersion: 1, pwszRpId: WEB_DOMAIN, bBrowserInPrivateMode: 0 };

  return {
    listPasskeys: () =>
      callForResult(getPlatformCredentialList, [options], freePlatformCredentialList, (hresult, address) => {
        // The HRESULT arrives as -2146893807 and equals 0x80090011 only once it is unsigned.
        // Having no passkeys is an answer, so this check must come before the one for failures.
        if (unsigned(hresult) === NTE_NOT_FOUND) return [];
        if (hresult !== 0 || address === null) {
          // There is no refusal for a list. The throw rejects the promise, after callForResult has
          // freed an address, if there was one.
          throw new Error(`WebAuthNGetPlatformCredentialList failed: ${unsigned(hresult)}`);
        }
        const list = decode(address, structures.CREDENTIAL_DETAILS_LIST);
        // The list holds addresses, not the entries themselves: three passkeys are three addresses
        // in a row, each of which is then decoded on its own.
        const entries: Address[] = decode(list.ppCredentialDetails, POINTER, list.cCredentialDetails);
        return entries.map((entry) => {
          const details = decode(entry, structures.CREDENTIAL_DETAILS);
          return readBytes(koffi, details, "CredentialID");
        });
      }),
    deletePasskey(credentialId) {
      const hresult = deletePlatformCredential(credentialId.length, bytesArgument(credentialId));
      // Any other number gives false, so false doesn't tell a missing passkey from another
      // failure.
      return expectNumber("WebAuthNDeletePlatformCredential", hresult) === 0;
    },
  };
}

/**
 * Results of foreign functions have no checked type, so this makes sure of a number before it is
 * compared or returned.
 */
function expectNumber(name: string, value: unknown): number {
  if (typeof value !== "number") throw new Error(`${name} returned an unexpected value`);
  return value;
}
