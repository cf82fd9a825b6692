// Runs in the audio's own thread, before the noise filter's script. The filter's processor is told through its port
// when to end, but never opens that port, and would run on for as long as the page lives. Here it does, and tells when
// it has ended.
/** @type {any} */
const scope = globalThis;
const { registerProcessor } = scope;

scope.registerProcessor = (/** @type {string} */ name, /** @type {any} */ Processor) =>
  registerProcessor(
    name,
    class extends Processor {
      constructor(/** @type {unknown} */ options) {
        super(options);
        this.port.start();
      }

      process(/** @type {unknown[]} */ ...sound) {
        const goesOn = super.process(...sound);
        if (!goesOn) this.port.postMessage("ended");
        return goesOn;
      }
    },
  );
