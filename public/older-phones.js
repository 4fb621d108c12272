/*
 * Tells a phone that is too old for the application, which would only stay white there. No build translates this file: it is
 * written in what every browser knows.
 */

// The first is known from iOS 16.4 and Chrome 109 on, the second from Firefox 121 on.
if (!window.CSS || !CSS.supports('height: 1lh') || !CSS.supports('selector(:has(a))')) {
  // The application's own code comes next, and is not even begun.
  window.stop();
  document.body.className = 'entrance';
  document.body.innerHTML =
    '<main class="no-signal">' +
    '<img src="/icons/icon.svg" alt="Vantu" width="88" height="88">' +
    '<h1>Actualiza tu teléfono</h1>' +
    '<p>Vantu necesita una versión más reciente:</p>' +
    '<p>iPhone: <b>iOS 16.4</b> o posterior</p>' +
    '<p>Android: <b>Chrome 109</b> o posterior</p>' +
    '</main>';
}
