/** A destination whose travellers chat. */
export interface ChatGroupDestination {
  destUid?: string;
  destName: string;
  /** How many travellers are in its groups. */
  destClientCount: number;
  coverImage?: string;
  lat: number;
  lng: number;
  chatList: readonly ChatGroupMessage[];
}

export interface ChatGroupMessage {
  avatar?: string;
  content?: string;
}
