/** Runs one level on a canvas: turns the rings, judges taps, and has it all drawn and heard in one of three looks. */
import { Frame, Stage } from '../../kit/canvas';
import { layoutOf, LockOnParticle, Painter } from './picture';
import { paintHack } from './paint-hack';
import { occultPainter } from './paint-occult';
import { paintSafe } from './paint-safe';
import { LockOnEngineState, MARK, newRings, tapRing, TURN, turnRings } from './rings';
import { LockOnLevel, LockOnLook } from './rules';
import { LockOnSounds } from './sounds';

/**
 * Called from within act, after the ring state has been updated: onMiss comes before onLose, and
 * onHit before onWin, so the last tap is counted before the end is told.
 */
export interface LockOnCallbacks {
  onHit(perfect: boolean, ringIndex: number): void;
  onMiss(misses: number): void;
  onWin(): void;
  onLose(): void;
}

/** The page's margin. */
const BESIDE = 16;
/**
 * How long p takes to go from 0 to 1 for the painters after a win.
 */
const WIN_PLAYS_MS = 1_000;
const WIN_SOUND_AFTER_MS = 180;
const FLASH: Readonly<Record<LockOnLook, string>> = { hack: '45 255 126', safe: '255 214 130', occult: '210 235 255' };

export class LockOnEngine {
  /**
   * One object for the engine's whole life, changed in place by the ring functions and read by the
   * painters and the page. It is no signal, so the page has to copy what it shows.
   */
  readonly state: LockOnEngineState = {
    skin: 'hack',
    params: null,
    practice: false,
    phase: 'idle',
    rings: [],
    active: 0,
    misses: 0,
    perfects: 0,
    flash: 0,
    flashCol: '',
    shake: 0,
    wonAt: 0,
    pulse: 0,
  };
  private readonly canvas: HTMLCanvasElement;
  private readonly sounds: LockOnSounds;
  private readonly callbacks: LockOnCallbacks;
  private readonly stage: Stage;
  private readonly painters: Readonly<Record<LockOnLook, Painter>> = {
    hack: paintHack,
    safe: paintSafe,
    occult: occultPainter(),
  };
  private particles: LockOnParticle[] = [];
  /**
   * The size of the holding element without the margins; the canvas itself is wider by BESIDE on
   * both sides.
   */
  private width = 0;
  private height = 0;

  constructor(canvas: HTMLCanvasElement, sounds: LockOnSounds, callbacks: LockOnCallbacks) {
    this.canvas = canvas;
    this.sounds = sounds;
    this.callbacks = callbacks;
    this.stage = new Stage(canvas, frame => this.next(frame));
  }

  /**
   * Particles in flight are dropped, because they were given the speed and size of the look
   * before.
   */
  setTheme(look: LockOnLook): void {
    this.state.skin = look;
    this.particles = [];
  }

  load(level: LockOnLevel, practice = false): void {
    this.particles = [];
    // Skin is left out on purpose: it belongs to setTheme and outlasts a change of level. The
    // phase goes back to idle, so the rings turn but taps do nothing until start.
    Object.assign(this.state, {
      params: level,
      practice,
      phase: 'idle',
      rings: newRings(level, Math.random),
      active: 0,
      misses: 0,
      perfects: 0,
      flash: 0,
      shake: 0,
      wonAt: 0,
      pulse: 0,
    } satisfies Partial<LockOnEngineState>);
    // Until a level is loaded, next answers false; from here on there is something to draw.
    this.stage.wake();
  }

  start(): void {
    this.state.phase = 'play';
  }

  /** One tap. */
  act(): void {
    const { state, sounds, callbacks } = this;
    // Taps before the start and after the end change nothing and make no sound.
    if (state.phase !== 'play') return;
    // Done within the tap itself, since browsers hold back sound until the user has acted.
    sounds.wake();
    const tap = tapRing(state, performance.now());
    if (!tap.hit) {
      sounds.miss(state.skin);
      // Practice reports 0 misses, so the count is no use there; the call alone tells of the miss.
      callbacks.onMiss(state.practice ? 0 : state.misses);
      if (tap.lost) callbacks.onLose();
      return;
    }
    this.burst(tap.ring, tap.perfect);
    sounds.hit(state.skin, tap.ring, tap.perfect);
    callbacks.onHit(tap.perfect, tap.ring);
    if (!tap.won) return;
    setTimeout(() => sounds.win(state.skin), WIN_SOUND_AFTER_MS);
    callbacks.onWin();
  }

  /** Fills the element that holds the canvas, and the page's margins beside it. */
  resize(): void {
    const { clientWidth: width, clientHeight: height } = this.canvas.parentElement!;
    this.width = width;
    this.height = height;
    // An element 300 wide gets a canvas of 332, so sparks and shaking can reach into the margins
    // without being cut off.
    this.stage.resize(width + 2 * BESIDE, height);
  }

