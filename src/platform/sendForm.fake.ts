// Tests name their files by "data:" addresses, which Node reads as a browser does.
export { sendForm } from './sendForm.web';
