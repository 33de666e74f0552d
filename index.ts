/*
 * Registers `Splash` as the root, after both platform modules have run.
 */
import '#/platform/stylesWhenRead';
import { registerRootComponent } from 'expo';
import '#/platform/bundles';
import Splash from '#/app/Splash';

registerRootComponent(Splash);
