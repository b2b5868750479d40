/**
 * The story worlds in which players find things, and the one that an applet shows:
 *
 *     protected readonly worlds = findWorlds('pho');
 *     protected readonly photos = loading(() => this.worlds.read(({ id }) => this.gallery.read(id)), this.worlds.shown);
 *
 * The list is read anew when another world is opened, here or in another applet.
 */
import { inject, signal } from '@angular/core';
import { ContextFlag, ContextInfo, ContextService } from '../../engine/contexts';
import { DocumentError } from '../../platform/documents';

export function findWorlds(flag: ContextFlag) {
  const contexts = inject(ContextService);
  const available = signal<readonly ContextInfo[]>([]);
  const current = signal<ContextInfo | null>(null);

  return {
    available: available.asReadonly(),
    current: current.asReadonly(),
    shown: () => current()?.id ?? '',

    /** What the world that is open now holds; nothing where no world has such things. */
    async read<T>(readOne: (world: ContextInfo) => Promise<T[]>): Promise<T[]> {
      available.set(await contexts.getAvailableContexts(flag));
      // There is no game without worlds: they could not be read.
      if (!contexts.availableContexts.length) throw new DocumentError('unavailable');
      const world = await contexts.getCurrentFor(flag);
      current.set(world);
      return world ? readOne(world) : [];
    },

    async open({ id }: ContextInfo): Promise<void> {
      if (id === current()?.id) return;
      await contexts.setCurrentFor(flag, id);
      current.set(await contexts.getCurrentFor(flag));
    },
  };
}
