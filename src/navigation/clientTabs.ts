// The areas that the clients' home shows as tabs.
export { Chat } from '@/screens/AppScreens/Client/Tools/Chat/Chat';
export { Tasks } from '@/screens/AppScreens/Client/Tools/Tasks/Tasks';
