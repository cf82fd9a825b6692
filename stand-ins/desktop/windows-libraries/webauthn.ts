/*
 * Plays the passkey functions of webauthn.dll over an authenticator, reading requests from raw
 * memory at fixed byte offsets and laying out results the same way. Registering and asserting
 * check the request, ask the person and only then turn to the authenticator; they resolve to a
 * function that gives the answer when the library calls a second time. Cancelling goes through a
 * map from ids to abort controllers, so an id must be handed out before a request names it.
 * Results stay reserved until the caller frees them.
 */
import { randomBytes } from "node:crypto";
import type { Authenticator } from "@/stand-ins/desktop/authenticator";
import { assertionSheet, registrationSheet } from "@/stand-ins/desktop/passkey-sheets";
import type { askPerson } from "@/stand-ins/desktop/system-sheet";
import type { Koffi } from "./foreign-functions";
import type { Memory } from "./memory";
import {
  ADDRESS,
  createSystemLibrary,
  HRESULT,
  type SystemFunction,
  type SystemFunctions,
} from "./system-library";

type Needs = Readonly<{
  koffi: Koffi;
  memory: Memory;
  authenticator: Authenticator;
  askPerson: typeof askPerson;
  /** Whether there is such a window, for a dialog to lie over. */
  isWindow(handle: bigint | null): boolean;
  apiVersion: number;
}>;

/** The codes are this library's own: its callers ask for their names. */
const REFUSALS = { NotAllowedError: -101, InvalidStateError: -102 };
/**
 * The | 0 turns the literal into the signed 32-bit number that an HRESULT is here: 2148073489
 * becomes -2146893807.
 */
const NTE_NOT_FOUND = 0x80090011 | 0;

