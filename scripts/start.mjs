// Runs the sandbox and, beside it, the app in the browser, each on a port that is free.
import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { runnerImport } from 'vite';

/** Asks where the port will be used: some systems let others have it elsewhere. */
const free = (port, host) =>
  new Promise((done) => {
    const probe = createServer()
      .once('error', () => done(free(port + 1, host)))
      .listen({ port, host }, () => probe.close(() => done(port)));
  });

const { module } = await runnerImport('./sandbox/server.ts');
const appPort = await free(8081);
const school = await module.startSandbox(await free(8090, 'localhost'), `http://localhost:${appPort}`);
const { url } = school;

// Whoever tries the app finds all kinds of exercise among the new homework, the easiest on top.
for (const lesson of school.lessonsToGive().reverse()) school.assign(lesson);
school.livenRooms();
// Windows can't start what lies in node_modules/.bin.
const expo = ['node_modules/expo/bin/cli', 'start', '--web', '--port', appPort, ...process.argv.slice(2)];
const app = spawn(process.execPath, expo, {
  stdio: ['inherit', 'pipe', 'inherit'],
  env: {
    EXPO_PUBLIC_SERVICE: url,
    EXPO_PUBLIC_SANDBOX: '1',
    EXPO_NO_TELEMETRY: '1',
    EXPO_NO_DEPENDENCY_VALIDATION: '1',
    ...process.env,
  },
});

/** What the tools say of themselves. */
const NOISE =
  /^(Starting |Waiting on |Logs for |Development-level warnings|Performance optimizations|\s*$)|DevTools|Running application|"hydrate"/;
app.stdout.on('data', (data) => {
  const text = String(data);
  for (const line of text.split('\n')) if (!NOISE.test(line)) console.log(line);
  if (!text.includes('Waiting on ')) return;
  console.log(`The app: http://localhost:${appPort} (its school: ${url})`);
  console.log(
    'Sign in as student@tovira.test with the password student1, in Chinese as student2@tovira.test with student2.',
  );
});
app.on('exit', (code) => process.exit(code ?? 0));
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => app.kill(signal));
