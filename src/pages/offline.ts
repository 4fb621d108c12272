import './style.css';
import { online, whenOnline } from '../platform/network';

const enter = () => location.replace('index.html');
if (online()) enter();
whenOnline(enter);
