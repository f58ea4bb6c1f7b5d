#!/usr/bin/env python3
"""Draws the banners of the six events (900 × 320), the passes (320 × 220) and the icons of rewards and quests (128 × 128)."""
from math import cos, pi, sin
from pathlib import Path
from random import Random

GRADIENTS = {
    "gold": ("#ffefbd", "#efbb50", "#b3741d"),
    "violet": ("#b993f0", "#7c4fc4", "#452679"),
    "ruby": ("#f2707a", "#c7384a", "#7a1b2a"),
    "jade": ("#86e7bb", "#3fae7c", "#1a6345"),
    "dusk": ("#2b1d55", "#a04a6e", "#f7b267"),
    "frost": ("#0d1f4a", "#1f4f8a", "#6fb3d9"),
    "lacquer": ("#3d0a1c", "#8d1f30", "#e8743b"),
    "spring": ("#56b4e0", "#b5e6ee", "#fff3cf"),
    "noon": ("#3d8fd6", "#8fd3ff", "#e8f8ff"),
    "sunset": ("#1f8fc0", "#8fdde0", "#ffd98a"),
}
BRIGHT = ("#e0505f", "#f59a3c", "#ffd75e", "#4cc38a", "#3d8fd6", "#a67be8")


def at(x, y, inside, scale=1, turn=0):
    return f'<g transform="translate({x:.1f} {y:.1f}) rotate({turn:.0f}) scale({scale:.2f})">{inside}</g>'


def shape(outline, fill, more=""):
    return f'<path d="{outline}" fill="{fill}" {more}/>'


def line(outline, color, width):
    return shape(outline, "none", f'stroke="{color}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round"')


def dot(x, y, radius, fill, opacity=1):
    return f'<circle cx="{x:.1f}" cy="{y:.1f}" r="{radius:.1f}" fill="{fill}" fill-opacity="{opacity}"/>'


def oval(x, y, across, down, fill, more=""):
    return f'<ellipse cx="{x}" cy="{y}" rx="{across}" ry="{down}" fill="{fill}" {more}/>'


def box(x, y, width, height, fill, radius=0, more=""):
    return f'<rect x="{x}" y="{y}" width="{width}" height="{height}" rx="{radius}" fill="{fill}" {more}/>'


def star(points, outer, inner, fill):
    corners = [((inner if i % 2 else outer), pi * i / points) for i in range(2 * points)]
    return shape("M" + "L".join(f"{r * sin(a):.1f},{-r * cos(a):.1f}" for r, a in corners) + "Z", fill)


