/** Listeners of one kind of event. */
export class Events<T = void> {
  private readonly listeners = new Set<(event: T) => void>();

  listen(listener: (event: T) => void): () => void {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  }
  get hasListeners() {
    return this.listeners.size > 0;
  }
  emit(event: T) {
    // Goes through a copy: a listener added meanwhile waits for the next event, and one removed
    // meanwhile still gets this one.
    for (const listener of [...this.listeners]) listener(event);
  }
}
