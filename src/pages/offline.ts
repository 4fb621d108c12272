/*
 * Goes on to index.html, query string kept, once there is a network.
 */
import './style.css';
import { online, whenOnline } from '../platform/network';

const enter = () => location.replace(`index.html${location.search}`);
if (online()) enter();
whenOnline(enter);
