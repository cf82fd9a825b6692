/*
 * Declares to koffi the memory layout of the structures exchanged with the system's WebAuthn
 * library. Smaller ones come first, because larger ones embed them or point to them. Some serve as
 * parameter types, into which koffi packs plain objects, and others to decode what the system
 * answers. Order and type of the fields fix every offset, so moving or leaving out one shifts
 * those after it.
 */
import { DWORD, guidStructure, type Koffi, POINTER, TEXT } from "./system-library";

/**
 * The system's BOOL takes four bytes, unlike a one-byte boolean.
 */
const BOOL = "int32";

/**
 * What the system's WebAuthn library is given and answers, field by field in its own order. Sizes and offsets follow
 * from the types. A pointer that nobody here follows has no type: reading the structure would follow it.
 */
export function webAuthnStructures(koffi: Koffi) {
  const { pointer, struct } = koffi;
  // Decoding gives an address, not the bytes. readBytes follows it with the count from the
  // matching cb field.
  const BYTES = pointer("uint8");

  const GUID = guidStructure(koffi);

  // With addresses of 8 bytes, dwVersion takes 4 and is padded by 4, so pwszId begins at 8 and the
  // size is 8 + 3 × 8 = 32.
  const RP_ENTITY_INFORMATION = struct({
    dwVersion: DWORD,
    pwszId: TEXT,
    pwszName: TEXT,
    pwszIcon: TEXT,
  });
  const USER_ENTITY_INFORMATION = struct({
    dwVersion: DWORD,
    cbId: DWORD,
    pbId: BYTES,
    pwszName: TEXT,
    pwszIcon: TEXT,
    pwszDisplayName: TEXT,
  });
  const CLIENT_DATA = struct({
    dwVersion: DWORD,
    cbClientDataJSON: DWORD,
    pbClientDataJSON: BYTES,
    pwszHashAlgId: TEXT,
  });
  // lAlg is signed, since COSE ids such as -7 and -257 are negative.
  const COSE_CREDENTIAL_PARAMETER = struct({ dwVersion: DWORD, pwszCredentialType: TEXT, lAlg: "int32" });
  const COSE_CREDENTIAL_PARAMETERS = struct({
    cCredentialParameters: DWORD,
    pCredentialParameters: pointer(COSE_CREDENTIAL_PARAMETER),
  });

  // Shared by three structures, so a change here moves fields in each of them.
  const credential = { dwVersion: DWORD, cbId: DWORD, pbId: BYTES, pwszCredentialType: TEXT };
  const CREDENTIAL = struct(credential);
  const CREDENTIALS = struct({ cCredentials: DWORD, pCredentials: pointer(CREDENTIAL) });
  // The extra field begins at 24 and padding brings the size to 32, so an array of these can't be
  // read as one of CREDENTIAL.
  const CREDENTIAL_EX = struct({ ...credential, dwTransports: DWORD });
  // Points to a row of addresses, one for each credential, while CREDENTIALS points to the
  // structures themselves, side by side.
  const CREDENTIAL_LIST = struct({ cCredentials: DWORD, ppCredentials: pointer(pointer(CREDENTIAL_EX)) });
  const EXTENSIONS = struct({ cExtensions: DWORD, pExtensions: POINTER });

  // CredentialList and Extensions are embedded, not pointed to: 16 bytes each, at 8 and at 24. The
  // last field must agree with the version number that the request sends.
  const AUTHENTICATOR_MAKE_CREDENTIAL_OPTIONS = struct({
    dwVersion: DWORD,
    dwTimeoutMilliseconds: DWORD,
    CredentialList: CREDENTIALS,
    Extensions: EXTENSIONS,
    dwAuthenticatorAttachment: DWORD,
    bRequireResidentKey: BOOL,
    dwUserVerificationRequirement: DWORD,
    dwAttestationConveyancePreference: DWORD,
    dwFlags: DWORD,
    pCancellationId: pointer(GUID),
    pExcludeCredentialList: pointer(CREDENTIAL_LIST),
  });
  const AUTHENTICATOR_GET_ASSERTION_OPTIONS = struct({
    dwVersion: DWORD,
    dwTimeoutMilliseconds: DWORD,
    CredentialList: CREDENTIALS,
    Extensions: EXTENSIONS,
    dwAuthenticatorAttachment: DWORD,
    dwUserVerificationRequirement: DWORD,
    dwFlags: DWORD,
    pwszU2fAppId: TEXT,
    pbU2fAppId: POINTER,
    pCancellationId: pointer(GUID),
    pAllowCredentialList: pointer(CREDENTIAL_LIST),
  });
  const GET_CREDENTIALS_OPTIONS = struct({ dwVersion: DWORD, pwszRpId: TEXT, bBrowserInPrivateMode: BOOL });

  // Newer systems may append fields. Decoding stops after the credential id, so they don't matter
  // here.
  const CREDENTIAL_ATTESTATION = struct({
    dwVersion: DWORD,
    pwszFormatType: POINTER,
    cbAuthenticatorData: DWORD,
    pbAuthenticatorData: BYTES,
    cbAttestation: DWORD,
    pbAttestation: BYTES,
    dwAttestationDecodeType: DWORD,
    pvAttestationDecode: POINTER,
    cbAttestationObject: DWORD,
    pbAttestationObject: BYTES,
    cbCredentialId: DWORD,
    pbCredentialId: BYTES,
  });
  // Replacing pwszCredentialType after the spread keeps its place as the fourth field and changes
  // just its type, so the text isn't followed.
  const ASSERTION = struct({
    dwVersion: DWORD,
    cbAuthenticatorData: DWORD,
    pbAuthenticatorData: BYTES,
    cbSignature: DWORD,
    pbSignature: BYTES,
    Credential: struct({ ...credential, pwszCredentialType: POINTER }),
    cbUserId: DWORD,
    pbUserId: BYTES,
  });
  const CREDENTIAL_DETAILS = struct({
    dwVersion: DWORD,
    cbCredentialID: DWORD,
    pbCredentialID: BYTES,
    pRpInformation: POINTER,
    pUserInformation: POINTER,
    bRemovable: BOOL,
  });
  // Untyped because its length is known only from the count: the binding decodes that many
  // addresses from it.
  const CREDENTIAL_DETAILS_LIST = struct({ cCredentialDetails: DWORD, ppCredentialDetails: POINTER });

  return {
    GUID,
    RP_ENTITY_INFORMATION,
    USER_ENTITY_INFORMATION,
    CLIENT_DATA,
    COSE_CREDENTIAL_PARAMETER,
    COSE_CREDENTIAL_PARAMETERS,
    CREDENTIAL,
    CREDENTIALS,
    CREDENTIAL_EX,
    CREDENTIAL_LIST,
    EXTENSIONS,
    AUTHENTICATOR_MAKE_CREDENTIAL_OPTIONS,
    AUTHENTICATOR_GET_ASSERTION_OPTIONS,
    GET_CREDENTIALS_OPTIONS,
    CREDENTIAL_ATTESTATION,
    ASSERTION,
    CREDENTIAL_DETAILS,
    CREDENTIAL_DETAILS_LIST,
  };
}
