import { expect, it, vi } from 'vitest';
import { Ask } from '../../kit/ask';
import { DocumentError } from '../../platform/documents';
import { openScreen } from '../../testing/screen';
import { CommentField } from './comment-field';

it('takes no more words while a comment is sent, as they would go with it, and says what it lacked', async () => {
  const tell = vi.spyOn(Ask.prototype, 'tell').mockResolvedValue();
  let fail = (_: Error): void => {};
  const screen = await openScreen(CommentField, {
    placeholder: 'Comment',
    action: 'Send',
    name: { name: 'Ada', locked: true },
    send: () => new Promise<void>((_, reject) => (fail = reject)),
  });
  const [field] = screen.all<HTMLTextAreaElement>('textarea');
  await screen.enter('Comment', 'Honk');
  await screen.tap('Send');
  expect(field.readOnly).toBe(true);
  fail(new DocumentError('unavailable'));
  await expect.poll(() => [field.readOnly, field.value]).toEqual([false, 'Honk']);
  expect(tell).toHaveBeenCalledExactlyOnceWith({ message: 'Please connect to the Internet.' });
});

it('puts the cursor where a name is missing', async () => {
  const send = vi.fn();
  const screen = await openScreen(CommentField, { placeholder: 'Comment', action: 'Send', send });
  document.body.append(screen.element);
  await screen.enter('Comment', 'Honk');
  await screen.tap('Send');
  expect(document.activeElement).toBe(screen.all('input')[0]);
  expect(send).not.toHaveBeenCalled();
});
