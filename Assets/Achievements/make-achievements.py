#!/usr/bin/env python3
"""Draws the medals of the achievements and the icons of the counters: python3 Assets/Achievements/make-achievements.py

A medal is 256 × 256. The metal of its rim shows the difficulty, and the colour of its enamel the group of achievements. The emblem is
about 130 wide and centred at (0, 0). A series has a star for each step.
"""
import sys
from math import cos, pi, sin
from pathlib import Path

sys.dont_write_bytecode = True
sys.path.insert(0, str(Path(__file__).parent.parent))
from things import *

GRADIENTS.update({
    "paper": ("#ffffff", "#fff6e3", "#e6d5b0"),
    "prism": ("#f4e9ff", "#9fdcff", "#8a63d6"),
    "flame": ("#ffe27a", "#ff9a3c", "#d8402f"),
    "green": ("#2f9a78", "#176650", "#0b3a30"),
    "red": ("#d6525e", "#93253a", "#54111f"),
    "blue": ("#4a94dc", "#22589a", "#112f58"),
    "purple": ("#9166d6", "#58349a", "#2e1a58"),
    "teal": ("#35aab2", "#17707c", "#0b3c48"),
    "dusk": ("#3a4684", "#1d2450", "#0c1030"),
})
INK, RED, IVORY, BRASS = "#22303a", "#c7384a", "#fff6e3", "#e9b44c"


def shape(path, fill):
    return f'<path d="{path}" fill="{fill if fill[0] == "#" else f"url(#{fill})"}"/>'


def line(path, color, width):
    return f'<path d="{path}" fill="none" stroke="{color}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round"/>'


def disc(x, y, r, fill):
    return shape(f"M{x - r:.1f},{y:.1f}a{r},{r} 0 1 0 {2 * r},0a{r},{r} 0 1 0 {-2 * r},0Z", fill)


def box(x, y, w, h, r, fill):
    return f'<rect x="{x}" y="{y}" width="{w}" height="{h}" rx="{r}" fill="{fill if fill[0] == "#" else f"url(#{fill})"}"/>'


def both(half):
    return f'{half}<g transform="scale(-1 1)">{half}</g>'


# Suits are 40 wide. Letters and digits are lines, 14 × 24.

def heart(fill=RED):
    return shape("M0,19C-34,-4 -16,-30 0,-11C16,-30 34,-4 0,19Z", fill)


def club(fill=INK):
    return disc(0, -11, 10, fill) + both(disc(10, 4, 10, fill)) + shape("M-3,-4H3Q2,14 9,20H-9Q-2,14 -3,-4Z", fill)


def diamond(fill=RED):
    return shape("M0,-21Q7,-9 17,0Q7,9 0,21Q-7,9 -17,0Q-7,-9 0,-21Z", fill)


def spade(fill=INK):
    return shape("M0,-21C34,2 16,22 2,8Q3,16 9,20H-9Q-3,16 -2,8C-16,22 -34,2 0,-21Z", fill)


GLYPHS = {
    "0": "M-6,-5a6,7 0 0 1 12,0V5a6,7 0 0 1 -12,0Z", "1": "M-4,-8L2,-12V12", "2": "M-6,-6C-6,-14 7,-14 6,-5Q5,0 -6,12H7",
    "3": "M-6,-9C2,-17 12,-4 -1,-1C13,0 4,18 -6,9", "4": "M3,12V-12L-7,5H8", "5": "M6,-12H-4L-5,-2C11,-6 9,18 -6,10",
    "7": "M-6,-12H7L-2,12", "A": "M-8,12L0,-12L8,12M-5,5H5", "J": "M4,-12V5C4,14 -6,14 -6,6", "K": "M-6,-12V12M7,-12L-5,1M-1,-2L7,12",
    "Q": "M-8,-3a8,9 0 0 1 16,0V3a8,9 0 0 1 -16,0ZM2,6L9,14", ":": "M0,-5v0.1M0,5v0.1",
}


