#!/usr/bin/env python3
"""Draws the icons of groups, and saves them beside this script."""
from pathlib import Path

IVORY, BRASS, BRASS_LIGHT, BRASS_DARK = "#fff6e3", "#e9b44c", "#ffd98a", "#a86f1c"
SHIELD = "M48,5Q66,14 84,14V46Q84,76 48,92Q12,76 12,46V14Q30,14 48,5Z"


def save(name, body):
    Path(__file__).with_name(name + ".svg").write_text(
        f'<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="0 0 96 96">\n{body}\n</svg>\n')


def player(x, y, size, fill):
    return (f'<g transform="translate({x},{y}) scale({size})" fill="{fill}" stroke="#5e1420" stroke-width="1.6">'
            '<path d="M-13,24Q-13,8 0,8Q13,8 13,24Q0,28 -13,24Z"/><circle r="7.5"/></g>')


save("crest", f'''<defs>
<linearGradient id="rim" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="{BRASS_LIGHT}"/><stop offset="1" stop-color="#c98f2c"/></linearGradient>
<linearGradient id="field" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#d9475a"/><stop offset="1" stop-color="#85202f"/></linearGradient>
</defs>
<path d="{SHIELD}" fill="url(#rim)" stroke="{BRASS_DARK}" stroke-width="2.5" stroke-linejoin="round"/>
<path d="{SHIELD}" transform="translate(7.7,7.6) scale(0.84)" fill="url(#field)" stroke="{BRASS_DARK}" stroke-width="1.6"/>
<path d="M48,12.5Q33,20 18.5,20V46Q18.5,71 48,84Z" fill="#fff" fill-opacity="0.09"/>
{player(33, 43, 0.76, BRASS)}{player(63, 43, 0.76, BRASS)}{player(48, 44, 1, IVORY)}
<path d="M48,18.5L53,25.5L48,32.5L43,25.5Z" fill="{BRASS_LIGHT}"/>''')

save("icon-group-invite", f'''<g stroke="{IVORY}" stroke-width="7" stroke-linecap="round" stroke-linejoin="round">
<path d="{SHIELD}" transform="translate(2.9,3) scale(0.94)" fill="{IVORY}" fill-opacity="0.25"/><path d="M48,32V62M33,47H63"/></g>''')
