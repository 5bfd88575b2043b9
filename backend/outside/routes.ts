export async function outsideRoutes() {}
