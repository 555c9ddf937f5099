// Collects problems so that one run names every broken source, not only the first.
export const report = {
  failed: false,

  warn(place, message) {
    console.error(`${place}: warning: ${message}`);
  },

  /** Runs `work`; a failure is printed against `place` and gives undefined. */
  async attempt(place, work) {
    try {
      return await work();
    } catch (error) {
      this.failed = true;
      console.error(`${place}: error: ${error.message}`);
      return undefined;
    }
  },
};

/** Keeps the first entry of each name and warns about the others. Entries have `name` and `place`. */
export function firstOfEachName(entries) {
  const byName = new Map();
  for (const entry of entries) {
    const first = byName.get(entry.name);
    if (first) report.warn(entry.place, `"${entry.name}" is already defined at ${first.place}`);
    else byName.set(entry.name, entry);
  }
  return byName;
}
