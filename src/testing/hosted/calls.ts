/** How the hosted database is asked: by calls with one answer, with many, or by a conversation; and who is asking. */
import {
  handleBidiStreamingCall,
  loadPackageDefinition,
  Metadata,
  sendUnaryData,
  ServerDuplexStream,
  ServerUnaryCall,
  ServerWritableStream,
  ServiceDefinition,
} from '@grpc/grpc-js';
import { fromJSON } from '@grpc/proto-loader';
import { readFileSync } from 'node:fs';
import { MAKERS } from '../../../backend/documents.ts';
import { toStatus } from './values.ts';

const PROTOCOL = 'hosted/node_modules/@google-cloud/firestore/build/protos/v1.json';

/** A player, nobody, or the makers, who may do all. */
export type Asker = string | null | typeof MAKERS;

export function service(): ServiceDefinition {
  const protocol = JSON.parse(readFileSync(PROTOCOL, 'utf8'));
  // The web client says with it what a transaction has only read.
  const { Write } = protocol.nested.google.nested.firestore.nested.v1.nested;
  Write.fields.verify = { type: 'string', id: 5 };
  Write.oneofs.operation.oneof.push('verify');
  const packages = loadPackageDefinition(fromJSON(protocol, { longs: Number, enums: String, oneofs: true }));
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  return (packages as any).google.firestore.v1.Firestore.service;
}

export function one<Request>(work: (asker: Asker, request: Request) => Promise<object>) {
  return ({ metadata, request }: ServerUnaryCall<Request, object>, answer: sendUnaryData<object>) =>
    void work(askerOf(metadata), request).then(
      response => answer(null, response),
      error => answer(toStatus(error)),
    );
}

export function many<Request>(work: (asker: Asker, request: Request) => Promise<object[]>) {
  return (call: ServerWritableStream<Request, object>) =>
    void work(askerOf(call.metadata), call.request).then(
      responses => {
        for (const response of responses) call.write(response);
        call.end();
      },
      error => call.emit('error', toStatus(error)),
    );
}

export function conversation(
  hear: (asker: Asker, call: ServerDuplexStream<never, object>) => Promise<void>,
): handleBidiStreamingCall<never, object> {
  return call => void hear(askerOf(call.metadata), call).catch(error => call.emit('error', toStatus(error)));
}

/** Whoever brings a token is believed: there are no secrets here. */
function askerOf(metadata: Metadata): Asker {
  const [token] = metadata.get('authorization').map(value => String(value).replace('Bearer ', ''));
  if (token === 'owner') return MAKERS;
  return token ? JSON.parse(Buffer.from(token.split('.')[1], 'base64url').toString()).sub : null;
}
