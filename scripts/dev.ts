// The development server with reload on save, and the services beside it.
import { develop } from './develop.ts';

const port = Number(process.env.PORT ?? 4000);
await develop(port, ['start', '--web', ...process.argv.slice(2)], { SERVER_ADDRESS: `http://localhost:${port}` });
