// Tests use the functions for browsers, which save no photo on the device.
export { keepLatePhoto, keepPhoto, markCamera } from './photoLibrary.web';
