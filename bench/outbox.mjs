/**
 * Runs the outbox tests with injected faults for longer than `npm test` does. `CHANGES` sets the number of changes and
 * `SEED` the random seed.
 */
import { spawnSync } from 'node:child_process';

const env = { CHANGES: '1000', ...process.env };
const run = spawnSync('npx', ['jest', '--selectProjects=app', '--testPathPatterns=src/state/outbox'], {
  stdio: 'inherit',
  env,
});
process.exitCode = run.status ?? 1;
