/** What all five views share, the lists and the search. Lengths and colours are the application's own. */
export const styles = `
.im-view { position: absolute; inset: 0; z-index: 0; display: flex; flex-direction: column; background: #F5F5FA; color: #212036;
  font: 14px/1.5 -apple-system, "PingFang SC", "Noto Sans CJK SC", "Noto Sans SC", "Microsoft YaHei", sans-serif; }
:where(.im-view) * { box-sizing: border-box; margin: 0; font-style: normal; }
:where(.im-view) :where(button, input, textarea) { font: inherit; color: inherit; text-align: left; border: 0; background: none; padding: 0; outline: 0; }
:where(.im-view) button { user-select: none; -webkit-user-select: none; -webkit-touch-callout: none; -webkit-tap-highlight-color: transparent; }
.im-view button:enabled { cursor: pointer; }
.im-view button:enabled:active { opacity: .7; }
.im-view button:focus-visible { outline: 2px solid #7642EB; outline-offset: -2px; }
.im-view ::placeholder { color: #9A9AAB; }
.im-view svg { flex: none; }
.im-scroll { flex: 1; min-height: 0; overflow: hidden auto; overscroll-behavior: contain; }
.im-icon-button { flex: none; display: grid; place-items: center; width: 44px; height: 44px; }
.im-portrait, .im-emblem { flex: none; display: grid; place-items: center; width: 46px; height: 46px; border-radius: 50%; object-fit: cover; background: #E9E8F1; }
.im-violet { background: #EFE8FD; color: #7642EB; }
.im-blue { background: #E9EEFD; color: #6A8AEE; }
.im-orange { background: #FDF1E4; color: #EB9D49; }
.im-red { background: #FCEAEB; color: #E34D59; }
.im-green { background: #E6F6ED; color: #3E9E6B; }
.im-count { flex: none; min-width: 18px; padding: 0 5px; border-radius: 9px; background: #E34D59; color: #fff; font-size: 12px; line-height: 18px; text-align: center; }
.im-offline { padding: 8px 16px; background: #FDF0F1; color: #E34D59; font-size: 13px; text-align: center; }
.im-empty { display: grid; justify-items: center; gap: 14px; padding: 56px 32px 32px; color: #7B7B8C; text-align: center; }
.im-empty span { display: grid; place-items: center; width: 72px; height: 72px; border-radius: 50%; background: #ECE8F9; color: #A58BEA; }
.im-spinner { display: block; flex: none; width: 22px; height: 22px; margin: 64px auto; border: 2px solid #DDD6F3; border-top-color: #7642EB; border-radius: 50%; animation: im-turn .8s linear infinite, im-appear .2s .3s backwards; }
.im-cover { position: absolute; inset: 0; z-index: 1; animation: im-appear .15s; }

.im-list-head { display: flex; align-items: center; justify-content: space-between; flex: none; height: 56px; padding: 0 6px 0 16px; }
.im-list-head h1 { font-size: 22px; font-weight: 700; }
.im-list { padding: 0 16px 72px; }
.im-card, .im-entries { margin-bottom: 12px; border-radius: 16px; background: #fff; overflow: hidden; }
.im-card:empty { display: none; }
.im-entries { display: flex; }
.im-entries button { position: relative; flex: 1; display: grid; justify-items: center; gap: 6px; padding: 14px 0 12px; font-size: 13px; }
.im-entries .im-emblem { border-radius: 15px; }
.im-entries .im-count { position: absolute; top: 9px; left: calc(50% + 11px); box-shadow: 0 0 0 2px #fff; }

.im-row { display: flex; align-items: center; gap: 12px; width: 100%; padding-left: 14px; }
.im-top { background: #FAF8FF; }
.im-row-lines { flex: 1; min-width: 0; display: grid; gap: 2px; padding: 12px 14px 12px 0; }
.im-row + .im-row .im-row-lines { border-top: 1px solid #F0F0F5; }
.im-row-lines > span { display: flex; align-items: center; gap: 6px; min-width: 0; }
.im-row b, .im-row-text, .im-bar h1 { overflow: hidden; white-space: nowrap; text-overflow: ellipsis; }
.im-row b { font-size: 16px; font-weight: 600; }
.im-row time { flex: none; margin-left: auto; color: #9A9AAB; font-size: 12px; }
.im-row-text { flex: 1; color: #7B7B8C; font-size: 13px; }
.im-row mark { background: none; color: #7642EB; font-weight: 600; }
.im-tag { flex: none; padding: 0 5px; border-radius: 5px; background: #F4EEFE; color: #7642EB; font-size: 10px; line-height: 16px; }
.im-quiet { background: #EFEEF5; color: #7B7B8C; }

.im-menu div { position: absolute; border-radius: 14px; background: #fff; overflow: hidden; box-shadow: 0 8px 32px #2120362E; }
.im-menu button { display: block; width: 100%; padding: 0 18px; font-size: 15px; }
.im-menu button + button { border-top: 1px solid #F0F0F5; }
.im-menu button:last-child { color: #E34D59; }

.im-search { display: flex; align-items: center; flex: none; height: 56px; padding: 0 16px 0 4px; }
.im-search label { flex: 1; display: flex; align-items: center; gap: 8px; height: 38px; padding: 0 14px; border-radius: 19px; background: #fff; color: #9A9AAB; }
.im-search input { flex: 1; min-width: 0; color: #212036; font-size: 15px; caret-color: #7642EB; }
.im-caption { padding: 2px 4px 8px; color: #7B7B8C; font-size: 12px; }

@keyframes im-turn { to { transform: rotate(1turn); } }
@keyframes im-appear { from { opacity: 0; } }
`;
