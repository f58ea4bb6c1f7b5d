#!/usr/bin/env python3
"""Draws the badges, and the pencil of the profile. The images are saved beside this script."""
from math import cos, pi, sin
from pathlib import Path

IVORY, INK = "#fff6e3", "#0b2a2b"
# The light, medium and dark colour of each metal.
GOLD, SILVER, COPPER = ("#fff0b8", "#f0bb4a", "#96601a"), ("#ffffff", "#c3d0d8", "#5f7482"), ("#ffd2a6", "#d08a4c", "#77421c")
GREEN, TEAL, BLUE = ("#7fe0a8", "#2f9d68", "#17573b"), ("#6ff0dc", "#1aa39a", "#0d5a58"), ("#8fd3ff", "#3580d0", "#1a4478")
VIOLET, PINK, RED = ("#cfa9ff", "#7f4bd0", "#41217a"), ("#ffa9d0", "#dd4a8e", "#7e1c4c"), ("#ff8f84", "#c7384a", "#701826")
ORANGE, SLATE, NIGHT = ("#ffc47a", "#e67e22", "#8a4210"), ("#a9bcc6", "#64798a", "#33424f"), ("#4a4f8f", "#232650", "#11132c")


def save(name, body):
    Path(__file__).with_name(name + ".svg").write_text(
        f'<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="0 0 96 96">\n{body}\n</svg>\n')


def star(points, outer, inner, x=48, y=48):
    corners = ((outer if i % 2 == 0 else inner, i * pi / points) for i in range(2 * points))
    return "M" + "L".join(f"{x + r * sin(a):.1f},{y - r * cos(a):.1f}" for r, a in corners) + "Z"


DISC = "M48,4A44,44 0 1 1 47.9,4Z"
HEXAGON, OCTAGON = star(3, 46, 46), star(4, 46, 46)
ROSETTE, BURST = star(16, 46, 41), star(12, 47, 38)
SHIELD = "M48,3Q66,13 87,14V46Q87,78 48,94Q9,78 9,46V14Q30,13 48,3Z"
DIAMOND = "M41,5Q48,-1 55,5L91,41Q97,48 91,55L55,91Q48,97 41,91L5,55Q-1,48 5,41Z"
BUBBLE = "M26,6H70Q92,6 92,28V56Q92,78 70,78H46L22,93L25,78Q4,76 4,56V28Q4,6 26,6Z"

DIGITS = {
    "0": "M5,0Q0,0 0,8Q0,16 5,16Q10,16 10,8Q10,0 5,0Z", "1": "M2,3L6,0V16", "2": "M0,4Q1,0 5,0Q10,0 10,5Q9,9 0,16H10",
    "3": "M1,2Q3,0 5,0Q9,0 9,4Q9,7 4,7.5Q10,7.5 10,12Q10,16 5,16Q2,16 0,14", "4": "M8,16V0L0,11H11",
    "5": "M9,0H2L1,7Q10,5 10,11Q10,16 5,16Q2,16 0,14", "6": "M8,0Q0,2 0,11Q0,16 5,16Q10,16 10,11Q10,7 5,7Q1,7 0,11", "7": "M0,0H10L4,16",
}


def number(value, y, size, color=IVORY):
    text = str(value)
    strokes = "".join(f'<path transform="translate({14.5 * i},0)" d="{DIGITS[digit]}"/>' for i, digit in enumerate(text))
    return (f'<g transform="translate(48,{y}) scale({size}) translate({2.25 - 7.25 * len(text)},-8)" fill="none" stroke="{color}" '
            f'stroke-width="3.4" stroke-linecap="round" stroke-linejoin="round">{strokes}</g>')


def shape(path, colors):
    return f'<path d="{path}" fill="{colors[1]}" stroke="{colors[2]}" stroke-width="2" stroke-linejoin="round"/>'


def badge(name, outline, metal, enamel, emblem):
    """Draws an emblem on enamel, with a metal rim."""
    fades = "".join(
        f'<linearGradient id="{id}" x1="0" y1="0" x2="0.3" y2="1"><stop offset="0" stop-color="{light}"/>'
        f'<stop offset="0.5" stop-color="{middle}"/><stop offset="1" stop-color="{dark}"/></linearGradient>'
        for id, (light, middle, dark) in (("rim", metal), ("enamel", enamel)))
    save("badge-" + name, f'''<defs>{fades}</defs>
<path d="{outline}" fill="url(#rim)" stroke="{metal[2]}" stroke-width="2" stroke-linejoin="round"/>
<path d="{outline}" transform="translate(48,48) scale(0.84) translate(-48,-48)" fill="url(#enamel)" stroke="{enamel[2]}" stroke-width="2"/>
{emblem}''')


def present(ribbon):
    return (shape("M30,41H66V68H30Z", (0, IVORY, INK)) + shape("M26,32H70V43H26Z", (0, "#ffffff", INK)) + shape("M43,32H53V68H43Z", ribbon)
            + shape("M48,32Q30,32 33,22Q39,14 48,32Q57,14 63,22Q66,32 48,32Z", ribbon))


def banner(value, metal):
    half = 10 + 6.5 * len(str(value))
    return (f'<rect x="{48 - half}" y="66" width="{2 * half}" height="26" rx="10" fill="{INK}" stroke="{metal[1]}" stroke-width="2.5"/>'
            + number(value, 79, 0.9))


