/** The hosted database's own engine, as tests ask it. `tools/engine-for-tests.js` starts one for all of them. */
const DOOR = process.env['HOSTED_ENGINE'];

/** Else all that needs it is left out. */
export const HAS_ENGINE = !!DOOR;

let started: Promise<string> | undefined;

/** Its address, such as "127.0.0.1:40123". */
export function engineAddress(): Promise<string> {
  return (started ??= fetch(`http://127.0.0.1:${DOOR}`).then(async answer => {
    const text = await answer.text();
    if (!answer.ok) throw new Error(text);
    return `127.0.0.1:${text}`;
  }));
}

/** What only tests may ask, such as `PUT demo-game:securityRules`. */
export async function tellEngine(method: string, place: string, body?: object): Promise<void> {
  const address = `http://${await engineAddress()}/emulator/v1/projects/${place}`;
  const answer = await fetch(address, { method, body: body && JSON.stringify(body) });
  if (!answer.ok) throw new Error(await answer.text());
}
