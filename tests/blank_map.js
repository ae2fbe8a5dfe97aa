// Stands for src/platform/map/engine.ts in browser tests that look at no map: see `drawsMaps` in e2e/app.ts.
const done = async () => true;

export const createMap = (_host, _options, { loaded }) => {
  setTimeout(loaded);
  return {
    updateOptions: done,
    addMarker: done,
    updateMarker: done,
    clearMarkers: done,
    addLine: done,
    removeLine: done,
    setCenter: done,
    fit: done,
    uncover: done,
    isMovedByHand: false,
    remove() {},
  };
};
