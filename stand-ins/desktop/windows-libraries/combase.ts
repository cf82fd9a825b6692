/*
 * Lays out in native memory the objects that a caller of the consent verifier expects, and answers
 * its calls from JavaScript. `RoGetActivationFactory` gives a verifier, whose method at place 6
 * asks the person and gives a verification; place 0 of that gives a second object, which tells the
 * status or cancels. Both find one shared `Verification` by their addresses. The answer comes
 * later, so a caller has to wait until the status leaves 0 before it takes the result.
 */
import type { askPerson, SheetAnswer } from "@/stand-ins/desktop/system-sheet";
import type { Koffi } from "./foreign-functions";
import type { Memory } from "./memory";
import { ADDRESS, createSystemLibrary, functionAddress, HRESULT } from "./system-library";

type Needs = Readonly<{
  koffi: Koffi;
  memory: Memory;
  askPerson: typeof askPerson;
  isWindow(handle: bigint | null): boolean;
}>;

/** By the system's own numbers. */
type Verification = { status: number; result: number; readonly revocation: AbortController };
const COMPLETED = 1;
const CANCELED = 2;
const ERROR = 3;
/**
 * The result is also 0 before an answer and after a failure, the same as for `confirm`. It means
 * something only once the status is `COMPLETED`.
 */
const RESULTS: Readonly<Record<SheetAnswer, number>> = { confirm: 0, deny: 5, cancel: 6 };

/** Each object is an address at which the address of its methods lies. */
type Method = Readonly<{ parameters: readonly string[]; run(object: bigint, ...values: bigint[]): void }>;

const E_FAIL = 0x80004005;

const VERIFIER_CLASS = "Windows.Security.Credentials.UI.UserConsentVerifier";
const VERIFIER_FOR_WINDOWS = "39e050c3-4e74-441a-8dc0-b81104df949c";
const VERIFICATION = "fd596ffd-2318-558f-9dbe-d21df43764a5";
const ASYNC_INFO = "00000036-0000-0000-c000-000000000046";

