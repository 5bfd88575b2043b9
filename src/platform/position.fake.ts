import type { Position } from './position';

export type { Position } from './position';

export const device: { positionOn: boolean; positionAllowed: boolean; positionRefused: boolean; position?: Position } = {
  positionOn: true,
  positionAllowed: true,
  positionRefused: false,
};

export const isPositionOn = async () => device.positionOn;
export const mustExplainPosition = async () => device.positionRefused;
export const askForPosition = async () => device.positionAllowed;
/** Without a position no fix ever arrives. */
export const getPosition = () =>
  device.position ? Promise.resolve(device.position) : new Promise<Position>(() => {});