/** `webauthn.dll`, over this computer's passkeys. */
export function webAuthnLibrary({ koffi, memory, authenticator, askPerson, isWindow, apiVersion }: Needs) {
  // Keyed by the hex of an id's sixteen bytes and not by its address, so a copy of the id
  // elsewhere in memory finds the same controller. An id once cancelled stays so for later
  // requests.
  const revocations = new Map<string, AbortController>();

  const requests: SystemFunctions = {
    WebAuthNGetApiVersionNumber: { result: "uint32", parameters: [], run: () => apiVersion },
    WebAuthNIsUserVerifyingPlatformAuthenticatorAvailable: {
      result: HRESULT,
      parameters: [ADDRESS],
      run(resultAt: bigint) {
        memory.writeNumber(resultAt, 1);
        return 0;
      },
    },
    WebAuthNGetErrorName: {
      result: "str16",
      parameters: [HRESULT],
      run: (hresult: number) =>
        Object.entries(REFUSALS).find(([, code]) => code === hresult)?.[0] ?? "UnknownError",
    },
    WebAuthNGetCancellationId: {
      result: HRESULT,
      parameters: [ADDRESS],
      run(idAt: bigint) {
        // Has to come before the next line, which reads the key back from the caller's memory.
        memory.write(idAt, randomBytes(16));
        revocations.set(cancellationId(idAt), new AbortController());
        return 0;
      },
    },
    WebAuthNCancelCurrentOperation: {
      result: HRESULT,
      parameters: [ADDRESS],
      run(idAt: bigint) {
        revocations.get(cancellationId(idAt))?.abort();
        return 0;
      },
    },

    WebAuthNAuthenticatorMakeCredential: {
      result: HRESULT,
      parameters: [ADDRESS, ADDRESS, ADDRESS, ADDRESS, ADDRESS, ADDRESS, ADDRESS],
      // The seventh parameter, where the result's address goes, isn't named here: the function
      // from answer takes it in the second call.
      async start(window, relyingPartyAt, userAt, algorithmsAt, clientDataAt, optionsAt) {
        expect(isWindow(window), "window");
        expect(firstAlgorithm(algorithmsAt) === ES256, "algorithm");
        // Called for its check of the hash algorithm alone; the bytes it returns aren't needed to
        // register.
        clientData(clientDataAt);
        const rpId = memory.read(relyingPartyAt, 32).text(8);
        const user = memory.read(userAt, 40);
        const userId = user.bytes(4, 8);
        const options = memory.read(optionsAt, 80);
        expect(options.number(0) === 3, "version of the options");
        const excluded = passkeys(options.address(72));

        // The signal is looked up before askPerson runs, so an unknown cancellation id throws
        // before anybody is asked.
        const agreed = await askPerson(registrationSheet(user.text(16)), signalOf(options.address(64)));
        if (agreed !== "confirm") return () => REFUSALS.NotAllowedError;
        const passkey = authenticator.register({ rpId, userId, excluded });
        if (!passkey) return () => REFUSALS.InvalidStateError;
        // Each triple holds the offset of a length, the offset of an address and the bytes that
        // both describe.
        return answer(
          memory.reserve("attestation", 96, [
            [64, 72, passkey.attestationObject],
            [80, 88, passkey.credentialId],
          ]),
        );
      },
    },
    WebAuthNFreeCredentialAttestation: freeing("attestation"),

    WebAuthNAuthenticatorGetAssertion: {
      result: HRESULT,
      parameters: [ADDRESS, "str16", ADDRESS, ADDRESS, ADDRESS],
      async start(window, rpId, clientDataAt, optionsAt) {
        expect(isWindow(window), "window");
        const signed = clientData(clientDataAt);
        const options = memory.read(optionsAt, 88);
        expect(options.number(0) === 4, "version of the options");
        const allowed = passkeys(options.address(80));
        // An empty list of allowed passkeys lets any passkey of this relying party count;
        // otherwise an id has to match byte for byte. This only shapes the sheet: the person is
        // asked even when nothing is held.
        const isHeld = authenticator
          .list(rpId)
          .some((id) => allowed.length === 0 || allowed.some((each) => each.equals(id)));

        const agreed = await askPerson(assertionSheet(isHeld), signalOf(options.address(72)));
        // Stays false unless the person confirms, so a refusal and a missing proof end in the same
        // code.
        const proof = agreed === "confirm" && authenticator.assert({ rpId, clientData: signed, allowed });
        if (!proof) return () => REFUSALS.NotAllowedError;
        return answer(
          memory.reserve("assertion", 72, [
            [4, 8, proof.authenticatorData],
            [16, 24, proof.signature],
            [36, 40, proof.credentialId],
            [56, 64, proof.userId],
          ]),
        );
      },
    },
    WebAuthNFreeAssertion: freeing("assertion"),
  };

  const store: SystemFunctions = {
    WebAuthNGetPlatformCredentialList: {
      result: HRESULT,
      parameters: [ADDRESS, ADDRESS],
      async start(optionsAt) {
        const ids = authenticator.list(memory.read(optionsAt, 24).text(8));
        // Nothing has been reserved at this point, so the caller has no list to free.
        if (ids.length === 0) return () => NTE_NOT_FOUND;
        const entries = ids.map((id) => memory.reserve("passkey", 40, [[4, 8, id]]));
        // Each address takes eight bytes: three passkeys give 24 bytes, and the count written
        // below is 3.
        const addresses = new Uint8Array(BigUint64Array.from(entries).buffer);
        const list = memory.reserve("list of passkeys", 16, [[0, 8, addresses]]);
        // It counts passkeys, not bytes.
        memory.writeNumber(list, ids.length);
        return answer(list);
      },
    },
    WebAuthNFreePlatformCredentialList: {
      result: "void",
      parameters: [ADDRESS],
      run(listAt: bigint) {
        // The entries go first, because their addresses can only be read while the list is still
        // there.
        for (const entry of addresses(listAt)) memory.free("passkey", entry);
        memory.free("list of passkeys", listAt);
      },
    },
    WebAuthNDeletePlatformCredential: {
      result: HRESULT,
      parameters: ["uint32", ADDRESS],
      run: (length: number, idAt: bigint) =>
        authenticator.delete(memory.bytes(idAt, length)) ? 0 : NTE_NOT_FOUND,
    },
  };

  // Below version 4 this spreads false, which adds nothing, and asking for a function of the store
  // then throws as for any unknown name.
  return createSystemLibrary(koffi, { ...requests, ...(apiVersion >= 4 && store) });

  function cancellationId(address: bigint): string {
    return memory.bytes(address, 16).toString("hex");
  }

  function signalOf(address: bigint): AbortSignal {
    const revocation = revocations.get(cancellationId(address));
    expect(revocation, "cancellation id");
    return revocation.signal;
  }

  function clientData(address: bigint): Buffer {
    const structure = memory.read(address, 24);
    expect(structure.text(16) === "SHA-256", "hash algorithm");
    return structure.bytes(4, 8);
  }

  // Looks at the first entry alone. The | 0 makes the number signed, so that an unsigned
  // 4294967289 becomes -7 and can equal ES256.
  function firstAlgorithm(address: bigint): number {
    return memory.read(memory.read(address, 16).address(8), 24).number(16) | 0;
  }

  /** Those of a list that can be missing. */
  function passkeys(address: bigint): Buffer[] {
    if (address === 0n) return [];
    return addresses(address).map((each) => {
      const passkey = memory.read(each, 32);
      expect(passkey.text(16) === "public-key", "type of a passkey");
      return passkey.bytes(4, 8);
    });
  }

  /** What a structure of a number and that many addresses names. */
  function addresses(address: bigint): bigint[] {
    // With a count of 3, the second read covers 24 bytes and the addresses come from offsets 0, 8
    // and 16.
    const list = memory.read(address, 16);
    const entries = memory.read(list.address(8), 8 * list.number(0));
    return Array.from({ length: list.number(0) }, (_, index) => entries.address(8 * index));
  }

  /** Has a result written to where the caller's last parameter says. The caller frees it. */
  function answer(result: bigint) {
    // Taking the last parameter lets one function serve calls of different lengths: it is the
    // seventh when registering, the fifth for an assertion and the second for the list.
    return (...parameters: (bigint | null)[]) => {
      memory.writeAddress(parameters.at(-1) ?? 0n, result);
      return 0;
    };
  }

  function freeing(kind: string): SystemFunction {
    return {
      result: "void",
      parameters: [ADDRESS],
      run: (address: bigint) => memory.free(kind, address),
    };
  }
}

const ES256 = -7;

/** The real library refuses such a request too, or crashes on it. */
function expect(isValid: unknown, name: string): asserts isValid {
  if (!isValid) throw new Error(`The request has no valid ${name}`);
}
