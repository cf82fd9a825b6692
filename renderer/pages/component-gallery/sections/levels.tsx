/*
 * Plays a made-up voice to a waveform, which reads it by calling a function, while a switch eases
 * it in and out.
 */
import { useRef, useState } from "react";
import { ToggleSwitch } from "@/renderer/design/composites/fields/toggle-switch";
import { EasedLevel } from "@/renderer/design/composites/sound-level/eased-level";
import { LevelWaveform } from "@/renderer/design/composites/sound-level/level-waveform";
import { nowSeconds } from "@/renderer/design/foundation/motion/frame-ticker";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";

export default function LevelsSection() {
  const [isSpeaking, setSpeaking] = useState(false);
  // In a ref, so that level finds the newest easing whichever render it came from.
  const voice = useRef(new EasedLevel());

  function speak(isOn: boolean) {
    setSpeaking(isOn);
    voice.current = voice.current.changing(isOn ? 1 : 0, nowSeconds());
  }

  function level() {
    const time = voice.current.playbackElapsed(nowSeconds());
    // The product of the two sines, made positive, stays between 0 and 1. The eased value then
    // scales it.
    return voice.current.value(nowSeconds()) * Math.abs(Math.sin(time * 2.3) * Math.sin(time * 9));
  }

  return (
    <GallerySection title="Levels" intro="Sound as it happens.">
      <Example title="Waveform" note="The switch eases a made-up voice in and out.">
        <ToggleSwitch label="Speak" checked={isSpeaking} onCheckedChange={speak} />
        <LevelWaveform label="Microphone level" level={level} />
      </Example>
    </GallerySection>
  );
}
