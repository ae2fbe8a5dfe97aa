import './theme/theme.css';
import { bootstrapApp } from './bootstrap_app';
import { routes } from './routes/app_router';

bootstrapApp(routes);