  destroy(): void {
    this.stage.end();
  }

  /** The rings are never still, but before the first level there are none. */
  private next({ brush, now, seconds }: Frame): boolean {
    if (!this.state.params) return false;
    // The answer is null when there is nothing to click; the rings turn in each look, but only the
    // safe is heard doing so.
    const click = turnRings(this.state, seconds, now, Math.random);
    if (click !== null && this.state.skin === 'safe') this.sounds.click(click);
    this.moveParticles(seconds);
    if (this.state.rings.length) this.draw(brush, now);
    return true;
  }

  private draw(brush: CanvasRenderingContext2D, now: number): void {
    const { state, width, height, particles } = this;
    const { skin, shake, flash, flashCol, wonAt } = state;
    brush.clearRect(0, 0, width + 2 * BESIDE, height);
    brush.save();
    // From here x = 0 is the left edge of the element, which is what layoutOf and the particles
    // count from.
    brush.translate(BESIDE, 0);
    if (shake > 0 && skin !== 'hack') {
      // At a shake of 1 the picture jumps by up to 5 pixels sideways and 3 up or down, anew in
      // each frame.
      brush.translate(10 * (Math.random() - 0.5) * shake, 6 * (Math.random() - 0.5) * shake);
    }
    // A wonAt of 0 means not won yet. Half a second after the win p is 0.5, and after a full one
    // it stays at 1.
    const p = wonAt ? Math.min(1, Math.max(0, (now - wonAt) / WIN_PLAYS_MS)) : 0;
    this.painters[skin]({ ...layoutOf(width, height, state.rings.length), brush, state, particles, t: now / 1_000, p });
    // Takes back margin and shake before the flash is drawn, so the light stands still and covers
    // the whole canvas; its centre has to add BESIDE itself.
    brush.restore();
    if (flash <= 0) return;
    const isMiss = flashCol === 'miss';
    const [x, y] = [width / 2 + BESIDE, height / 2];
    const light = brush.createRadialGradient(x, y, 0, x, y, 0.6 * Math.max(width, height));
    const colour = isMiss ? '255 40 60' : FLASH[skin];
    // A full flash has an opacity of 0.22 for a miss and 0.12 for a hit, and fades to nothing
    // outwards.
    light.addColorStop(0, `rgb(${colour} / ${flash * (isMiss ? 0.22 : 0.12)})`);
    light.addColorStop(1, `rgb(${colour} / 0)`);
    brush.fillStyle = light;
    brush.fillRect(0, 0, width + 2 * BESIDE, height);
  }

  private burst(ring: number, perfect: boolean): void {
    const { skin, rings } = this.state;
    const { cx, cy, R, band } = layoutOf(this.width, this.height, rings.length);
    // Rings lie inwards from R: with R = 100 and a band of 20, ring 1 bursts at 100 - 20 - 8 = 72.
    // The safe throws its sparks from outside the rings, at 120.
    const radius = skin === 'safe' ? 1.2 * R : R - ring * band - 0.4 * band;
    const u = Math.random;
    for (let n = perfect ? 46 : 28; n > 0; n--) {
      // The safe sprays up to 0.55 radians to either side of the mark, the others from all around
      // the ring.
      const direction = skin === 'safe' ? MARK + 1.1 * (u() - 0.5) : TURN * u();
      // The negative speed of hack draws its particles towards the centre; the other looks throw
      // them outwards.
      const speed = skin === 'hack' ? -(160 + 260 * u()) : 70 + u() * (perfect ? 220 : 140);
      this.particles.push({
        x: cx + radius * Math.cos(direction),
        y: cy + radius * Math.sin(direction),
        vx: speed * Math.cos(direction),
        vy: speed * Math.sin(direction) - (skin === 'safe' ? 60 : 0),
        life: 1,
        size: 1 + u() * (skin === 'hack' ? 5 : 2.5),
        rot: TURN * u(),
      });
    }
  }

  private moveParticles(seconds: number): void {
    const { skin } = this.state;
    for (const particle of this.particles) {
      particle.x += particle.vx * seconds;
      particle.y += particle.vy * seconds;
      particle.vx *= 0.96;
      particle.vy = particle.vy * 0.96 + (skin === 'safe' ? 300 * seconds : 0);
      // A life of 1 lasts about 1.1 seconds in occult and about 0.6 in the other looks.
      particle.life -= (skin === 'occult' ? 0.9 : 1.6) * seconds;
      particle.rot += 6 * seconds;
    }
    this.particles = this.particles.filter(({ life }) => life > 0);
  }
}
