import { Fragment, type ReactNode } from 'react';
import { useValue } from '../../../utils/notifier';
import { StateView } from '../../../widgets/state_view';
import { loginOwner, userSessionProvider } from '../data/user_session';
import { logIn } from './log_in_first';

/** Shows its children only to a logged-in user. After each login they start anew. */
export function WithLogin({ children }: { children: ReactNode }) {
  const owner = useValue(loginOwner);
  const { loggedIn } = useValue(userSessionProvider());
  if (!loggedIn) return <LoginView />;
  return <Fragment key={owner}>{children}</Fragment>;
}

/** Shown instead of content that needs a login. */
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
