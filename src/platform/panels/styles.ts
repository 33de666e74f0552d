/** Lengths and colours are those of the application's own dialogs. */
export const styles = `
.system-layer { position: fixed; inset: 0; z-index: 2147483000; pointer-events: none;
  font: 14px/1.5 -apple-system, BlinkMacSystemFont, "PingFang SC", "Noto Sans CJK SC", "Noto Sans SC", "Microsoft YaHei", sans-serif; color: #212036; }
.system-layer * { box-sizing: border-box; margin: 0; }
.system-layer button { font: inherit; color: inherit; border: 0; background: none; padding: 0; cursor: pointer; pointer-events: auto; -webkit-tap-highlight-color: transparent; }
.system-layer button:focus-visible { outline: 2px solid #7642EB; outline-offset: 2px; }
.system-ring { display: inline-grid; aspect-ratio: 1; flex: none; color: #ECBE5E; }

.system-shade { position: absolute; inset: 0; display: grid; place-items: center; background: #0009; pointer-events: auto; animation: system-appear .18s; }
.system-panel { width: 303px; max-height: calc(100% - 48px); overflow: auto; background: #fff; border-radius: 20px; padding: 24px 20px 20px; text-align: center; animation: system-grow .18s; }
.system-panel h2 { font-size: 18px; font-weight: 600; line-height: 1.45; }
.system-panel p { color: #5C5B6E; margin-top: 8px; white-space: pre-line; overflow-wrap: anywhere; }
.system-sheet { align-self: end; width: 100%; max-width: 480px; border-radius: 24px 24px 0 0; padding: 28px 20px calc(20px + env(safe-area-inset-bottom)); animation: system-rise .22s ease-out; }
.system-picture { display: block; max-width: 160px; max-height: 200px; margin: 16px auto 0; border-radius: 12px; box-shadow: 0 6px 24px #21203626; }

.system-panel dl { margin-top: 18px; padding: 4px 14px; border-radius: 16px; background: #F5F5FA; text-align: left; }
.system-panel dl div { display: flex; gap: 16px; padding: 10px 0; }
.system-panel dl div + div { border-top: 1px solid #E9E8F1; }
.system-panel dt { flex: none; color: #7B7B8C; }
.system-panel dd { flex: 1; text-align: right; overflow-wrap: anywhere; display: -webkit-box; -webkit-line-clamp: 3; -webkit-box-orient: vertical; overflow: hidden; }

.system-layer .system-row { display: flex; justify-content: space-between; width: 100%; padding: 14px 4px; font-size: 16px; border-bottom: 1px solid #F0F0F5; }
.system-panel p + .system-row { margin-top: 12px; }
.system-row span { color: #7B7B8C; font-size: 14px; }

.system-choices { display: flex; gap: 12px; margin-top: 20px; }
.system-layer .system-choices button { flex: 1; height: 44px; border-radius: 22px; font-size: 15px; font-weight: 600; }
.system-column { flex-direction: column; gap: 10px; }
.system-layer .system-column button { flex: none; height: 48px; border-radius: 24px; font-size: 16px; }
.system-layer .system-strong { background: #7642EB; color: #fff; }
.system-layer .system-quiet { background: #F4F3F9; }
.system-layer .system-danger { background: #FDF0F1; color: #E34D59; }
.system-layer .system-choices button:active { opacity: .8; }

.system-toast { position: absolute; inset: 0; display: grid; place-items: end center; padding: 40px 40px 20vh; animation: system-appear .15s; }
.system-toast span { max-width: 280px; padding: 12px 18px; border-radius: 14px; background: #212036EB; color: #fff; text-align: center; overflow-wrap: anywhere; box-shadow: 0 8px 28px #0003; }

.system-layer .system-banner { position: absolute; top: 12px; left: 12px; right: 12px; max-width: 420px; margin: 0 auto; display: flex; align-items: center; gap: 12px; padding: 12px 16px; border-radius: 20px; background: #212036; color: #F4F3F9; text-align: left; box-shadow: 0 10px 32px #19182240; animation: system-drop .25s ease-out; }
.system-layer .system-banner:disabled { pointer-events: none; }
.system-banner b { display: block; font-size: 15px; font-weight: 600; }
.system-banner span span { color: #BBC2E3; font-size: 13px; }

.system-layer .system-closed { position: absolute; inset: 0; display: flex; flex-direction: column; align-items: center; justify-content: center; gap: 8px; background: radial-gradient(120% 60% at 50% 40%, #2E2358, #191822 70%); color: #BBC2E3; }
.system-closed b { margin-top: 20px; font: 700 26px/1.4 "Songti SC", "Noto Serif CJK SC", "Noto Serif SC", serif; letter-spacing: 6px; text-indent: 6px; color: #F7E9C9; }

@keyframes system-appear { from { opacity: 0; } }
@keyframes system-grow { from { transform: scale(.94); } }
@keyframes system-rise { from { transform: translateY(100%); } }
@keyframes system-drop { from { transform: translateY(-120%); } }
@media (prefers-reduced-motion: reduce) { .system-layer * { animation: none !important; } }
`;
