import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useIsOnTop } from '../../../navigation/page_hooks';
import { animateScroll } from '../../../utils/animated_scroll';
import { useValue } from '../../../utils/notifier';
import { useKeyboardHeight } from '../../../widgets/keyboard_aware';
import type { AiChatNotifier } from '../data/ai_chat';

/** Scrolls to the end of the chat for each new message. Older messages that load above do not move the visible ones. */
export function useTalkScroll(chat: AiChatNotifier) {
  const { items, status, loadingTips } = useValue(chat);
  const isOnTop = useIsOnTop();
  const keyboard = useKeyboardHeight();
  const list = useRef<HTMLDivElement>(null);
  const [isLoadingOlder, setLoadingOlder] = useState(false);
  /** While older messages load: the distance from the top of the visible part to the end of the chat. */
  const kept = useRef<number>(undefined);
  /** Changes when something new appears at the end. */
  const news = `${items.length} ${status === 'opening' ? 'idle' : status} ${loadingTips}`;
  const seen = useRef(news);

  const loadOlder = async () => {
    kept.current = list.current ? list.current.scrollHeight - list.current.scrollTop : undefined;
    setLoadingOlder(true);
    await chat.loadMore();
    setLoadingOlder(false);
  };
  useLayoutEffect(() => {
    if (!list.current || kept.current === undefined) return;
    list.current.scrollTop = list.current.scrollHeight - kept.current;
    seen.current = news;
    if (!isLoadingOlder) kept.current = undefined;
  }, [items, isLoadingOlder]);

  const hasMessages = items.length > 0;
  useLayoutEffect(() => {
    if (hasMessages) list.current?.scrollTo(0, list.current.scrollHeight);
  }, [hasMessages]);
  useEffect(() => {
    if (!isOnTop || seen.current === news) return;
    seen.current = news;
    const timer = setTimeout(() => showEnd(list.current), 150);
    return () => clearTimeout(timer);
  }, [isOnTop, news]);
  useEffect(() => {
    const { scrollTop = 0, scrollHeight = 0, clientHeight = 0 } = list.current ?? {};
    if (keyboard && scrollHeight - scrollTop - clientHeight <= keyboard) showEnd(list.current);
  }, [keyboard]);

  return { list, isLoadingOlder, loadOlder };
}

function showEnd(list: Element | null) {
  if (list) animateScroll(list, { top: () => list.scrollHeight }, { milliseconds: 250 });
}
