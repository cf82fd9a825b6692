import koffi, { type TypeObject } from "koffi";
import { expect, test } from "vitest";
import { webAuthnStructures } from "./webauthn-structures";

// Worked out by hand: numbers take 4 bytes and addresses 8, each begins at a multiple of its size, and a structure
// ends at a multiple of its largest. Each row has a structure's size and the places of its fields.
const LAYOUTS: Readonly<Record<keyof ReturnType<typeof webAuthnStructures>, readonly number[]>> = {
  GUID: [16, 0, 4, 6, 8],
  RP_ENTITY_INFORMATION: [32, 0, 8, 16, 24],
  USER_ENTITY_INFORMATION: [40, 0, 4, 8, 16, 24, 32],
  CLIENT_DATA: [24, 0, 4, 8, 16],
  COSE_CREDENTIAL_PARAMETER: [24, 0, 8, 16],
  COSE_CREDENTIAL_PARAMETERS: [16, 0, 8],
  CREDENTIAL: [24, 0, 4, 8, 16],
  CREDENTIALS: [16, 0, 8],
  CREDENTIAL_EX: [32, 0, 4, 8, 16, 24],
  CREDENTIAL_LIST: [16, 0, 8],
  EXTENSIONS: [16, 0, 8],
  AUTHENTICATOR_MAKE_CREDENTIAL_OPTIONS: [80, 0, 4, 8, 24, 40, 44, 48, 52, 56, 64, 72],
  AUTHENTICATOR_GET_ASSERTION_OPTIONS: [88, 0, 4, 8, 24, 40, 44, 48, 56, 64, 72, 80],
  GET_CREDENTIALS_OPTIONS: [24, 0, 8, 16],
  CREDENTIAL_ATTESTATION: [96, 0, 8, 16, 24, 32, 40, 48, 56, 64, 72, 80, 88],
  ASSERTION: [72, 0, 4, 8, 16, 24, 32, 56, 64],
  CREDENTIAL_DETAILS: [40, 0, 4, 8, 16, 24, 32],
  CREDENTIAL_DETAILS_LIST: [16, 0, 8],
};

test("the structures have the layout of the system's own", () => {
  const layoutOf = ({ size, members = {} }: TypeObject) => [
    size,
    ...Object.values(members).map(({ offset }) => offset),
  ];
  const layouts = Object.entries(webAuthnStructures(koffi)).map(([name, type]) => [name, layoutOf(type)]);
  expect(Object.fromEntries(layouts)).toEqual(LAYOUTS);
});
