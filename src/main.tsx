import './theme/theme.css';
import { bootstrapApp } from './bootstrap_app';
import { routes } from './routes/app_router';

// A page in the app's own web view can forward its frame to here: that must not become a second app.
if (window === window.top) bootstrapApp(routes);
