/*
 * Holds the two switches for sound and picture in one shared object, which starts reading the
 * stored values as soon as it is created. A switch takes effect and is announced at once, while
 * writing it to the device waits a moment. Until then it is kept in `changedItems`, which also
 * shields it from older values that are still being loaded.
 */
import { Emitter } from '#/common/Emitter';
import { Logger } from '#/common/Logger';
import { keyValueStore } from '#/platform/keyValueStore';
import type { RtcVolume } from '#/platform/rtc/types';

type Switches = { audioEnabled: boolean; videoEnabled: boolean };
type Name = keyof Switches;

const NAMES: Name[] = ['audioEnabled', 'videoEnabled'];
const SAVE_DELAY = 1000;
const keyOf = (name: string) => `media.config.${name}`;

/** Whether one wants to be heard and seen in live rooms. The device remembers it. */
class RoomMediaConfig implements Switches {
  audioEnabled = true;
  videoEnabled = true;
  readonly events = new Emitter<{
    /**
     * Carries just the switches concerned, so a listener must not take a missing one for false.
     */
    changed: [switches: Partial<Switches>];
    /** How loud everybody is. The room tells it, for the seats. */
    onAudioVolume: [volumes: RtcVolume[]];
  }>();
  private changedItems: Partial<Switches> = {};
  private saveTimerId?: ReturnType<typeof setTimeout>;

  constructor() {
    void this.loadConfig();
  }

  setAudioEnabled(value: boolean) {
    this.set('audioEnabled', value);
  }

  setVideoEnabled(value: boolean) {
    this.set('videoEnabled', value);
  }

  private set(name: Name, value: boolean) {
    if (this[name] === value) return;
    this[name] = value;
    this.events.emit('changed', { [name]: value });
    this.changedItems[name] = value;
    // A running timer is not restarted: what is switched within the second goes out together, each
    // switch with its last value.
    this.saveTimerId ??= setTimeout(this.saveConfig, SAVE_DELAY);
  }

  /**
   * An arrow function, because the timer calls it without its object.
   */
  private saveConfig = () => {
    const changed = Object.entries(this.changedItems);
    // Emptied before writing, so that a later switch is collected anew and starts its own timer.
    this.changedItems = {};
    this.saveTimerId = undefined;
    for (const [name, value] of changed)
      keyValueStore.setItem(keyOf(name), JSON.stringify(value)).catch(Logger.log);
  };

  private async loadConfig() {
    try {
      const loaded: Partial<Switches> = {};
      for (const name of NAMES) {
        const text = await keyValueStore.getItem(keyOf(name));
        // A switch that was never stored keeps its default, true; any stored JSON other than true
        // counts as off.
        if (text !== null) loaded[name] = JSON.parse(text) === true;
      }
      // What has been switched since holds.
      Object.assign(loaded, this.changedItems);
      // Assigned directly and not through `set`, so that loaded values aren't written back.
      Object.assign(this, loaded);
      if (Object.keys(loaded).length) this.events.emit('changed', loaded);
    } catch (error) {
      Logger.log(error);
    }
  }
}

export const MediaConfig = new RoomMediaConfig();
