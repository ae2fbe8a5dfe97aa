import { Fragment, type ReactNode } from 'react';
import { useValue } from '../../../utils/notifier';
import { StateView } from '../../../widgets/state_view';
import { loginOwner, userSessionProvider } from '../data/user_session';
import { logIn } from './log_in_first';

/** The part of a page that only a logged-in user has. After each login it begins anew. */
export function WithLogin({ children }: { children: ReactNode }) {
  const owner = useValue(loginOwner);
  const { loggedIn } = useValue(userSessionProvider());
  if (!loggedIn) return <LoginView />;
  return <Fragment key={owner}>{children}</Fragment>;
}

/** In place of what the server shows after a login only. */
export const LoginView = ({ onLogin }: { onLogin?: () => void }) => (
  <StateView
    image="/images/auth_header.svg"
    text="登录后即可查看"
    action="去登录"
    onAction={async () => {
      if (await logIn()) onLogin?.();
    }}
  />
);