def crown(y, size):
    return (f'<g transform="translate(48,{y}) scale({size})">{shape("M-20,14L-25,-11L-11,0L0,-18L11,0L25,-11L20,14Z", GOLD)}'
            f'<path d="M-19,9H19" stroke="{GOLD[2]}" stroke-width="2"/><circle cy="1" r="3.5" fill="{RED[1]}"/></g>')


def laurel():
    leaves = "".join(f'<ellipse transform="rotate({angle} 48 48) rotate(-35 48 76)" cx="48" cy="76" rx="7" ry="3.4"/>'
                     for angle in range(18, 140, 24))
    return f'<g fill="{GOLD[1]}" stroke="{GOLD[2]}">{leaves}<g transform="matrix(-1 0 0 1 96 0)">{leaves}</g></g>'


def plus(y, arm):
    return f'<path d="M{48 - arm},{y}H{48 + arm}M48,{y - arm}V{y + arm}" stroke="{IVORY}" stroke-width="12" stroke-linecap="round"/>'


badge("gifts-1", DISC, COPPER, GREEN, f'<g transform="translate(0,4)">{present(RED)}</g>')
for given, outline, metal, enamel in ((3, DISC, COPPER, GREEN), (5, DISC, SILVER, GREEN), (10, HEXAGON, SILVER, TEAL),
                                      (50, OCTAGON, GOLD, VIOLET), (100, ROSETTE, GOLD, PINK), (1000, BURST, GOLD, NIGHT)):
    badge(f"gifts-{given}", outline, metal, enamel, present(GOLD if metal is GOLD else RED) + banner(given, metal))

badge("plus-1", DIAMOND, SILVER, BLUE, plus(48, 14))
badge("plus-3", DIAMOND, GOLD, VIOLET, plus(57, 11) + crown(25, 0.75))

TALK = shape("M35,27H61Q71,27 71,37V48Q71,58 61,58H49L36,69V58Q25,58 25,48V37Q25,27 35,27Z", (0, IVORY, INK))
CHECK = '<path d="M38,43L45,50L59,35" fill="none" stroke="{}" stroke-width="6" stroke-linecap="round" stroke-linejoin="round"/>'
badge("moderator", SHIELD, GOLD, RED, shape(star(5, 26, 11), (0, GOLD[0], GOLD[2])))
badge("chat-moderator", SHIELD, GOLD, ORANGE, TALK + CHECK.format(ORANGE[2]))
badge("chat-moderator-trial", SHIELD, SILVER, SLATE, TALK + CHECK.format(SLATE[2]))

badge("special", star(8, 47, 35), GOLD, VIOLET, shape(star(4, 26, 8), (0, IVORY, VIOLET[2]))
      + f'<path fill="{GOLD[0]}" d="{star(4, 7, 2, 63, 33)}{star(4, 6, 2, 33, 63)}"/>')
badge("weekly", ROSETTE, GOLD, BLUE, shape("M22,53H39V70H22Z", SILVER) + shape("M57,58H74V70H57Z", COPPER) + shape("M39,45H57V70H39Z", GOLD)
      + shape(star(5, 13, 6, 48, 30), (0, GOLD[0], GOLD[2])))
badge("tester", HEXAGON, SILVER, NIGHT, shape("M41,22H55V40L68,63Q71,71 62,71H34Q25,71 28,63L41,40Z", (0, IVORY, INK))
      + f'<path d="M38,52H58L65,64Q66,68 62,68H34Q30,68 31,64Z" fill="{GREEN[1]}"/><path d="M38,22H58" stroke="{GOLD[1]}" stroke-width="5" '
        f'stroke-linecap="round"/><g fill="{GREEN[0]}"><circle cx="44" cy="61" r="3"/><circle cx="53" cy="58" r="2"/><circle cx="49" cy="44" r="2.5"/></g>')

for season, enamel in ((1, RED), (2, BLUE)):
    badge(f"season-{season}", DISC, GOLD, enamel, laurel() + number(season, 45, 1.8))
for seasons, enamel in ((1, TEAL), (2, VIOLET), (3, RED)):
    stars = "".join(shape(star(5, 9, 4, 48 + 17 * i - 8.5 * (seasons - 1), 64), (0, IVORY, enamel[2])) for i in range(seasons))
    badge(f"legend-{seasons}", BURST, GOLD, enamel, crown(39, 0.85) + stars)
for level, (metal, enamel) in enumerate(((COPPER, SLATE), (COPPER, GREEN), (SILVER, TEAL), (SILVER, BLUE), (GOLD, VIOLET), (GOLD, RED),
                                         (GOLD, NIGHT)), 1):
    sparks = f'<path fill="{metal[0]}" d="{star(4, 8, 2.5, 24, 43)}{star(4, 8, 2.5, 72, 43)}"/>' if level > 4 else ""
    badge(f"room-{level}", BUBBLE, metal, enamel, number(level, 43, 2.1) + sparks)

save("icon-pencil", f'<g fill="none" stroke="{IVORY}" stroke-width="7" stroke-linecap="round" stroke-linejoin="round">'
                    f'<path fill="{IVORY}" fill-opacity="0.25" d="M14,82L19,60L63,16Q69,10 75,16L80,21Q86,27 80,33L36,77Z"/><path d="M56,24L72,40"/></g>')