/** `combase.dll`, with the one class that the host uses. */
export function combaseLibrary({ koffi, memory, askPerson, isWindow }: Needs) {
  const strings = new Map<bigint, string>();
  const verifications = new Map<bigint, Verification>();

  // No references are counted: one release frees the object at once, and a second one throws in
  // `memory.free`.
  const release: Method = { parameters: [], run: (object) => memory.free("object", object) };
  const verifierMethods = methodTable({
    2: release,
    6: {
      parameters: [ADDRESS, ADDRESS, ADDRESS, ADDRESS],
      run(_verifier, window, message, interfaceAt, resultAt) {
        expectInterface(interfaceAt, VERIFICATION);
        if (!isWindow(window)) throw new Error("There is no such window");
        const verification = startVerification(strings.get(message) ?? "");
        memory.writeAddress(resultAt, createObject(verificationMethods, verification));
      },
    },
  });
  const verificationMethods = methodTable({
    0: {
      parameters: [ADDRESS, ADDRESS],
      run(object, interfaceAt, resultAt) {
        expectInterface(interfaceAt, ASYNC_INFO);
        // The new object gets the same `Verification`, so an abort through it reaches the sheet
        // that the first one opened. Each of the two needs its own release.
        memory.writeAddress(resultAt, createObject(asyncInfoMethods, verificationOf(object)));
      },
    },
    2: release,
    8: {
      parameters: [ADDRESS],
      run: (object, resultAt) => memory.writeNumber(resultAt, verificationOf(object).result),
    },
  });
  const asyncInfoMethods = methodTable({
    2: release,
    7: {
      parameters: [ADDRESS],
      run: (object, statusAt) => memory.writeNumber(statusAt, verificationOf(object).status),
    },
    8: { parameters: [ADDRESS], run: (_object, codeAt) => memory.writeNumber(codeAt, E_FAIL) },
    9: { parameters: [], run: (object) => verificationOf(object).revocation.abort() },
  });

  return createSystemLibrary(koffi, {
    WindowsCreateString: {
      result: HRESULT,
      parameters: [ADDRESS, "uint32", ADDRESS],
      run(textAt: bigint, length: number, resultAt: bigint) {
        // These eight bytes only give the handle a unique address; the text itself is kept in
        // `strings`.
        const string = memory.reserve("string", 8, []);
        strings.set(string, koffi.decode.string16(textAt, length));
        memory.writeAddress(resultAt, string);
        return 0;
      },
    },
    WindowsDeleteString: {
      result: HRESULT,
      parameters: [ADDRESS],
      run(string: bigint) {
        memory.free("string", string);
        return 0;
      },
    },
    RoGetActivationFactory: {
      result: HRESULT,
      parameters: [ADDRESS, ADDRESS, ADDRESS],
      run(className: bigint, interfaceAt: bigint, resultAt: bigint) {
        if (strings.get(className) !== VERIFIER_CLASS) throw new Error("There is no such class");
        expectInterface(interfaceAt, VERIFIER_FOR_WINDOWS);
        memory.writeAddress(resultAt, createObject(verifierMethods));
        return 0;
      },
    },
  });

  function startVerification(message: string): Verification {
    const verification = { status: 0, result: 0, revocation: new AbortController() };
    const { signal } = verification.revocation;
    const sheet = { title: "Windows Security", detail: message, confirm: "Confirm" };
    // Both handlers change the object that was already returned, and they need the event loop: a
    // caller that polls without yielding goes on reading 0. An abort by itself sets no status. It
    // counts as `CANCELED` once the sheet resolves, while a rejection gives `ERROR` even after an
    // abort.
    askPerson(sheet, signal).then(
      (answer) => {
        verification.result = RESULTS[answer];
        verification.status = signal.aborted ? CANCELED : COMPLETED;
      },
      () => {
        verification.status = ERROR;
      },
    );
    return verification;
  }

  function verificationOf(object: bigint): Verification {
    const verification = verifications.get(object);
    if (!verification) throw new Error("There is no such verification");
    return verification;
  }

  function createObject(methods: bigint, verification?: Verification): bigint {
    const object = memory.reserve("object", 8, []);
    memory.writeAddress(object, methods);
    if (verification) verifications.set(object, verification);
    return object;
  }

  /** By their places. Nothing frees it: all objects of a kind share it. */
  function methodTable(methods: Readonly<Record<number, Method>>): bigint {
    const table: bigint = koffi.alloc(ADDRESS, TABLE_LENGTH);
    // Each place takes 8 bytes, so place 6 lies at offset 48 and the last one, 9, at 72. A method
    // at place 10 or above would be left out silently unless `TABLE_LENGTH` grows.
    for (let place = 0; place < TABLE_LENGTH; place++) {
      // Gaps are filled too, so that calling one, such as place 1, throws instead of jumping to a
      // stray address.
      const { parameters, run } = methods[place] ?? missingMethod;
      const address = functionAddress(koffi, {
        result: HRESULT,
        parameters: [ADDRESS, ...parameters],
        run(object: bigint, ...values: bigint[]) {
          run(object, ...values);
          return 0;
        },
      });
      memory.writeAddress(table + BigInt(8 * place), address);
    }
    return table;
  }

  function expectInterface(address: bigint, expected: string): void {
    // This is a copy, so reversing parts of it leaves the caller's id alone. `VERIFICATION` starts
    // in memory with the bytes fd 6f 59 fd 18 23 8f 55, which become fd596ffd-2318-558f. The hex
    // comes out in lower case, so the expected ids must be written that way.
    const id = memory.bytes(address, 16);
    // The first three groups are numbers, which lie backwards.
    const groups = [id.subarray(0, 4).reverse(), id.subarray(4, 6).reverse(), id.subarray(6, 8).reverse()];
    const text = [...groups, id.subarray(8, 10), id.subarray(10)]
      .map((group) => group.toString("hex"))
      .join("-");
    if (text !== expected) throw new Error(`The object has no interface ${text}`);
  }
}

const TABLE_LENGTH = 10;

const missingMethod: Method = {
  parameters: [],
  run() {
    throw new Error("The object has no such method");
  },
};
