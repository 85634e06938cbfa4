/** The development back end: `node backend/main.ts`. Its settings stand in `settings.ts`. */
import { startServer } from './server.ts';
import { readSettings } from './settings.ts';

const server = await startServer(readSettings());
console.log(`The back end answers at ${server.url}`);
process.on('SIGTERM', server.stop);
process.on('SIGINT', server.stop);