def save(name, width, height, inside):
    used = "".join(f'<linearGradient id="{key}" x1="0" y1="0" x2="0" y2="1">' +
                   "".join(f'<stop offset="{i / 2}" stop-color="{color}"/>' for i, color in enumerate(colors)) + "</linearGradient>"
                   for key, colors in GRADIENTS.items() if f"#{key})" in inside)
    (Path(__file__).parent / f"{name}.svg").write_text(
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" viewBox="0 0 {width} {height}">{used}{inside}</svg>\n')


# Banners. The origin of each object is the middle of its lower edge.

def banner(name, sky, *things):
    save("banner-" + name, 900, 320, box(2, 2, 896, 316, f"url(#{sky})", 36) + "".join(things) +
         box(3, 3, 894, 314, "none", 35, 'stroke="#e9b44c" stroke-width="6"'))


def land(height, swell, waves, phase, fill):
    """Draws hills that fit into the banner's round corners."""
    ridge = "L".join(f"{x},{height - swell * sin(x / 900 * waves * pi + phase):.1f}" for x in range(2, 899, 14))
    return shape(f"M{ridge}V282A36,36 0 0 1 862,318H38A36,36 0 0 1 2,282Z", fill)


def specks(count, color, lowest, size):
    dice = Random(count)
    return "".join(dot(dice.uniform(24, 876), dice.uniform(18, lowest), dice.uniform(0.4, 1) * size, color, 0.8) for _ in range(count))


def orb(x, y, radius, color):
    return "".join(dot(x, y, radius * grown, color, opacity) for grown, opacity in ((1.7, 0.1), (1.35, 0.16), (1, 1)))


def peak(x, width, height, rock):
    cap = shape(f"M0,{-height}L{width * 0.3},{-height * 0.7}l{-width * 0.14},-6l{-width * 0.12},16l{-width * 0.14},-18L{-width * 0.3},{-height * 0.7}Z", "#fff", 'fill-opacity="0.75"')
    return at(x, 270, shape(f"M{-width},0L0,{-height}L{width},0Z", rock) + cap + shape(f"M0,{-height}L{width},0H{width * 0.2}Z", "#000", 'fill-opacity="0.14"'))


def cloud(x, y, scale):
    return at(x, y, box(-60, -24, 120, 24, "#fff", 12) + dot(-18, -26, 22, "#fff") + dot(16, -32, 28, "#fff"), scale)


def tower(x, height, width=44):
    half = width / 2
    return at(x, 262, box(-half, -height, width, height, "#2a1a40") + shape(f"M{-half - 8},{-height}L0,{-height - width * 1.1}L{half + 8},{-height}Z", "#5c1f4a") +
              at(0, -height - width * 1.1, line("M0,2V-22", "#2a1a40", 3) + shape("M0,-22L26,-15L0,-8Z", "#ffd98a")) + box(-6, -height + 16, 12, 24, "#ffd98a", 6))


def fir(x, y, scale, is_dressed=False):
    tiers = "".join(at(0, -20 - 34 * i, shape("M-58,0Q-22,-22 0,-62Q22,-22 58,0Q0,14 -58,0Z", "#1f7a55" if is_dressed else "#17506a") +
                       line("M-54,0Q0,13 54,0", "#eaf7ff", 5), 1 - i * 0.2) for i in range(4))
    baubles = "".join(dot(bx, by, 6, BRIGHT[i % 3]) for i, (bx, by) in enumerate(((-30, -28), (4, -34), (32, -27), (-18, -64), (18, -66), (-8, -96), (10, -124))))
    return at(x, y, box(-8, -20, 16, 22, "#51260f") + tiers + (baubles + orb(0, -152, 12, "#ffd98a") + at(0, -152, star(5, 22, 9, "url(#gold)")) if is_dressed else ""), scale)


def present(x, y, color, scale):
    return at(x, y, box(-20, -34, 40, 34, color, 4) + box(-4, -34, 8, 34, "#ffd98a") + line("M0,-34Q-22,-54 -12,-35H12Q22,-54 0,-34", "#ffd98a", 4), scale)


CABIN = (box(26, -112, 16, 40, "#51260f") + box(-58, -62, 116, 62, "#7d411d") + shape("M-58,-60L0,-108L58,-60Z", "#7d411d") + line("M-72,-56L0,-112L72,-56", "#f4fbff", 16) +
         box(-42, -48, 30, 28, "#ffd98a", 4) + box(10, -46, 28, 46, "#51260f", 4) + dot(0, -76, 9, "#ffd98a"))


def lantern(x, y, scale):
    body = (dot(0, 0, 58, "#ffd98a", 0.12) + oval(0, 0, 40, 33, "url(#ruby)") + "".join(oval(0, 0, rib, 33, "none", 'stroke="#ffd98a" stroke-width="2"') for rib in (12, 28, 40)) +
            box(-17, -38, 34, 9, "url(#gold)", 3) + box(-17, 29, 34, 9, "url(#gold)", 3) + line("M0,38V50", "#ffd98a", 3) + shape("M0,46L8,74H-8Z", "url(#gold)"))
    return line(f"M{x},4V{y}", "#e9b44c", 2) + at(x, y, body, scale)


def pagoda():
    return "".join(at(0, -44 * i, box(-50, -40, 100, 42, "#4a0d1c") + "".join(box(x, -28, 16, 24, "#ffd98a", 3) for x in (-34, -8, 18)) +
                      shape("M-92,-50Q-60,-42 -38,-62H38Q60,-42 92,-50Q80,-30 54,-34H-54Q-80,-30 -92,-50Z", "#260611"), 1 - i * 0.16) for i in range(4)) + line("M0,-160V-196", "#e9b44c", 5)


def blossom_tree(x, y, scale):
    dice = Random(x)
    crown = "".join(dot(dice.gauss(0, 34), dice.gauss(-112, 17), dice.uniform(size / 2, size), color)
                    for color, size, count in (("#ee8fb0", 30, 18), ("#ffc2d6", 18, 24), ("#fff", 5, 26)) for _ in range(count))
    return at(x, y, line("M0,0Q8,-50 -4,-100M3,-56L34,-96M2,-66L-34,-100", "#6b3b22", 12) + crown, scale)


def tulip(x, y, color):
    return at(x, y, line("M0,0V-26M0,0Q10,-8 11,-18", "#1f7a55", 3) + shape("M-9,-42L-4,-36L0,-44L4,-36L9,-42Q11,-24 0,-23Q-11,-24 -9,-42Z", color))


SPROUTS = ("".join(line(f"M{x},-14Q{x},-60 {x * 1.25:.0f},{-92 - x * 7 % 16}", ("#2f9a55", "#63c96f", "#1f7a45")[x % 3], 5) for x in range(-48, 49, 4)) +
           box(-53, -48, 106, 13, "#c7384a", 4) + shape("M0,-42L-26,-58V-26L26,-58V-26Z", "#e0505f") + shape("M-72,-18H72Q62,8 30,8H-30Q-62,8 -72,-18Z", "#1f8fc0") + box(-76, -22, 152, 8, "url(#gold)", 4))
FISHBOWL = (dot(0, -38, 40, "#dff6ff", 0.9) + shape("M-36,-50A38,38 0 1 0 36,-50Z", "#62c8f5") + box(-26, -80, 52, 9, "#fff", 4) +
            oval(-4, -28, 15, 10, "#f0552f") + shape("M8,-28L24,-40V-16Z", "#f0552f") + dot(-11, -30, 2, "#fff"))


def balloon(x, y, color, scale=1):
    return at(x, y, line("M0,30Q-8,54 2,78", "#fff", 2) + oval(0, 0, 24, 30, color) + shape("M0,27L5,36H-5Z", color) + oval(-9, -11, 5, 8, "#fff", 'fill-opacity="0.5"'), scale)


def kite(x, y, color, other, scale, turn):
    bows = "".join(at(bx, by, shape("M0,0L-10,-6V6ZM0,0L10,-6V6Z", other), 1, tilt) for bx, by, tilt in ((-8, 62, 10), (6, 82, -14), (-6, 102, 10)))
    return at(x, y, line("M0,44Q-14,62 0,74T-2,112", "#fff", 2.5) + bows + shape("M0,-40L28,-8L0,44L-28,-8Z", color) + shape("M0,-40L28,-8H0ZM0,44L-28,-8H0Z", other), scale, turn)


def wheel():
    seats = [(84 * sin(i * pi / 4), -112 + 84 * cos(i * pi / 4)) for i in range(8)]
    return (line("M-46,0L0,-112L46,0", "#5c35a0", 8) + oval(0, -112, 84, 84, "none", 'stroke="#fff" stroke-width="6"') +
            "".join(line(f"M0,-112L{x:.0f},{y:.0f}", "#fff", 3) + at(x, y, shape("M-17,0H17Q17,24 0,24Q-17,24 -17,0Z", BRIGHT[i % 6])) for i, (x, y) in enumerate(seats)) + dot(0, -112, 13, "#ffd75e"))


def palm(x, y, scale):
    leaves = "".join(at(26, -150, shape("M0,0Q40,-42 92,2Q44,-14 0,0Z", ("#1f7a55", "#3fae7c")[i % 2]), 1, turn) for i, turn in enumerate((25, -10, -50, -95, -135, -175, 150)))
    return at(x, y, shape("M-10,0Q-6,-90 22,-150H31Q12,-84 12,0Z", "#8f5a2c") + leaves + dot(20, -142, 8, "#51260f") + dot(34, -141, 8, "#51260f"), scale)


BOAT = shape("M-44,0H44L30,16H-30Z", "#7a1b2a") + shape("M3,-5V-84Q36,-46 40,-5Z", "#fff6e3") + shape("M-3,-5V-66L-36,-5Z", "#e0505f")
PARASOL = line("M0,0V-90", "#fff6e3", 5) + shape("M-70,-66Q0,-150 70,-66Z", "#e0505f") + shape("M-26,-66Q-18,-104 0,-108Q18,-104 26,-66Z", "#fff6e3")

banner("got", "dusk", specks(40, "#fff6e3", 120, 2.2), orb(450, 170, 92, "#ffd98a"), peak(140, 136, 150, "#5a3570"), peak(270, 110, 100, "#6d3f78"),
       peak(760, 136, 170, "#5a3570"), peak(640, 100, 96, "#6d3f78"), box(340, 196, 220, 70, "#34204d"),
       "".join(box(x, 186, 12, 12, "#34204d") for x in range(346, 556, 22)), tower(340, 96), tower(560, 96), tower(398, 126, 38), tower(502, 126, 38), tower(450, 150, 54),
       shape("M432,262V226a18,18 0 0 1 36,0V262Z", "#ffd98a"), land(270, 14, 1, 0, "#20142f"), land(284, 5, 5, 1, "#150d22"))
banner("christmas", "frost", orb(690, 84, 36, "#fff6e3"), peak(180, 160, 150, "#2f6396"), peak(640, 170, 120, "#2f6396"), land(240, 12, 3, 1, "#b5d9ee"),
       *(fir(x, y, size) for x, y, size in ((70, 250, 0.8), (130, 256, 0.55), (790, 256, 0.9), (850, 262, 0.6), (720, 258, 0.5))), at(260, 262, CABIN),
       land(268, 8, 2, 2.4, "#f4fbff"), fir(460, 286, 1.45, True), present(380, 298, "#c7384a", 1), present(548, 296, "#3d8fd6", 1.15), present(592, 302, "#7c4fc4", 0.8), specks(90, "#fff", 260, 3.6))
banner("chinese", "lacquer", specks(50, "#ffd98a", 200, 2.4), orb(450, 160, 88, "#ffd98a"), land(226, 26, 5, 0, "#8d1f30"), land(256, 16, 4, 2, "#5c101d"), at(450, 274, pagoda(), 1.2),
       land(278, 6, 1, 0, "#260611"), *(lantern(*place) for place in ((110, 150, 1.1), (240, 110, 0.75), (660, 130, 0.8), (790, 140, 1.1))))
banner("nowruz", "spring", orb(640, 80, 34, "#fff3b0"), cloud(300, 84, 0.9), peak(520, 230, 200, "#7f9cc4"), land(236, 14, 3, 0.4, "#8fd67f"), blossom_tree(130, 262, 1.1), blossom_tree(780, 262, 1.05),
       land(270, 7, 2, 2, "#4cb364"), at(430, 292, SPROUTS, 1.2), at(580, 302, FISHBOWL), *(oval(x, 288, 13, 17, color) for x, color in ((280, BRIGHT[0]), (308, BRIGHT[2]))),
       *(tulip(x, 306 + x % 5, BRIGHT[x // 10 % 3]) for x in (50, 84, 120, 190, 226, 670, 706, 780, 820, 850)))
banner("childrensweek", "noon", cloud(330, 60, 0.8), cloud(170, 220, 0.9),
       kite(260, 84, BRIGHT[0], BRIGHT[2], 1.1, 24), kite(400, 108, BRIGHT[4], BRIGHT[1], 1.3, 14), kite(520, 170, BRIGHT[3], BRIGHT[2], 0.9, 28),
       cloud(560, 90, 0.7), land(256, 12, 3, 0, "#8fd67f"), at(740, 274, wheel(), 1.1), land(278, 5, 4, 2, "#4cb364"),
       balloon(70, 150, BRIGHT[0]), balloon(120, 120, BRIGHT[2], 1.1), balloon(620, 120, BRIGHT[5], 0.8))
banner("summer", "sunset", orb(450, 176, 66, "#fff3b0"), cloud(290, 90, 0.8), cloud(620, 70, 0.6), land(196, 2, 14, 0, "#1f9fc8"), land(226, 4, 11, 1, "#45c2d6"),
       *(line(f"M{450 - half},{y}h{2 * half}", "#fff3b0", 4) for half, y in ((56, 206), (38, 219), (22, 234))), at(590, 208, BOAT, 0.9),
       land(256, 10, 2, 1.4, "#fff"), land(264, 10, 2, 1.5, "#f6d99a"), palm(100, 290, 1.15), palm(770, 286, 1), at(290, 302, PARASOL, 0.9, -10), at(650, 296, star(5, 15, 7, "#f0552f"), 1, 14))


# Passes and icons. The origin is their centre.

CROWN = (shape("M-38,20L-48,-22L-22,-2L0,-36L22,-2L48,-22L38,20Z", "url(#gold)") + box(-38, 24, 76, 10, "url(#gold)", 4) +
         "".join(dot(x, y, 6, "#fff6e3") for x, y in ((-48, -24), (0, -38), (48, -24))))


def ticket(cloth):
    outline = "M-104,-66H104Q118,-66 118,-52V-16a16,16 0 0 0 0,32V52Q118,66 104,66H-104Q-118,66 -118,52V16a16,16 0 0 0 0,-32V-52Q-118,-66 -104,-66Z"
    return (at(3, 7, shape(outline, "#031011", 'fill-opacity="0.35"')) + shape(outline, f"url(#{cloth})", 'stroke="#efbb50" stroke-width="8"') +
            box(-88, -52, 176, 104, "none", 10, 'stroke="#ffd98a" stroke-width="2.5" stroke-dasharray="7 6"') + at(0, 3, CROWN) +
            at(-68, 0, star(4, 11, 4, "#ffd98a")) + at(68, 0, star(4, 11, 4, "#ffd98a")))


def sparks(*places):
    return "".join(at(x, y, star(4, size, size / 4, "#fffbe8")) for x, y, size in places)


def card(mark):
    return box(-32, -45, 64, 90, "#fff6e3", 9, 'stroke="#b3741d" stroke-width="3"') + mark


def sign(name, inside):
    save(name, 128, 128, at(64, 64, inside))


DIAMOND = shape("M0,-24L18,0L0,24L-18,0Z", "#c7384a")
save("pass-normal", 320, 220, at(160, 110, ticket("violet"), 1.05, -8) + sparks((40, 36, 14), (286, 186, 11)))
save("pass-plus", 320, 220, at(164, 100, ticket("violet"), 0.95, 12) + at(156, 118, ticket("ruby"), 1.05, -8) + sparks((30, 36, 16), (296, 190, 13), (290, 26, 12), (20, 150, 8)))
sign("sign-pass", at(0, 0, ticket("violet"), 0.48, -16))
MEDAL = at(0, 0, star(8, 63, 52, "url(#gold)")) + dot(0, 0, 46, "#7c4d12") + dot(0, 0, 43, "url(#violet)")
RISING = MEDAL + shape("M0,-29L25,0H10V26H-10V0H-25Z", "#fff6e3")
sign("level", MEDAL)
sign("level-one", at(0, 0, RISING, 0.85))
sign("level-five", "".join(at(x, y, MEDAL, 0.42) for x in (-37, 37) for y in (-33, 33)) + at(0, 0, RISING, 0.72))
sign("reward-title", shape("M-62,-8H-30V32H-62L-52,12ZM62,-8H30V32H62L52,12Z", "#7a1b2a") + box(-46, -18, 92, 42, "url(#ruby)", 5, 'stroke="#efbb50" stroke-width="3"') +
     "".join(at(x, 4, star(5, size, size * 0.45, "#ffd98a")) for x, size in ((-26, 8), (0, 13), (26, 8))) + at(0, -36, CROWN, 0.45))
sign("reward-league", shape("M0,-56Q22,-44 48,-44V2Q48,40 0,60Q-48,40 -48,2V-44Q-22,-44 0,-56Z", "url(#jade)", 'stroke="#efbb50" stroke-width="7"') +
     line("M-22,-4L0,-26L22,-4M-22,24L0,2L22,24", "#fff6e3", 11))
sign("quest-play", at(-14, -2, card(""), 1.1, -14) + at(12, 2, card(shape("M-13,-20L20,0L-13,20Z", "#1f6e4c")), 1.1, 10))
sign("quest-cards", at(-22, 4, card(""), 1, -18) + at(0, -2, card("")) + at(22, 4, card(DIAMOND), 1, 18))
sign("quest-ace", at(0, 0, card(line("M-16,22L0,-22L16,22M-10,8H10", "#c7384a", 8)), 1.2, -8))
sign("quest-jack", at(0, 0, card(line("M9,-22V10Q9,23 -3,23Q-13,23 -14,13", "#1b2a3a", 8)), 1.2, 8))
sign("quest-points", "".join(dot(0, 0, 56 - 11 * i, ("#c7384a", "#fff6e3")[i % 2]) for i in range(4)) + star(5, 18, 8, "#c7384a"))
sign("quest-sweep", star(12, 62, 44, "url(#gold)") + at(0, 0, card(DIAMOND), 0.72, 14))
