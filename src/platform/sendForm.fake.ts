// The files of tests have "data:" addresses, which Node can fetch like a browser.
export { sendForm } from './sendForm.web';
