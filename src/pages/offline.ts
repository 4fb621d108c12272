import './style.css';
import { whenOnline } from '../platform/network';

whenOnline(() => location.replace('index.html'));
