import { registerRootComponent } from 'expo';
import Splash from '#/app/Splash';

registerRootComponent(Splash);