def letters(text, color):
    widths = [10 if letter == ":" else 18 for letter in text]
    return "".join(at(sum(widths[:i]) + (widths[i] - sum(widths)) / 2, 0, line(GLYPHS[letter], color, 4.4)) for i, letter in enumerate(text))


def blank(inside=""):
    return box(-37, -51, 78, 108, 10, "#1a1208").replace("/>", ' fill-opacity="0.35"/>') + box(-39, -54, 78, 108, 10, "paper") + inside


def card(rank, suit):
    color = RED if suit in (heart, diamond) else INK
    return blank(at(-24 + 7 * (len(rank) - 1), -34, letters(rank, color), 0.95) + at(6, 18, suit(), 1.25))


def back(cloth):
    return blank(box(-32, -47, 64, 94, 6, cloth) + star(8, 24, 15, "url(#gold)") + disc(0, 0, 8, cloth))


def fan(cards, scale=0.85, step=20):
    return at(0, 62 * scale, "".join(at(0, 0, at(0, -62, one), 1, (i - (len(cards) - 1) / 2) * step) for i, one in enumerate(cards)), scale)


def cup(metal="gold"):
    return (both(line("M34,-40H56Q56,-4 24,0", "#d2963a", 9)) + shape("M-8,10H8L12,40H-12Z", "#a86f1c") +
            shape("M-40,-54H40Q42,16 0,18Q-42,16 -40,-54Z", metal) + box(-30, 36, 60, 16, 5, metal) + at(0, -22, star(5, 19, 8, IVORY)))


def laurel():
    leaf = shape("M0,0Q-11,-13 0,-27Q11,-13 0,0Z", "jade")
    return both("".join(at(62 * sin(a), 58 * cos(a) + 4, leaf, 1, round(105 - a * 180 / pi)) for a in (0.35, 0.7, 1.05, 1.4, 1.75, 2.1)))


def person(cloth, hair="#3a2405", long=False, extra=""):
    return ((box(-31, -52, 62, 78, 28, hair) if long else "") + shape("M-46,54Q-46,10 0,10Q46,10 46,54Q0,66 -46,54Z", cloth) +
            shape("M-10,0H10V14L0,24L-10,14Z", "#d9a070") + disc(0, -20, 26, "#f3c495") +
            shape("M-27,-20C-34,-60 34,-60 27,-20Q20,-34 4,-36Q-14,-30 -27,-20Z", hair) + both(disc(10, -18, 3, INK)) +
            line("M-7,-5Q0,1 7,-5", "#9a4a3a", 3) + extra)


def framed(inside):
    return box(-44, -52, 88, 104, 8, "gold") + box(-35, -43, 70, 86, 4, "dusk") + at(0, 4, inside, 0.68)


def calendar(inside):
    return (box(-50, -46, 100, 96, 14, "paper") + shape("M-50,-20V-32Q-50,-46 -36,-46H36Q50,-46 50,-32V-20Z", "ruby") +
            both(line("M24,-54V-38", BRASS, 9)) + at(0, 15, inside))


def board(text):
    return box(-68, -34, 136, 68, 14, "gold") + box(-62, -28, 124, 56, 10, INK) + at(0, 0, letters(text, IVORY), 1.32)


def arrows(count):
    return "".join(at(0, 20 * (count - 1) / 2 - 20 * i, shape("M0,-24L46,6V26L0,-4L-46,26V6Z", "gold"), 1 if count < 4 else 0.92) for i in range(count))


def shield(cloth, inside):
    return shape("M0,-60Q24,-46 52,-46Q54,34 0,60Q-54,34 -52,-46Q-24,-46 0,-60Z", "gold") + at(
        0, 0, shape("M0,-60Q24,-46 52,-46Q54,34 0,60Q-54,34 -52,-46Q-24,-46 0,-60Z", cloth), 0.82) + inside


def podium(inside):
    return box(-62, 16, 42, 32, 4, "silver") + box(20, 26, 42, 22, 4, "copper") + box(-22, 0, 44, 48, 4, "gold") + at(0, 24, letters("1", "#7c4d12")) + inside


