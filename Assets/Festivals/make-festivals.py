#!/usr/bin/env python3
"""Draws the images of the festivals: python3 Assets/Festivals/make-festivals.py

Each festival has a round image, a small motif and a garland. The origin of each object is its centre, and a motif extends no
more than 50 from it.
"""
from math import cos, pi, sin
from pathlib import Path


def save(name, width, height, inside):
    (Path(__file__).parent / f"{name}.svg").write_text(
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" viewBox="0 0 {width} {height}">{inside}</svg>\n')


def at(x, y, inside, scale=1, turn=0):
    return f'<g transform="translate({x:.1f} {y:.1f}) rotate({turn:.0f}) scale({scale})">{inside}</g>'


def shape(outline, fill):
    return f'<path d="{outline}" fill="{fill}"/>'


def line(way, color, width):
    return f'<path d="{way}" fill="none" stroke="{color}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round"/>'


def oval(x, y, width, height, fill):
    return f'<ellipse cx="{x:.1f}" cy="{y:.1f}" rx="{width}" ry="{height}" fill="{fill}"/>'


def dot(x, y, radius, fill):
    return oval(x, y, radius, radius, fill)


def around(count, inside):
    return "".join(at(0, 0, inside, 1, 360 * i / count) for i in range(count))


def heart(fill, shine="#ffc2cb"):
    return shape("M0,42C-70,-6 -34,-62 0,-22C34,-62 70,-6 0,42Z", fill) + line("M-32,-12Q-32,-25 -20,-26", shine, 5)


def egg(fill):
    return shape("M0,-34C22,-34 30,30 0,30C-30,30 -22,-34 0,-34Z", fill) + line("M-17,2l7,-7l7,8l7,-8l7,8l6,-5", "#fff6e3", 3) + dot(0, 17, 3.5, "#fff6e3")


def scattered(inside, count=11, without=()):
    return "".join(at(150 * cos(pi + pi * i / (count - 1)) * (1 - i % 3 * 0.12), 10 - 175 * sin(pi * i / (count - 1)) * (1 - i % 3 * 0.14), inside, 0.2 + i % 2 * 0.1, i * 40)
                   for i in range(count) if i not in without)


def ground(fill):
    return shape("M-166,90Q0,56 166,90A189,189 0 0 1 -166,90Z", fill)


BLOSSOM = around(5, shape("M0,0C-30,-20 -20,-50 -4,-46L0,-41L4,-46C20,-50 30,-20 0,0Z", "#ffc4d6")) + around(5, line("M0,0V-19", "#e2577f", 3)) + dot(0, 0, 8, "#ffd34d")
FLAKE = around(6, line("M0,0V-45M-11,-38L0,-27L11,-38M-8,-21L0,-14L8,-21", "#eaf7ff", 5))
PUMPKIN = (line("M0,-30Q0,-42 9,-45", "#4c8a3a", 8) + oval(-20, 6, 27, 36, "#d9631a") + oval(20, 6, 27, 36, "#d9631a") + oval(0, 6, 27, 39, "#f58a26")
           + shape("M-28,0L-17,-16L-8,0ZM28,0L17,-16L8,0ZM-30,12L-16,18L-10,13L-4,20H4L10,13L16,18L30,12Q20,38 0,34Q-20,38 -30,12Z", "#4a1c06"))
POMEGRANATE = (shape("M-9,-28L-16,-46L-6,-40L0,-49L6,-40L16,-46L9,-28Z", "#a51f35") + oval(0, 8, 42, 39, "#a51f35") + oval(-4, 4, 36, 33, "#dd3b4e")
               + line("M-28,-2Q-24,-16 -12,-20", "#ffb0b8", 5))
SUN = around(12, shape("M-8,-30L0,-49L8,-30Z", "#ffb62e")) + dot(0, 0, 32, "#ffd34d") + dot(-11, -5, 3.5, "#7c4d12") + dot(11, -5, 3.5, "#7c4d12") + line("M-12,8Q0,20 12,8", "#7c4d12", 3.5)
MELON = (shape("M-100,0A100,100 0 0 0 100,0Z", "#2c8a4b") + shape("M-90,0A90,90 0 0 0 90,0Z", "#e6f7cf") + shape("M-82,0A82,82 0 0 0 82,0Z", "#f0505f")
         + "".join(at(0, 0, oval(0, 38 + i % 2 * 22, 4, 7, "#3a1010"), 1, i * 18) for i in range(-4, 5)))
BAT = shape("M0,-8L6,-18L9,-6Q30,-26 52,-8Q38,-6 36,8Q24,0 18,14Q8,6 0,20Q-8,6 -18,14Q-24,0 -36,8Q-38,-6 -52,-8Q-30,-26 -9,-6L-6,-18Z", "#1a0f2e")
FISH = shape("M-24,0Q0,-24 22,0L40,-15Q34,0 40,15L22,0Q0,24 -24,0Z", "#f2542d") + dot(-12, -2, 2.5, "#3a1010")
TWINKLE = shape("M0,-40Q4,-4 40,0Q4,4 0,40Q-4,4 -40,0Q-4,-4 0,-40Z", "#ffe9b0")
CANDLE = shape("M-10,0H10V90H-10Z", "#fff6e3") + shape("M0,-36Q18,-8 0,-3Q-18,-8 0,-36Z", "#ffc93c") + oval(0, 90, 26, 7, "#e9b44c")

SPROUTS = ("".join(line(f"M{i * 3.4:.0f},70Q{i * 3.2:.0f},0 {i * 5.4:.0f},{-74 + i * 37 % 23 + i * i // 9}", ("#2f9a55", "#58c46a", "#8fdc6e")[i % 3], 6) for i in range(-17, 18))
           + shape("M-63,18Q0,32 63,18V36Q0,50 -63,36Z", "#d6334a") + shape("M0,34L-30,14V54ZM0,34L30,14V54Z", "#f0505f") + dot(0, 34, 8, "#a51f35")
           + shape("M-86,64H86Q76,100 40,102H-40Q-76,100 -86,64Z", "#2a9fb5") + line("M-86,64H86", "#e9b44c", 7))
TREE = (shape("M-14,84H14V122H-14Z", "#7d411d") + "".join(shape(f"M0,{top}L{w},{top + h}Q0,{top + h + 26} {-w},{top + h}Z", color)
        for top, w, h, color in ((-40, 104, 124, "#1f7a4c"), (-80, 82, 106, "#2b9560"), (-122, 56, 86, "#3fae7c")))
        + line("M-36,-52Q6,-26 44,-56M-60,8Q10,40 58,-6M-80,66Q10,98 78,52", "#ffd98a", 4)
        + "".join(dot(x, y, 9, ("#f0505f", "#62c8f5", "#ffd34d")[i % 3]) for i, (x, y) in enumerate(((8, -72), (-26, -10), (30, 0), (-44, 54), (4, 56), (50, 74))))
        + at(0, -126, TWINKLE, 0.8) + at(0, -126, TWINKLE, 0.5, 45))
PARASOL = (line("M0,-70V110", "#fff6e3", 7) + shape("M-112,0A112,92 0 0 1 112,0Z", "#f0505f") + shape("M-68,0Q-62,-76 0,-92Q62,-76 68,0Z", "#fff6e3")
           + shape("M-24,0Q-22,-70 0,-92Q22,-70 24,0Z", "#f0505f"))

# For each festival: the upper and the lower colour of the sky, the image, the motif, and the colours of the garland's flags
FESTIVALS = {
    "nowruz": ("#7fd0f5", "#e6f8e0", scattered(BLOSSOM) + ground("#b5314a") + at(0, 4, SPROUTS, 1.1) + at(-112, 92, egg("#7c4fc4"), 0.9, -14) + at(-70, 128, egg("#f5a623"), 0.8, 10)
               + dot(104, 90, 44, "#c9efff") + shape("M61,80H147A44,44 0 1 1 61,80Z", "#7fd0f5") + at(100, 100, FISH, 0.75), BLOSSOM, ("#58c46a", "#fff6e3", "#f0505f")),
    "christmas": ("#14275c", "#3d6fc0", scattered(FLAKE) + ground("#eaf7ff") + at(0, 4, TREE) + shape("M56,104H104V146H56Z", "#d6334a") + line("M80,104V146M56,124H104", "#ffd98a", 6),
                  FLAKE, ("#d6334a", "#fff6e3", "#3fae7c")),
    "halloween": ("#24124a", "#8a3fa8", dot(50, -84, 70, "#ffe9b0") + at(40, -100, BAT, 1, -10) + at(-86, -92, BAT, 0.7, 14) + at(126, -20, BAT, 0.5) + ground("#1a0f2e")
                  + at(0, 42, PUMPKIN, 2.1) + at(-106, 92, PUMPKIN, 0.7, -10), PUMPKIN, ("#f58a26", "#7c4fc4", "#1a0f2e")),
    "yalda": ("#150f3d", "#5a2a6e", scattered(TWINKLE, without=(4, 5, 6, 7)) + shape("M10,-150A48,48 0 1 0 52,-78A42,42 0 0 1 10,-150Z", "#ffe9b0") + ground("#1f6e4c") + at(112, -10, CANDLE)
              + at(-24, 0, MELON, 1.1, -10) + at(50, 102, POMEGRANATE, 1.1, 8) + at(-70, 116, POMEGRANATE, 0.8, -12), POMEGRANATE, ("#dd3b4e", "#2c8a4b", "#e9b44c")),
    "valentine": ("#ff9db5", "#ffe3ea", scattered(heart("#fff6e3", "#fff6e3")) + at(-22, 16, heart("#d6334a"), 2.7, -10) + at(74, 78, heart("#ff6f91"), 1.4, 16),
                  heart("#ff5a7a"), ("#ff6f91", "#fff6e3", "#d6334a")),
    "summer": ("#3db2f0", "#d5f4ff", at(84, -92, SUN, 1.25) + shape("M-188,20H188L166,92H-166Z", "#1c9fc9") + line("M70,46q12,-10 24,0t24,0t24,0M-160,50q12,-10 24,0t24,0", "#fff", 4)
               + ground("#f7dc9a") + at(-30, 6, PARASOL, 1, -14) + at(66, 108, MELON, 0.42, 10), SUN, ("#ffd34d", "#62c8f5", "#f0505f")),
}


def garland(motif, colors):
    """Draws a garland of three arcs across the menu, with a motif between them."""
    swag = line("M0,8Q180,92 360,8", "#e9b44c", 4)
    for i in range(6):
        t = (i + 1) / 7
        swag += at(360 * t, 8 + 168 * t * (1 - t), shape("M-21,0H21L0,46Z", colors[i % 3]), 1, 25 - 50 * t)
    return "".join(at(360 * i, 0, swag) for i in range(3)) + "".join(line(f"M{x},8V70", "#e9b44c", 3) + at(x, 104, motif, 0.8) for x in (360, 720))


for name, (high, low, picture, motif, colors) in FESTIVALS.items():
    sky = f'<linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{high}"/><stop offset="1" stop-color="{low}"/></linearGradient>'
    save(name, 400, 400, sky + at(200, 200, dot(0, 0, 190, "url(#sky)") + picture + '<circle r="192" fill="none" stroke="#e9b44c" stroke-width="12"/>'))
    save(f"{name}-motif", 100, 100, at(50, 50, motif))
    save(f"{name}-garland", 1080, 160, garland(motif, colors))

DEER = (line("M-30,8L-62,34M-22,12L-44,46M26,10L58,14L66,34M20,14L44,30L42,50", "#8f5a2c", 8) + oval(0, 0, 44, 21, "#b5763a") + line("M30,-6L48,-38", "#b5763a", 19)
        + oval(60, -42, 21, 12, "#b5763a") + dot(81, -41, 6, "#f0505f") + dot(58, -46, 2.5, "#3a2405") + dot(-44, -10, 7, "#fff6e3")
        + line("M48,-52L36,-84M42,-68L26,-70M40,-74L52,-86", "#f3dcae", 5))
save("santa", 720, 260, dot(70, 108, 46, "#b58a52") + oval(140, 130, 44, 46, "#d6334a") + dot(148, 72, 24, "#ffd3ab")
     + shape("M124,74Q150,92 174,74Q176,120 150,124Q122,116 124,74Z", "#fff") + shape("M124,58Q120,24 92,40Q124,4 170,54Z", "#d6334a") + line("M124,58L170,54", "#fff", 11)
     + dot(92, 42, 9, "#fff") + dot(158, 69, 3, "#3a2405") + line("M160,130L206,118", "#d6334a", 17) + line("M208,118Q320,160 430,122Q520,140 616,102", "#ffd98a", 3)
     + '<path d="M24,120Q64,116 76,160H190Q222,156 226,126H252Q256,206 196,208H80Q28,204 24,120Z" fill="#a51f35" stroke="#e9b44c" stroke-width="6"/>'
     + line("M30,236H240Q276,234 274,206M86,210V236M190,210V236", "#e9b44c", 7) + at(400, 146, DEER) + at(590, 126, DEER))
save("ghost", 300, 340, shape("M150,10C226,10 240,80 240,130Q272,112 294,128Q280,176 244,196L262,322L216,296L186,332L150,298L114,332L84,296L38,322L56,196Q20,176 6,128Q28,112 60,130C60,80 74,10 150,10Z", "#f2f6ff")
     + oval(116, 104, 17, 26, "#24124a") + oval(184, 104, 17, 26, "#24124a") + oval(150, 180, 23, 34, "#24124a"))
save("kiss", 300, 200, shape("M8,98Q70,74 104,26Q128,8 150,40Q172,8 196,26Q230,74 292,98Q236,190 150,188Q64,190 8,98Z", "#a3122e")
     + shape("M30,99Q110,78 150,94Q190,78 270,99Q190,104 150,118Q110,104 30,99Z", "#fff6e3") + line("M104,146Q150,166 196,146M104,52Q116,38 128,48", "#ff8fa3", 8))
