/** What stays of a story when scenes are taken out of it, with the real backend. */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { aStudio } from '../../studio/testing/a-studio';
import { CugcService } from '../cugc';

it('leads on past a scene that was removed, also from forks and from the start', async () => {
  const { put, read, project, projectId } = await aStudio();
  // The title is the id of the scene that this one leads to. The second argument marks the start.
  const scene = (n: string, s = false) => ({ t: n, n, s, sce: true, que: false });
  await put('scenes/knock', scene('fork', true));
  await put('scenes/fork', {
    sce: false,
    que: true,
    k: 'let_in',
    s: false,
    chs: '1',
    o: [
      { i: '1', v: 'true', n: 'tea' },
      { i: '2', v: 'false', n: 'rain' },
    ],
  });
  await put('scenes/tea', scene('rain'));
  await put('scenes/rain', scene('end'));
  const remove = async (id: string) => {
    // Loaded anew before each removal, because the one before has changed links and perhaps the
    // start.
    await project.getScenesOnce(projectId);
    const { scenes } = project.projects[projectId];
    await TestBed.inject(CugcService).deleteSceneFromScenes(
      projectId,
      scenes.find(node => node.id === id)!,
      scenes,
    );
    expect(read(`scenes/${id}`)).toBeNull();
  };

  await remove('tea');
  // Tea led to rain, so the first answer now goes there, where the second went already.
  expect(read('scenes/fork')).toMatchObject({ o: [{ n: 'rain' }, { n: 'rain' }] });
  await remove('knock');
  // Knock was the start and led to the fork, which takes over the mark.
  expect(read('scenes/fork')).toMatchObject({ s: true });
  await remove('rain');
  // Rain led to the end, so both answers now end the story, and the fork is still its start.
  expect(read('scenes/fork')).toMatchObject({ s: true, o: [{ n: 'end' }, { n: 'end' }] });
});
