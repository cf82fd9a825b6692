/*
 * Draws the device check row once for each state in a table, then the prompt for devices that have
 * no names. No real microphone is touched: the level comes from the clock and the microphone is a
 * stub.
 */
import { DeviceCheckRow } from "@/renderer/calls/settings/device-check-row";
import { MicrophoneAccessPrompt } from "@/renderer/calls/settings/microphone-access-prompt";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";

/**
 * The resting state. The other checks spread it and override just what differs.
 */
const QUIET = { check: {}, isBusy: false, isProblem: false, line: "Say something, and hear how you sound." };
const CHECKS = {
  "A check": QUIET,
  "Asking for access": { ...QUIET, isBusy: true },
  Listening: { ...QUIET, check: { level: madeUpVoice, stop() {} }, line: "Say something…" },
  "Without an outcome": { ...QUIET, isProblem: true, line: "Nothing was heard." },
};

export default function CallsDevicesSection() {
  return (
    <GallerySection title="Calls: trying devices">
      {Object.entries(CHECKS).map(([title, check]) => (
        <Example key={title} title={title} layout="column" ground="canvas">
          <DeviceCheckRow
            {...check}
            waveformLabel={`${title}: microphone level`}
            action={{ label: "Check microphone", run() {} }}
          />
        </Example>
      ))}
      <Example title="Devices without names" layout="column" ground="canvas">
        <MicrophoneAccessPrompt microphone={MICROPHONE} />
      </Example>
    </GallerySection>
  );
}

/**
 * Declared below the component, which works because it is read at render time, after the module
 * has finished loading.
 */
const MICROPHONE = {
  requestAccess: async () => "denied" as const,
  openSettings: async () => {},
  // The promise is made on the call, so nothing is rejected until somebody tries to record.
  record: () => Promise.reject(new Error("This is only a picture of a microphone.")),
};

/**
 * Swings between 0 and 1, one rise and fall in about 1.26 seconds.
 */
function madeUpVoice(): number {
  return Math.abs(Math.sin(performance.now() / 400));
}
