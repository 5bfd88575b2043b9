import type { Position } from './position';

export type { Position } from './position';

type Device = {
  positionOn: boolean;
  positionAllowed: boolean;
  positionRefused: boolean;
  /** If undefined, the device never finds its position. */
  position?: Position | Promise<Position>;
};

export const device: Device = {
  positionOn: true,
  positionAllowed: true,
  positionRefused: false,
};

export const isPositionOn = async () => device.positionOn;
export const mustExplainPosition = async () => device.positionRefused;
export const findPosition = async () =>
  device.positionAllowed ? (device.position ?? new Promise<Position>(() => {})) : undefined;
