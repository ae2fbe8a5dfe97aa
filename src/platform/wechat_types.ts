/** The codes of WeChat's answers. The app itself adds the last one. */
export const weChatCode = { success: 0, failed: -1, cancelled: -2, refused: -4, ended: 1 } as const;

/**
 * What WeChat reports after the user has acted there. Every listener gets every response. A response does not name its
 * request: it may belong to an earlier request, or come from another app. A login or payment may get no answer. Then it
 * ends with the code `ended` some seconds after the user is back.
 */
export interface WeChatResponse {
  kind: 'login' | 'payment' | 'share' | 'miniProgram';
  errCode: number;
  /** Of a login: the one-time code, and the text that was sent with the request. */
  code?: string;
  state?: string;
}

export interface Card {
  title: string;
  description: string;
  webPageUrl: string;
  /** A small picture: at most 32,768 bytes for a web page, 65,536 for a mini program. */
  thumbnail?: Uint8Array;
}
export interface WebPageShare extends Card {
  scene: 'chat' | 'timeline';
}
/** Goes to a chat. The web page opens where mini programs do not. */
export interface MiniProgramShare extends Card {
  userName: string;
  path: string;
}

/** The parameters of a payment as the server prepared them. */
export interface WeChatPayment {
  appId: string;
  partnerId: string;
  prepayId: string;
  packageValue: string;
  nonceStr: string;
  timeStamp: number;
  sign: string;
}

/** What a page wants to be shared. */
export interface WeChatShareConfig {
  title: string;
  description: string;
  /** Blank for the operator's home page. */
  webPageUrl: string;
  /** A page of the operator's mini program; blank for a card that opens the web page. */
  miniProgramPath: string;
  thumbUrl?: string;
}
