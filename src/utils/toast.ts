import { Notifier } from './notifier';

interface Toast {
  id: number;
  text: string;
  icon?: 'success' | 'loading';
}

class Toaster extends Notifier<{ shown?: Toast }> {
  private lastId = 0;
  /** Until this time the user is still reading the last success message. */
  private successReadAt = 0;

  /** A short message over whatever page shows; the next one takes its place. */
  text(text: string, milliseconds = 2000) {
    this.show({ text }, milliseconds);
  }
  success(text: string) {
    this.successReadAt = Date.now() + 1500;
    this.show({ text, icon: 'success' }, 3000);
  }
  /** For failures that the user did not cause: if a success message shows, this one waits until it was read. */
  afterthought(text: string) {
    const wait = this.state.shown?.icon === 'success' ? this.successReadAt - Date.now() : 0;
    if (wait > 0) setTimeout(() => this.text(text), wait);
    else this.text(text);
  }
  /** Hides this message if it still shows. */
  withdraw(text: string) {
    if (this.state.shown?.text === text) this.set({ shown: undefined });
  }
  /** Stays until the returned function is called or another toast comes. */
  loading(text: string): () => void {
    return this.show({ text, icon: 'loading' });
  }

  private show(toast: Omit<Toast, 'id'>, milliseconds?: number) {
    const id = ++this.lastId;
    const close = () => {
      if (this.state.shown?.id === id) this.set({ shown: undefined });
    };
    this.set({ shown: { ...toast, id } });
    if (milliseconds) setTimeout(close, milliseconds);
    return close;
  }
}

export const toast = new Toaster({});
