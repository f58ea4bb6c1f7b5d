#!/usr/bin/env python3
"""Draws the icons of the chat room, and saves them beside this script."""
from pathlib import Path

IVORY, BRASS, BRASS_DARK, NIGHT = "#fff6e3", "#e9b44c", "#a86f1c", "#0b2a2b"
TINT = f'fill="{IVORY}" fill-opacity="0.25"'


def save(name, body):
    Path(__file__).with_name(name + ".svg").write_text(
        f'<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="0 0 96 96">\n{body}\n</svg>\n')


ICONS = {
    "copy": f'<rect {TINT} x="34" y="32" width="46" height="52" rx="9"/><path d="M20,62V22Q20,12 30,12H60"/>',
    "down": '<path d="M24,24L48,46L72,24M24,52L48,74L72,52"/>',
    "shield": f'<path {TINT} d="M48,10L80,21V46Q80,73 48,87Q16,73 16,46V21Z"/><path d="M35,47L45,57L62,37"/>',
    "user-code": f'<rect {TINT} x="8" y="20" width="80" height="56" rx="11"/><path stroke-width="6" d="M58,40H75M58,55H70"/>'
                 f'<g fill="{IVORY}" stroke="none"><circle cx="33" cy="41" r="8"/><path d="M19,64Q19,51 33,51Q47,51 47,64Z"/></g>',
    "dice": f'<rect {TINT} x="14" y="14" width="68" height="68" rx="15"/>'
            '<path stroke-width="12" d="M33,33H33.1M63,33H63.1M48,48H48.1M33,63H33.1M63,63H63.1"/>',
}
for name, lines in ICONS.items():
    save("icon-" + name,
         f'<g fill="none" stroke="{IVORY}" stroke-width="7" stroke-linecap="round" stroke-linejoin="round">{lines}</g>')

save("sign-chat-room", f'''<g stroke-width="3" stroke-linejoin="round">
<path fill="#3d8fd6" stroke="#1f558a" d="M46,34H80Q91,34 91,45V65Q91,76 80,76V89L65,76H46Q35,76 35,65V45Q35,34 46,34Z"/>
<path fill="{BRASS}" stroke="{BRASS_DARK}" d="M17,9H58Q70,9 70,21V46Q70,58 58,58H34L17,72V58Q5,58 5,46V21Q5,9 17,9Z"/></g>
<path fill="none" stroke="#ffd98a" stroke-width="3" stroke-linecap="round" d="M12,24Q12,16 20,16H52"/>
<g fill="#3a2405"><circle cx="22" cy="35" r="4.5"/><circle cx="37.5" cy="35" r="4.5"/><circle cx="53" cy="35" r="4.5"/></g>''')

save("chat-bot", f'''<circle cx="48" cy="48" r="46" fill="#1f558a" stroke="{BRASS}" stroke-width="3"/>
<path stroke="{IVORY}" stroke-width="3" d="M48,30V19"/><circle cx="48" cy="17" r="5" fill="#c7384a"/>
<rect x="14" y="44" width="68" height="17" rx="6" fill="{BRASS}"/>
<rect x="20" y="29" width="56" height="47" rx="16" fill="{IVORY}"/><rect x="26" y="37" width="44" height="31" rx="11" fill="{NIGHT}"/>
<g fill="#62c8f5"><circle cx="38" cy="49" r="4.5"/><circle cx="58" cy="49" r="4.5"/></g>
<path fill="none" stroke="#62c8f5" stroke-width="3" stroke-linecap="round" d="M41,59Q48,64 55,59"/>''')
