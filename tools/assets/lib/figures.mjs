export async function loadFigures() { return []; }
