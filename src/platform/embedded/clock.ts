/** The embedded backend tells its time by itself, to each phone that connects or wakes. */
import { SharedClock } from '../shared-clock';
import { Connection } from './connection';

export class EmbeddedClock extends SharedClock {
  constructor(connection: Connection) {
    super();
    connection.listeners.push(({ time }) => time && this.hear(time));
  }
}
