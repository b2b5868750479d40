import { TestBed } from '@angular/core/testing';
import { pretendPhone } from '../../testing/phone';
import { CloudBackup } from './cloud-backup';
import { Secrets } from './secrets';

it('answers on a phone where nothing is kept yet', async () => {
  pretendPhone('ios');
  expect(await TestBed.inject(CloudBackup).read()).toBeNull();
  expect(await TestBed.inject(Secrets).get('auidSecret')).toBeNull();
  vi.restoreAllMocks();
});
