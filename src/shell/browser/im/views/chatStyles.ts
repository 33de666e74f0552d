/** The chat, and the history that a search opens. */
export const chatStyles = `
.im-bar { display: grid; grid-template-columns: 44px minmax(0, 1fr) 44px; align-items: center; flex: none; height: 48px; padding: 0 4px; border-bottom: 1px solid #ECEBF3; }
.im-bar div { display: flex; align-items: center; justify-content: center; gap: 6px; }
.im-bar h1 { font-size: 17px; font-weight: 600; }
.im-live { flex: none; display: flex; align-items: center; gap: 4px; padding: 0 7px; border-radius: 9px; background: #FCEAEB; color: #E34D59; font-size: 11px; line-height: 18px; }
.im-live::before { content: ''; width: 5px; height: 5px; border-radius: 50%; background: currentColor; }

.im-thread { display: flex; flex-direction: column-reverse; }
.im-thread > div { flex: 1 0 auto; padding: 4px 0 8px; }
.im-note { display: block; padding: 12px 0 4px; color: #9A9AAB; font-size: 12px; text-align: center; }
.im-tip { width: fit-content; max-width: 80%; margin: 8px auto; padding: 4px 12px; border-radius: 13px; background: #EAE9F3; color: #7B7B8C; font-size: 12px; overflow-wrap: anywhere; }
.im-message { display: flex; align-items: flex-start; gap: 8px; padding: 7px 46px 7px 14px; }
.im-own { flex-direction: row-reverse; padding: 7px 14px 7px 46px; }
.im-message[aria-current="true"] { background: #ECBE5E33; }
.im-message > button { flex: none; }
.im-message .im-portrait { width: 40px; height: 40px; }
.im-message .im-spinner { align-self: center; width: 16px; height: 16px; margin: 0 0 0 -24px; }
.im-bubble { min-width: 0; padding: 9px 13px; border-radius: 4px 16px 16px; background: #fff; font-size: 15px; white-space: pre-wrap; overflow-wrap: anywhere; user-select: text; }
.im-own .im-bubble { border-radius: 16px 4px 16px 16px; background: #7642EB; color: #fff; }
.im-picture img { display: block; border-radius: 12px; background: #E9E8F1; object-fit: cover; }
.im-alarm { flex: none; align-self: center; width: 18px; margin-left: -26px; border-radius: 50%; background: #E34D59; color: #fff; font-size: 13px; font-weight: 700; line-height: 18px; text-align: center; }
.im-failure { padding: 0 62px 6px 32px; color: #E34D59; font-size: 12px; text-align: right; }
.im-failure button { position: relative; margin: -13px -10px -13px -2px; padding: 13px 10px; color: #7642EB; font-weight: 600; }
.im-viewer { display: flex; background: #191822; cursor: zoom-out; }
.im-viewer img { width: 100%; height: 100%; object-fit: contain; }

.im-paper { width: 244px; min-width: 0; border-radius: 4px 16px 16px; background: #fff; overflow: hidden; }
.im-own .im-paper { border-radius: 16px 4px 16px 16px; }
.im-paper > button { display: grid; gap: 8px; width: 100%; padding: 12px 14px; }
.im-paper-head { display: flex; align-items: center; gap: 7px; color: #7642EB; }
.im-paper-head img { width: 22px; height: 22px; }
.im-paper-head b { color: #212036; font-size: 15px; font-weight: 600; }
.im-paper-text { display: -webkit-box; -webkit-box-orient: vertical; -webkit-line-clamp: 3; overflow: hidden; overflow-wrap: anywhere; color: #5C5B6E; }
.im-paper-foot { display: flex; align-items: center; color: #9A9AAB; font-size: 12px; }
.im-paper-foot em { margin-left: auto; color: #212036; font-size: 15px; font-weight: 600; }
.im-paper > .im-paper-action { padding: 11px; border-top: 1px solid #F0F0F5; color: #7642EB; font-weight: 600; text-align: center; }

.im-shortcuts { display: flex; align-items: center; gap: 8px; flex: none; padding: 6px 14px 8px; }
.im-shortcuts:empty { display: none; }
.im-shortcuts button { position: relative; display: flex; align-items: center; gap: 5px; height: 32px; padding: 0 12px; border-radius: 16px; background: #fff; font-size: 13px; white-space: nowrap; }
.im-shortcuts button::after { content: ''; position: absolute; inset: -6px 0; }
.im-shortcuts svg { color: #7642EB; }
.im-shortcuts span { margin-left: auto; color: #7B7B8C; font-size: 12px; }
.im-shortcuts .im-none-left { color: #E34D59; }
.im-composer { display: flex; align-items: flex-end; flex: none; padding: 8px 14px calc(10px + env(safe-area-inset-bottom)) 4px; background: #fff; }
.im-composer .im-icon-button { height: 40px; color: #5C5B6E; }
.im-composer textarea { flex: 1; min-width: 0; max-height: 106px; padding: 9px 14px; border-radius: 20px; background: #F4F3F9; font-size: 15px; line-height: 22px; resize: none; field-sizing: content; caret-color: #7642EB; }
.im-send { flex: none; height: 40px; margin-left: 8px; padding: 0 16px; border-radius: 20px; background: #7642EB; color: #fff; font-weight: 600; transition: opacity .15s; }
.im-send:disabled { opacity: .4; }
.im-refusal { flex: none; padding: 18px 24px calc(20px + env(safe-area-inset-bottom)); background: #fff; color: #7B7B8C; text-align: center; }
`;
