// Ready before any screen's code asks for it.
import 'react-native-gesture-handler';
