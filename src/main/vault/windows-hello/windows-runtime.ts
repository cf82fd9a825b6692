import {
  type Address,
  addressResult,
  DWORD,
  type Guid,
  guidStructure,
  HRESULT,
  type Koffi,
  openSystemLibrary,
  POINTER,
  TEXT,
  type TypeSpec,
  unsigned,
} from "./system-library";

/** A call that writes its answer into a list of one, beside telling whether it succeeded. */
type Call<Answer> = (answer: [Answer | null]) => unknown;

/** Takes strings and objects of the system, which go back to it by themselves. */
type Borrower = Readonly<{
  string(text: string): Address;
  /** What the system offers of a class itself. */
  factory(className: string, interfaceId: Guid): Address;
  /** The object that a call answers. */
  object(step: string, call: Call<Address>): Address;
  /** The same object with the methods of another of its interfaces. */
  as(object: Address, interfaceId: Guid): Address;
}>;

export type WindowsRuntime = Readonly<{
  /** A method by its place in its interface's table. Its first argument is the object. */
  method(place: number, ...parameters: TypeSpec[]): (object: Address, ...values: unknown[]) => unknown;
  /** Gives back what was taken once `use` has ended, the newest first. */
  borrow<Result>(use: (borrower: Borrower) => Promise<Result>): Promise<Result>;
}>;

/** Binds what all objects of the system have in common. Throws when the system lacks the library. */
export function bindWindowsRuntime(koffi: Koffi): WindowsRuntime {
  const { call, decode, pointer, proto, sizeof } = koffi;
  const find = openSystemLibrary(koffi, "combase.dll");
  const INTERFACE_ID = pointer(guidStructure(koffi));
  const ADDRESS_RESULT = addressResult(koffi);

  const createString = find("WindowsCreateString", HRESULT, TEXT, DWORD, ADDRESS_RESULT);
  const deleteString = find("WindowsDeleteString", HRESULT, POINTER);
  const getActivationFactory = find("RoGetActivationFactory", HRESULT, POINTER, INTERFACE_ID, ADDRESS_RESULT);

  const method: WindowsRuntime["method"] = (place, ...parameters) => {
    const type = proto("__stdcall", null, HRESULT, [POINTER, ...parameters]);
    return (object, ...values) => {
      const table = decode(object, POINTER);
      return call(decode(table, place * sizeof(POINTER), POINTER), type, object, ...values);
    };
  };
  const queryInterface = method(0, INTERFACE_ID, ADDRESS_RESULT);
  const release = method(2);

  return {
    method,
    async borrow(use) {
      const returns: (() => unknown)[] = [];
      const string = (text: string) => {
        const taken = answerOf<Address>("WindowsCreateString", (answer) =>
          createString(text, text.length, answer),
        );
        returns.push(() => deleteString(taken));
        return taken;
      };
      const object = (step: string, ask: Call<Address>) => {
        const taken = answerOf(step, ask);
        returns.push(() => release(taken));
        return taken;
      };
      try {
        return await use({
          string,
          object,
          factory(className, interfaceId) {
            const name = string(className);
            return object("RoGetActivationFactory", (answer) =>
              getActivationFactory(name, interfaceId, answer),
            );
          },
          as: (other, interfaceId) =>
            object("QueryInterface", (answer) => queryInterface(other, interfaceId, answer)),
        });
      } finally {
        for (const giveBack of returns.reverse()) giveBack();
      }
    },
  };
}

/** What a call writes for its caller. Throws with the step's name when the call fails. */
export function answerOf<Answer>(step: string, call: Call<Answer>): Answer {
  const answer: [Answer | null] = [null];
  expectSuccess(step, call(answer));
  if (answer[0] === null) throw new Error(`${step} answered nothing`);
  return answer[0];
}

export function expectSuccess(step: string, hresult: unknown): void {
  if (typeof hresult !== "number") throw new Error(`${step} returned an unexpected HRESULT`);
  if (hresult !== 0) throw new Error(`${step} failed: 0x${unsigned(hresult).toString(16)}`);
}
