// Adds up what the test runners counted, for the last line of a CI run.
import { existsSync, readFileSync } from 'node:fs';

const read = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : undefined);
const logic = read('test-results/logic.json');
const journeys = read('test-results/journeys.json')?.stats;

const passed = (logic?.numPassedTests ?? 0) + (journeys?.expected ?? 0) + (journeys?.flaky ?? 0);
const failed = (logic?.numFailedTests ?? 0) + (journeys?.unexpected ?? 0);
console.log(`${passed} passed, ${failed} failed`);
