/*
 * Keeps six sprites of steam and uses them in turn, so puffing makes no new objects. `puff` puts
 * the next one at a point and restarts its age; `drift` must run each frame to move, grow and fade
 * those that are visible, and hides them after 1.1 seconds.
 */
import { type Scene, Sprite, SpriteMaterial, type Vector3 } from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";

export type Exhaust = Readonly<{ puff(at: Vector3): void; drift(dt: number): void; dispose(): void }>;

const PUFFS = { count: 6, life: 1.1, size: 0.13 } as const;

/** Little balls of steam that stay behind. */
export function createExhaust(scene: Scene): Exhaust {
  const texture = createCanvasTexture(64, (context) => {
    const ball = context.createRadialGradient(30, 28, 2, 32, 32, 30);
    ball.addColorStop(0, "rgba(255, 253, 248, 0.95)");
    ball.addColorStop(0.55, "rgba(248, 244, 236, 0.75)");
    ball.addColorStop(1, "rgba(240, 236, 228, 0)");
    context.fillStyle = ball;
    context.fillRect(0, 0, 64, 64);
  });
  const puffs = Array.from({ length: PUFFS.count }, () => {
    // One material per sprite, because each fades at its own age. The texture is shared.
    const material = new SpriteMaterial({ map: texture, transparent: true, depthWrite: false });
    const sprite = new Sprite(material);
    sprite.renderOrder = 2;
    sprite.visible = false;
    scene.add(sprite);
    return { sprite, age: 0 };
  });
  let next = 0;

  return {
    puff(at) {
      const puff = puffs[next] as (typeof puffs)[number];
      // After the sixth the oldest is taken again, even if it is still visible.
      next = (next + 1) % PUFFS.count;
      puff.age = 0;
      puff.sprite.position.copy(at);
      puff.sprite.visible = true;
    },
    drift(dt) {
      for (const puff of puffs) {
        const { sprite } = puff;
        if (!sprite.visible) continue;
        puff.age += dt;
        const life = puff.age / PUFFS.life;
        sprite.visible = life < 1;
        if (life >= 1) continue;
        // Steam falls behind, against the direction of flight.
        sprite.position.x -= 2.6 * dt;
        sprite.position.y += 0.25 * dt;
        sprite.scale.setScalar(PUFFS.size * (0.35 + Math.sqrt(life)));
        // Fades in over the first eighth of its life, which hides the sudden start, and then out
        // to nothing.
        sprite.material.opacity = 0.85 * (1 - life) * Math.min(1, 8 * life);
      }
    },
    dispose() {
      for (const { sprite } of puffs) {
        scene.remove(sprite);
        sprite.material.dispose();
      }
      texture.dispose();
    },
  };
}