def rays(count, near, far, color, width):
    return "".join(at(0, 0, line(f"M0,{-near}V{-far}", color, width), 1, 360 * i // count) for i in range(count))


FLAME = (shape("M4,-64C10,-30 48,-18 46,16C44,66 -46,66 -46,16Q-46,-8 -28,-26Q-26,-10 -16,-6Q-22,-42 4,-64Z", "flame") +
         shape("M2,-8C8,10 24,16 22,34C18,58 -22,58 -22,34Q-20,16 2,-8Z", "#fff0b8"))
BROOM = at(0, 0, line("M0,-66V4", "#c98a4c", 10) + shape("M-14,2H14L36,58Q0,70 -36,58Z", "gold") + box(-17, -2, 34, 14, 4, "ruby") +
           line("M-8,20L-17,58M0,20V60M8,20L17,58", "#a86f1c", 3), 0.95, 32) + spark(-44, -24, 14) + spark(42, 34, 10)
ROBOT = (line("M0,-36V-54", "#cddbe2", 5) + disc(0, -56, 8, "ruby") + both(box(44, -8, 14, 30, 5, "gold")) + box(-48, -38, 96, 84, 22, "silver") +
         box(-36, -24, 72, 38, 14, INK) + both(line("M10,-12L24,2M24,-12L10,2", "#62c8f5", 5)) + line("M-16,32Q0,22 16,32", INK, 5))
TABLE = ('<ellipse cy="26" rx="68" ry="32" fill="url(#wood)"/><ellipse cy="21" rx="59" ry="25" fill="url(#jade)"/>' +
         at(0, -12, fan([back("ruby"), card("A", spade)], 0.62, 26)))
MOON = shape("M8,-52A52,52 0 1 0 50,20A42,42 0 0 1 8,-52Z", "gold") + shape("M-8,52C-28,52 -28,26 -8,28C-6,10 18,6 26,20C38,10 54,18 50,30C64,32 62,52 48,52Z", "silver") + spark(-50, -38, 12) + spark(-64, -4, 8)
SUN = rays(12, 44, 62, "#ffd98a", 7) + disc(0, 0, 34, "flame")
TEA = ('<ellipse cy="46" rx="54" ry="12" fill="url(#gold)"/>' + shape("M-30,-30H30Q14,4 28,28Q28,46 0,46Q-28,46 -28,28Q-14,4 -30,-30Z", "silver") +
       shape("M-22,-16H22Q12,6 23,28Q23,41 0,41Q-23,41 -23,28Q-12,6 -22,-16Z", "#b8401c") + box(-32, -34, 64, 7, 3, "gold") +
       line("M-12,-42q-8,-9 0,-18M10,-42q8,-11 0,-22", IVORY, 4))
LETTER = box(-56, -38, 112, 78, 10, "paper") + line("M-50,-32L0,10L50,-32M-50,34L-16,-2M50,34L16,-2", "#c9b084", 4) + disc(0, 8, 14, "ruby")
QUILL = (box(-54, 14, 100, 36, 8, "paper") + line("M-42,36q8,-18 14,-4t12,0t14,0", INK, 4) +
         shape("M2,28Q-2,-40 58,-58Q56,-6 10,16Z", "sapphire") + line("M0,32Q18,-14 46,-42", IVORY, 3))
MASK = (both(shape("M0,-14Q26,-40 66,-28Q64,30 28,26Q10,22 0,8Z", "gold") + shape("M14,-2Q30,-20 50,-10Q40,14 14,-2Z", "#2e1a58")) + at(0, -22, diamond(), 0.6))
CAT = (both(shape("M14,-34L48,-56L50,-6Z", "copper") + shape("M26,-32L42,-43L43,-20Z", "#f2a0a8")) + '<ellipse cy="6" rx="54" ry="45" fill="url(#copper)"/>' +
       both(disc(21, 0, 7, INK) + disc(23, -2, 2, IVORY) + line("M34,16L64,10M34,24L62,30", IVORY, 3) + line("M0,18Q2,32 14,26", INK, 3)) + shape("M-7,12H7L0,21Z", RED))
HAT = (shape("M0,-50L36,48Q0,62 -36,48Z", "ruby") + line("M-13,-12L17,-2M-24,18L27,30", "#ffd98a", 8) + disc(0, -52, 11, "gold") +
       spark(-48, -14, 13) + spark(48, -24, 11) + disc(52, 14, 5, "jade") + disc(-52, 22, 5, "sapphire"))
BAG = line("M-20,-20C-20,-66 20,-66 20,-20", "#ffd98a", 7) + shape("M-42,-28H42L50,52H-50Z", "ruby") + coin(0, 14, 0.8)
FILM = (box(-54, -44, 108, 88, 8, "sapphire") + "".join(box(x, y, 11, 9, 2, IVORY) for x in range(-46, 40, 20) for y in (-38, 29)) +
        shape("M-12,-19L21,0L-12,19Z", "gold"))
HOUSE = box(-40, -8, 80, 58, 4, "paper") + shape("M0,-58L62,0H-62Z", "ruby") + at(0, 24, heart(), 0.95)
KEY = at(0, 0, f'<circle cy="-34" r="21" fill="none" stroke="{BRASS}" stroke-width="13"/>' + line("M0,-12V58M0,54H22M0,36H17", BRASS, 12), 1, 40)
GLASS = (shape("M-30,-46H30Q30,-14 6,0Q30,14 30,46H-30Q-30,14 -6,0Q-30,-14 -30,-46Z", "silver") + shape("M-18,-22H18L0,-2ZM-25,46Q0,8 25,46Z", "#d2963a") +
         box(-40, -56, 80, 12, 5, "gold") + box(-40, 44, 80, 12, 5, "gold"))
SANTA = at(8, -46, shape("M-30,0Q-22,-46 14,-42Q38,-36 44,-8L26,-18L30,0Z", "ruby") + box(-36, -8, 72, 17, 8, IVORY) + disc(45, -6, 9, IVORY), 0.8, 10)
STAR = star(5, 30, 13, "url(#gold)")
MOUSTACHE = both(shape("M0,-12Q12,-14 19,-4Q8,-3 0,-7Z", "#3a2405"))


def crowned(inside):
    return at(0, 16, inside, 0.85) + at(0, -24, crown("gold"), 0.62)


def medal(metal, enamel, emblem, steps=0):
    points = {"copper": 24, "silver": 20, "gold": 16, "prism": 12}[metal]
    beads = "".join(disc(101 * sin(i * pi / 16), 101 * cos(i * pi / 16), 2.2, "#fffbe8") for i in range(32))
    beams = "".join(at(0, 0, '<path d="M0,0L-11,-90H11Z" fill="#fff" fill-opacity="0.07"/>', 1, i * 30) for i in range(12))
    drawn = (at(0, 4, star(points, 123, 108, "#06191a")) + star(points, 123, 108, f"url(#{metal})") + at(0, 0, disc(0, 0, 108, metal), 1, 180) + beads +
             disc(0, 0, 95, "#1a1208") + disc(0, 0, 92, enamel) + beams + at(0, -5 if steps else 0, emblem, 1.08))
    if steps:
        half = 12 * steps + 14
        drawn += box(-half, 72, 2 * half, 38, 19, metal) + box(4 - half, 76, 2 * half - 8, 30, 15, "#1a1208")
        drawn += "".join(at((i - (steps - 1) / 2) * 24, 92, star(5, 12, 5.4, "#ffd98a")) for i in range(steps))
    return at(128, 126, drawn)


def series(indices, enamel, emblems):
    """Draws a series of medals, with a more precious metal for each step."""
    metals = ("copper", "silver", "gold", "prism")
    return {index: medal(metals[i * 4 // len(indices)], enamel, emblem, i + 1) for i, (index, emblem) in enumerate(zip(indices, emblems))}


def present(paper, scale=0.8):
    return gift(0, 62 * scale, paper, scale)


TEN, TWO = card("10", diamond), card("2", club)
JACKS = [card("J", suit) for suit in (club, diamond, spade, heart)]
MEDALS = {
    0: medal("copper", "green", cup()),
    1: medal("gold", "teal", shield("sapphire", at(0, -2, letters("0", IVORY), 2.2))),
    2: medal("prism", "teal", board("45:0")),
    8: medal("copper", "purple", at(0, -16, STAR, 1.35) + both(at(42, 26, STAR, 0.8, 16))),
    9: medal("copper", "teal", TABLE),
    10: medal("prism", "teal", BROOM),
    11: medal("silver", "teal", fan(JACKS, 0.8, 24)),
    12: medal("copper", "teal", at(0, 0, TEN, 1.05, 8)),
    13: medal("copper", "teal", at(0, 0, TWO, 1.05, -8)),
    14: medal("silver", "teal", fan([TWO, TEN], 0.9, 38)),
    15: medal("gold", "dusk", GLASS),
    16: medal("copper", "purple", at(0, 0, back("sapphire"), 1.05, 8) + spark(44, -40, 14)),
    17: medal("gold", "purple", fan([back(cloth) for cloth in ("jade", "violet", "sapphire", "ruby")], 0.8, 24)),
    18: medal("prism", "teal", crowned(at(0, 8, club("paper"), 2.4))),
    19: medal("gold", "teal", board("23:22")),
    20: medal("copper", "dusk", MOON),
    21: medal("copper", "blue", at(0, -4, SUN) + shape("M-70,30Q-36,4 0,26Q36,6 70,30Q48,78 0,80Q-48,78 -70,30Z", "jade")),
    22: medal("copper", "purple", person("sapphire") + spark(46, -36, 14)),
    23: medal("copper", "purple", QUILL),
    24: medal("silver", "purple", at(0, 66, badge("gold", 2), 0.66)),
    25: medal("copper", "green", at(-28, 0, person("ruby", long=True), 0.78) + at(28, 4, person("sapphire"), 0.78)),
    26: medal("silver", "red", laurel() + at(0, -6, letters("100", "#ffd98a"), 1.5)),
    27: medal("prism", "red", laurel() + at(0, 10, letters("10", "#ffd98a"), 1.8) + at(0, -24, crown("gold"), 0.5)),
    28: medal("copper", "blue", LETTER),
    29: medal("copper", "teal", TEA),
    38: medal("copper", "green", ROBOT),
    39: medal("copper", "green", at(0, 0, club("paper"), 2.7)),
    40: medal("silver", "teal", at(0, -26, arrows(2), 0.8) + at(0, 34, letters("20", IVORY), 1.7)),
    54: medal("copper", "purple", framed(person("sapphire", extra=MOUSTACHE))),
    55: medal("copper", "purple", framed(person("ruby", "#7d411d", True))),
    56: medal("silver", "purple", MASK),
    57: medal("silver", "purple", HAT),
    58: medal("silver", "purple", CAT),
    59: medal("prism", "purple", fan([framed(person("jade", "#cddbe2")), framed(person("ruby", "#7d411d", True)), framed(person("sapphire"))], 0.74, 34)),
    64: medal("silver", "teal", at(-26, 14, card("A", spade), 0.82, -10) + at(32, -22, TEN, 0.62, 28) + line("M20,44Q40,40 52,24M34,54Q50,48 58,38", IVORY, 4)),
    65: medal("gold", "green", at(0, 4, heart("paper"), 3.1) + at(0, 4, heart("ruby"), 2.7)),
    66: medal("gold", "green", fan([JACKS[1], JACKS[2]], 0.9, 30)),
    67: medal("gold", "green", crowned(card("K", spade))),
    68: medal("gold", "green", crowned(card("Q", heart))),
    69: medal("copper", "purple", BAG),
    70: medal("silver", "dusk", FILM),
    71: medal("gold", "red", laurel() + at(0, -8, cup(), 0.75)),
    72: medal("prism", "red", both(at(42, 18, cup("silver"), 0.5)) + at(0, 0, cup(), 0.9)),
    73: medal("prism", "purple", rays(8, 52, 66, "#ffd98a", 5) + gem(0, 0, 1.15)),
    74: medal("silver", "blue", HOUSE),
    75: medal("silver", "blue", calendar(present("ruby", 0.42))),
    78: medal("gold", "red", podium(at(0, -30, STAR))),
    79: medal("gold", "blue", KEY + spark(-36, -30, 14)),
    80: medal("gold", "green", at(0, 12, present("ruby", 0.74)) + at(0, 26, SANTA)),
    **{index: medal("prism", "dusk", laurel() + at(0, 12, letters(season, "#ffd98a"), 1.9) + at(0, -22, crown("gold"), 0.5))
       for index, season in zip((76, 81, 83, 92), "1234")},
    **series((3, 4, 5, 6, 7), "green", (cup("copper"), cup("silver"), cup(), laurel() + at(0, -6, cup(), 0.78), laurel() + at(0, 0, crowned(cup()), 0.8))),
    **series((61, 62, 63), "green", [fan([back("ruby")] * count + [card("A", heart)], 0.8, 20) for count in (1, 2, 4)]),
    **series((51, 52, 53), "dusk", (at(0, 0, FLAME, 0.8), FLAME, both(at(40, 18, FLAME, 0.55, 16)) + FLAME)),
    **series((41, 42, 43, 44, 45, 46), "blue", [arrows(count) for count in (1, 2, 3, 4)] +
             [at(0, 22, arrows(3), 0.85) + at(0, -38, STAR, 0.9), at(0, 24, arrows(3), 0.85) + at(0, -20, crown("gold"), 0.62)]),
    **series((33, 32, 31, 30, 60), "red", [shield(cloth, at(0, -2, STAR)) for cloth in ("wood", "teal", "sapphire", "violet")] +
             [crowned(shield("dusk", at(0, 0, STAR)))]),
    **series((34, 35, 36, 37), "teal", (stack(-14, 40, 5) + coin(30, 24, 0.9), at(0, 52, sack("linen", heap(coin, 80, 1, 0.7), coin(0, -50, 0.9)), 0.72),
                                        at(0, 48, bowl(heap(coin, 170, 3, 0.8)), 0.66), at(0, 52, chest("wood", heap(coin, 170, 2, 0.8)), 0.6))),
    **series((48, 49, 50), "blue", [calendar(at(0, 0, letters(days, INK), 1.8)) for days in "237"]),
    **series(range(85, 92), "purple", [present(paper, scale) for paper, scale in (("jade", 0.62), ("sapphire", 0.72), ("ruby", 0.8))] +
             [gift(-26, 46, a, 0.62) + gift(28, 50, b, 0.52) for a, b in (("ruby", "jade"), ("sapphire", "ruby"))] +
             [both(gift(40, 48, "sapphire", 0.42)) + gift(0, 52, "ruby", 0.7), at(0, 2, heart("gold"), 3.2) + at(0, 0, present("ruby", 0.42))]),
}

SIGNS = {
    "counter-aces": card("A", spade), "counter-jacks": JACKS[3], "counter-clubs": blank(at(0, 0, club(), 1.5)), "counter-ten": TEN,
    "counter-two": TWO, "counter-sweeps": at(0, 0, BROOM, 0.9), "counter-jack-sweeps": at(-18, 0, JACKS[2], 0.9, -10) + at(26, 10, BROOM, 0.66),
    "reward-title": both(shape("M30,-14H63L53,8L63,30H30Z", "#85202f")) + box(-46, -28, 92, 48, 6, "ruby") + at(0, -4, STAR, 0.62) + both(at(29, -4, STAR, 0.3)),
    "sign-achievements": both(shape("M2,10L34,2L46,56L28,48L18,62Z", "ruby")) + at(0, -14, star(14, 48, 41, "url(#gold)") + disc(0, 0, 33, "blue") + at(0, 1, STAR, 0.9)),
}

here = Path(__file__).parent
for index, drawn in MEDALS.items():
    write(here / f"achievement-{index}.svg", 256, 256, drawn)
for name, drawn in SIGNS.items():
    write(here / f"{name}.svg", 128, 128, at(64, 64, drawn))
