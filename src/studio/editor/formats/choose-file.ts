/** Lets the player choose a file of theirs. Answers null when they would not. */
export function chooseFile(accept: string): Promise<File | null> {
  const { promise, resolve: chosen } = Promise.withResolvers<File | null>();
  const chooser = Object.assign(document.createElement('input'), { type: 'file', accept, hidden: true });
  chooser.onchange = chooser.oncancel = () => {
    chooser.remove();
    chosen(chooser.files?.item(0) ?? null);
  };
  document.body.append(chooser);
  chooser.click();
  return promise;
}
