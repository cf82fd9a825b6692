/*
 * Builds the argument lists of the system's two passkey calls, as plain objects whose field names
 * match the declared structures. Both kinds share the relying party, the time limit and the demand
 * for user verification, and pass byte strings as a length beside a list of bytes. Credential ids
 * go in twice, once in each form that the options have. The entries' order must stay that of the
 * bound functions' parameters.
 */
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import { type Address, bytesArgument, type Guid } from "./system-library";

/** What both kinds of request share. */
type Request = Readonly<{ window: Address; clientData: Uint8Array; cancellationId: Guid }>;

export type RegistrationRequest = Request &
  Readonly<{
    relyingPartyName: string;
    user: Readonly<{ id: Uint8Array; name: string; displayName: string }>;
    /** Passkeys of the account. A computer that holds one of them gets no second. */
    excluded: readonly Uint8Array[];
  }>;

export type AssertionRequest = Request &
  Readonly<{
    /**
     * When empty, no list is sent and the request isn't narrowed to particular passkeys.
     */
    allowed: readonly Uint8Array[];
    /** "any" also offers phones and security keys. */
    attachment: keyof typeof ATTACHMENT;
  }>;

const TIMEOUT_MS = 120_000;
/** ES256 and RS256, by their COSE ids. */
const ALGORITHMS = [-7, -257];
const CREDENTIAL_TYPE_PUBLIC_KEY = "public-key";
const HASH_ALGORITHM_SHA_256 = "SHA-256";
/**
 * Tells the system how far the structure reaches. Version 3 ends with pExcludeCredentialList, the
 * last field declared for it; a higher number would have the system read beyond it.
 */
const MAKE_CREDENTIAL_OPTIONS_VERSION = 3;
/**
 * Version 4 ends with pAllowCredentialList, likewise the last declared field.
 */
const GET_ASSERTION_OPTIONS_VERSION = 4;
const ATTACHMENT = { any: 0, platform: 1 };
const USER_VERIFICATION_REQUIRED = 1;
/**
 * Asks for no attestation statement about the authenticator.
 */
const ATTESTATION_CONVEYANCE_NONE = 1;

/** The arguments of a registration, without the last, which takes its result. */
export const registrationArguments = ({
  window,
  relyingPartyName,
  user,
  clientData,
  excluded,
  cancellationId,
}: RegistrationRequest) => [
  window,
  { dwVersion: 1, pwszId: WEB_DOMAIN, pwszName: relyingPartyName, pwszIcon: null },
  {
    dwVersion: 1,
    cbId: user.id.length,
    pbId: bytesArgument(user.id),
    pwszName: user.name,
    pwszIcon: null,
    pwszDisplayName: user.displayName,
  },
  {
    cCredentialParameters: ALGORITHMS.length,
    pCredentialParameters: ALGORITHMS.map((lAlg) => ({
      dwVersion: 1,
      pwszCredentialType: CREDENTIAL_TYPE_PUBLIC_KEY,
      lAlg,
    })),
  },
  clientDataArgument(clientData),
  {
    dwVersion: MAKE_CREDENTIAL_OPTIONS_VERSION,
    dwTimeoutMilliseconds: TIMEOUT_MS,
    CredentialList: credentials(excluded),
    Extensions: NO_EXTENSIONS,
    dwAuthenticatorAttachment: ATTACHMENT.platform,
    bRequireResidentKey: 1,
    dwUserVerificationRequirement: USER_VERIFICATION_REQUIRED,
    dwAttestationConveyancePreference: ATTESTATION_CONVEYANCE_NONE,
    dwFlags: 0,
    pCancellationId: cancellationId,
    pExcludeCredentialList: credentialList(excluded),
  },
];

/** The same of an assertion. */
export const assertionArguments = ({
  window,
  clientData,
  allowed,
  attachment,
  cancellationId,
}: AssertionRequest) => [
  window,
  WEB_DOMAIN,
  clientDataArgument(clientData),
  {
    dwVersion: GET_ASSERTION_OPTIONS_VERSION,
    dwTimeoutMilliseconds: TIMEOUT_MS,
    CredentialList: credentials(allowed),
    Extensions: NO_EXTENSIONS,
    dwAuthenticatorAttachment: ATTACHMENT[attachment],
    dwUserVerificationRequirement: USER_VERIFICATION_REQUIRED,
    dwFlags: 0,
    pwszU2fAppId: null,
    pbU2fAppId: null,
    pCancellationId: cancellationId,
    pAllowCredentialList: credentialList(allowed),
  },
];

const NO_EXTENSIONS = { cExtensions: 0, pExtensions: null };

/**
 * The bytes go in unhashed, with the name of the hash the system applies. The signature covers
 * that hash, so whoever checks it needs exactly these bytes.
 */
const clientDataArgument = (clientData: Uint8Array) => ({
  dwVersion: 1,
  cbClientDataJSON: clientData.length,
  pbClientDataJSON: bytesArgument(clientData),
  pwszHashAlgId: HASH_ALGORITHM_SHA_256,
});

/** The system's first form of the list, which its structures still have beside the second. */
const credentials = (ids: readonly Uint8Array[]) => ({
  cCredentials: ids.length,
  pCredentials: ids.length ? ids.map(credential) : null,
});

/**
 * Two ids give a count of 2 and two entries; none gives null in place of an empty list. A
 * dwTransports of 0 names no particular transport.
 */
const credentialList = (ids: readonly Uint8Array[]) =>
  ids.length
    ? { cCredentials: ids.length, ppCredentials: ids.map((id) => ({ ...credential(id), dwTransports: 0 })) }
    : null;

/**
 * cbId has to be the count of bytes in pbId, as the system has no other way to tell where the id
 * ends.
 */
const credential = (id: Uint8Array) => ({
  dwVersion: 1,
  cbId: id.length,
  pbId: bytesArgument(id),
  pwszCredentialType: CREDENTIAL_TYPE_PUBLIC_KEY,
});
