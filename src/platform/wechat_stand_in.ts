import styles from './wechat_stand_in.module.css';
import { type WeChatResponse, weChatCode } from './wechat_types';

type Request = Record<string, unknown>;

interface Sheet {
  title: string;
  content: (Node | string)[];
  /** The user picks one; the first is picked already. */
  choices?: string[];
  confirm: string;
  refuse?: string;
}
type Answer = { is: 'confirmed' | 'refused' | 'left'; choice: number };

type Visit = (request: Request) => Promise<WeChatResponse | undefined>;
export type Purpose = WeChatResponse['kind'] | 'chat' | 'contact';

/** Shows what WeChat would show, and gives what it would report afterwards. */
export const visitWeChat = (purpose: Purpose, request: object = {}) => visits[purpose](request as Request);

const visits: Record<Purpose, Visit> = {
  login: async ({ state }) => {
    const { is, choice } = await ask({
      title: `${document.title} 申请使用`,
      content: [text(styles.lead, '你的微信昵称、头像')],
      choices: ['常用微信号（已绑定手机号）', '新微信号（未绑定手机号）'],
      confirm: '允许',
      refuse: '拒绝',
    });
    if (is !== 'confirmed')
      return { kind: 'login', errCode: is === 'refused' ? weChatCode.refused : weChatCode.cancelled };
    // The sandbox asks accounts whose code begins with "bind-" to bind a phone number.
    const code = `${choice === 1 ? 'bind-' : ''}${crypto.randomUUID()}`;
    return { kind: 'login', errCode: weChatCode.success, code, state: String(state) };
  },

  payment: async ({ prepayId }) => {
    const { is, choice } = await ask({
      title: '微信支付',
      content: [text(styles.lead, `向 ${document.title} 付款`)],
      choices: ['零钱', '储蓄卡（余额不足）'],
      confirm: '确认支付',
      refuse: '取消支付',
    });
    if (is !== 'confirmed') return { kind: 'payment', errCode: weChatCode.cancelled };
    if (choice !== 0) return { kind: 'payment', errCode: weChatCode.failed };
    await tellSandbox('payments', prepayId);
    return { kind: 'payment', errCode: weChatCode.success };
  },

  share: async request => {
    const isTimeline = request['scene'] === 'timeline';
    const { is } = await ask({
      title: isTimeline ? '发表到朋友圈' : '发送给朋友',
      content: [card(request)],
      confirm: isTimeline ? '发表' : '发送',
      refuse: '取消',
    });
    if (is !== 'confirmed') return { kind: 'share', errCode: weChatCode.cancelled };
    // The sandbox plays the friend who gets the card of a trip.
    if (request['path']) await tellSandbox('cards', request['path']);
    return { kind: 'share', errCode: weChatCode.success };
  },

  miniProgram: async ({ path }) => {
    await ask({
      title: '小程序',
      content: [text(styles.lead, '已打开小程序页面'), text(styles.note, String(path))],
      confirm: `返回${document.title}`,
    });
    return { kind: 'miniProgram', errCode: weChatCode.success };
  },

  // WeChat tells nothing about these two.
  chat: async () => {
    await ask({
      title: '旅行顾问',
      content: [text(styles.bubble, '您好，我是您的旅行顾问。想去哪里、几个人、玩几天？告诉我，我来为您安排。')],
      confirm: `返回${document.title}`,
    });
    return undefined;
  },
  contact: async () => {
    await ask({
      title: '添加顾问为联系人',
      content: [text(styles.lead, '旅行顾问 · 企业微信')],
      confirm: '添加到通讯录',
      refuse: '取消',
    });
    return undefined;
  },
};

/** What others learn from WeChat: a friend, the operator. */
const tellSandbox = (subject: string, value: unknown) =>
  fetch(`/sandbox/${subject}`, { method: 'POST', body: JSON.stringify(value) }).catch(error =>
    console.debug(`The sandbox was not told: ${error}`),
  );

/** The real WeChat covers the whole app. So this dialog lies above everything and catches the back button. */
function ask({ title, content, choices = [], confirm, refuse }: Sheet): Promise<Answer> {
  const dialog = element('dialog', styles.sheet);
  const options = choices.map((label, i) => {
    const radio = element('input', styles.radio);
    Object.assign(radio, { type: 'radio', name: 'wechat', checked: i === 0 });
    return { radio, row: element('label', styles.choice, label, radio) };
  });
  const buttons = element('div', styles.buttons);
  dialog.append(
    element('header', styles.header, element('i', styles.logo), '微信'),
    text(styles.title, title),
    ...content,
    ...options.map(({ row }) => row),
    buttons,
  );

  return new Promise(resolve => {
    // The browser's back button must not close the page below. The app's own steps back are allowed.
    const holdBack = (event: NavigateEvent) => {
      if (!event.userInitiated || !event.cancelable) return;
      event.preventDefault();
      close('left');
    };
    const close = (is: Answer['is']) => {
      navigation.removeEventListener('navigate', holdBack);
      dialog.remove();
      resolve({ is, choice: options.findIndex(({ radio }) => radio.checked) });
    };
    const button = (label: string, is: Answer['is'], className?: string) => {
      const made = element('button', className, label);
      made.onclick = () => close(is);
      buttons.append(made);
    };
    if (refuse) button(refuse, 'refused', styles.refuse);
    button(confirm, 'confirmed', styles.confirm);
    dialog.oncancel = () => close('left');
    // With braces, because an answer of false would stop taps on the choices.
    dialog.onclick = event => {
      if (event.target === dialog) close('left');
    };
    // The second of two quick taps on the button that opened the dialog is not meant for it. A busy device may bring
    // that tap late, so the time when it was made counts.
    let stoodAt = Number.POSITIVE_INFINITY;
    dialog.onanimationend = ({ timeStamp }) => {
      stoodAt = timeStamp;
    };
    const ignoreEarlyTap = (event: MouseEvent) => {
      if (event.timeStamp >= stoodAt) return;
      event.preventDefault();
      event.stopPropagation();
    };
    dialog.addEventListener('click', ignoreEarlyTap, { capture: true });
    navigation.addEventListener('navigate', holdBack);
    dialog.tabIndex = -1;
    document.body.append(dialog);
    dialog.showModal();
    dialog.focus(); // otherwise the first button would get a focus ring
  });
}

function card({ title, description, thumbnail, path }: Request) {
  const words = element('div', styles.words);
  words.append(text(styles.cardTitle, String(title)), text(styles.note, path ? '小程序' : String(description)));
  const made = element('div', styles.card, words);
  if (typeof thumbnail === 'string') made.append(picture(thumbnail));
  return made;
}
function picture(base64: string) {
  const made = element('img', styles.picture);
  made.src = `data:image/jpeg;base64,${base64}`;
  return made;
}

const text = (className: string | undefined, content: string) => element('p', className, content);

function element<K extends keyof HTMLElementTagNameMap>(tag: K, className?: string, ...content: (Node | string)[]) {
  const made = document.createElement(tag);
  made.className = className ?? '';
  made.append(...content);
  return made;
}
