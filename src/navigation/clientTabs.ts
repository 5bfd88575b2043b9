// The areas that have a tab in the clients' home.
export { Chat } from '@/screens/AppScreens/Client/Tools/Chat/Chat';
export { Tasks } from '@/screens/AppScreens/Client/Tools/Tasks/Tasks';
