/** The development back end: `node backend/main.ts`. Its settings stand in `settings.ts`. */
import { startServer } from './server.ts';
import { readSettings } from './settings.ts';

console.log(`The back end answers at ${await startServer(readSettings())}`);
// Whoever started it over a message channel takes it along when it ends.
process.on('disconnect', () => process.exit());
