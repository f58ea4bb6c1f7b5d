#!/usr/bin/env python3
"""Draws the stickers, and saves them beside this script. For animated stickers, the body and the moving part are also saved separately."""
import math
import re
from pathlib import Path

INK, WHITE, RED, BLUE, PINK = "#3a2018", "#ffffff", "#e23d4f", "#5cc4f5", "#ff8f9c"
SHADES = {
    "gold": ("#ffe680", "#f5a623"), "red": ("#ff7a70", "#cf2540"), "slate": ("#93a7d6", "#4d5c94"),
    "green": ("#8fe08a", "#2f9a5c"), "orange": ("#ffc477", "#f07f2e"), "fur": ("#fff7ea", "#e3c9a5"),
    "skin": ("#ffd9b0", "#e9a56f"), "tea": ("#f7a24b", "#c4481f"), "brown": ("#c08a5a", "#83502c"),
    "ice": ("#dff6ff", "#7cc3ee"), "grey": ("#cfd0d8", "#8d8f9f"), "teal": ("#7be6dc", "#1f9fa8"),
    "pink": ("#ffc2d4", "#f07aa0"), "violet": ("#c9a0f5", "#7a48c4"),
}


# Shapes

def paint(fill, line, ink):
    fill = f"url(#{fill})" if fill in SHADES else fill
    return f'fill="{fill}" stroke="{ink if line else "none"}" stroke-width="{line}"'


def path(d, fill="none", line=5, ink=INK):
    return f'<path d="{d}" {paint(fill, line, ink)}/>'


def oval(x, y, rx, ry, fill, line=5, ink=INK):
    return f'<ellipse cx="{x:g}" cy="{y:g}" rx="{rx:g}" ry="{ry:g}" {paint(fill, line, ink)}/>'


def disc(x, y, r, fill, line=5, ink=INK):
    return oval(x, y, r, r, fill, line, ink)


def at(x, y, shape, size=1, turn=0):
    return f'<g transform="translate({x:g} {y:g}) rotate({turn}) scale({size})">{shape}</g>'


def pair(shape):
    return shape + f'<g transform="scale(-1 1)">{shape}</g>'


def faint(shape, opacity):
    return f'<g opacity="{opacity}">{shape}</g>'


def gleam(x, y, turn=-35, size=1):
    return faint(at(x, y, oval(0, 0, 20, 9, WHITE, 0), size, turn), 0.55)


def star(points, outer, inner, fill, line=4):
    corners = [((inner if i % 2 else outer), math.pi * i / points) for i in range(2 * points)]
    return path("M" + "L".join(f"{r * math.sin(a):.1f},{-r * math.cos(a):.1f}" for r, a in corners) + "Z", fill, line)


def limb(d, fill, width):
    return path(d, line=width + 9) + path(d, line=width, ink=fill)


HEART = path("M0,20C-34,-2 -22,-28 0,-12C22,-28 34,-2 0,20Z", "red", 4)
DROP = path("M0,-18Q13,0 12,7A12,12 0 0 1 -12,7Q-13,0 0,-18Z", BLUE, 4)
SPARK = star(4, 17, 6, "#fff3a6", 3)
STAR = star(5, 22, 10.5, "gold")
COIN = disc(0, 0, 16, "gold", 4) + disc(0, 0, 8, "none", 3, "#c47c12")
SPADE = "M0,-92C30,-50 88,-28 88,20C88,62 36,74 12,50Q14,74 32,88H-32Q-14,74 -12,50C-36,74 -88,62 -88,20C-88,-28 -30,-50 0,-92Z"
CROWN = (path("M-52,18L-62,-34L-28,-10L0,-46L28,-10L62,-34L52,18Q0,6 -52,18Z", "gold")
         + pair(disc(62, -36, 7, WHITE, 4)) + disc(0, -48, 7, WHITE, 4) + disc(0, -6, 8, RED, 3) + pair(disc(33, 3, 4.5, BLUE, 2)))
PALM = (limb("M-15,4L-22,-24M-4,0L-6,-34M7,0L10,-32M16,6L24,-20M-14,18L-32,4", "#ffd35c", 9)
        + path("M-20,2Q-24,32 0,32Q24,32 21,2", "#ffd35c") + oval(0, 6, 18, 12, "#ffd35c", 0))


def hand(color):
    """Draws a hand with closed fingers that point up."""
    return (limb("M-15,14L-32,-4", color, 11) + path("M-21,-22Q-21,-30 -15.5,-30Q-10,-30 -10,-24V-36Q-10,-43 -4.5,-43Q1,-43 1,-36V-34Q1,-41 6.5,-41Q12,-41 12,-34V-24Q12,-31 17,-31Q22,-31 22,-24V8Q22,30 0,30Q-21,30 -21,8Z", color)
            + path("M-10,-24V-6M1,-34V-8M12,-24V-6", line=3.5) + path("M-15,14L-24,4", line=11, ink=color))


CLAPPING = (at(15, -6, hand("#f7b93a"), turn=-4) + at(-5, 4, path("M-17,24H17V42H-17Z", BLUE) + hand("#ffd35c"), turn=-36)
            + path("M32,-56L37,-69M44,-45L56,-55M49,-28L63,-32", line=6))
CARDS = "".join(at(0, 30, path("M-17,-62H17V-10H-17Z", WHITE, 4) + at(0, -38, pip, size), turn=turn)
                for turn, pip, size in [(-26, HEART, 0.4), (24, HEART, 0.4), (0, path(SPADE, INK, 0), 0.13)])
SLEEP = "".join(at(x, y, limb("M-10,-11H10L-10,11H10", BLUE, 6), size) for x, y, size in [(54, -52, 0.8), (84, -82, 1.15)])
STEAM = path("M-20,12Q-34,-2 -18,-8Q-14,-26 2,-16Q20,-22 20,-4Q32,10 14,14Z", WHITE, 4)
QUERY = limb("M-13,-14Q-12,-29 2,-28Q18,-26 14,-11Q2,-3 1,6M1,25V25.1", BLUE, 8)


# Faces. The origin is the nose.

def eye(look=(0, 1), pupil=9):
    x, y = 30 + look[0], -14 + look[1]
    return oval(30, -15, 15, 18, WHITE, 4) + disc(x, y, pupil, INK, 0) + disc(x + 3, y - 4, pupil / 2.8, WHITE, 0)


def both(shape):
    """Draws an eye twice, not mirrored, so that both look in the same direction."""
    return shape + at(-60, 0, shape)


def brow(inner, outer):
    return path(f"M15,{inner}Q30,{(inner + outer) / 2 - 5} 47,{outer}", line=7)


CHEEKS = faint(pair(oval(52, 14, 13, 8, "#ff5c6c", 0)), 0.45)
GLAD_EYE = path("M16,-10Q30,-32 45,-10", line=7)
LID = path("M14,-17Q14,-34 30,-34Q46,-34 46,-17Z", "#d9a05b", 4)
SMILE = path("M-27,22Q0,48 27,22", line=6)
GRIN = path("M-36,16Q0,24 36,16Q32,50 0,50Q-32,50 -36,16Z", WHITE) + path("M-30,33Q0,40 30,33", line=2.5)
LAUGH = (path("M-38,12Q0,20 38,12Q36,62 0,62Q-36,62 -38,12Z", "#7a1f2b") + path("M-20,53Q0,32 20,53Q0,66 -20,53Z", PINK, 0)
         + path("M-34,16Q0,23 34,16L32,26Q0,32 -32,26Z", WHITE, 0))
WAIL = path("M-26,52Q-28,14 0,14Q28,14 26,52Q0,44 -26,52Z", "#7a1f2b") + path("M-14,45Q0,30 14,45Q0,42 -14,45Z", PINK, 0)
SMIRK = path("M-20,34Q10,42 30,20", line=6)
SHADES_ON = pair(path("M4,-30H58Q58,6 32,6Q8,6 4,-22H0", "#1d2433") + path("M20,-8L32,-23", line=4, ink="#8fa3c8"))

FACES = {
    "smile": pair(brow(-43, -41)) + both(eye()) + CHEEKS + SMILE,
    "glad": pair(GLAD_EYE) + CHEEKS + GRIN,
    "laugh": pair(path("M44,-28L18,-16L44,-7", line=7)) + CHEEKS + LAUGH,
    "cry": pair(limb("M36,-6Q42,24 40,54", BLUE, 11) + path("M15,-14Q30,-2 47,-12", line=7) + brow(-40, -26)) + WAIL,
    "sad": both(eye((0, 2), 12)) + pair(brow(-46, -34)) + path("M-20,42Q0,22 20,42", line=6) + at(48, 16, DROP, 0.7),
    "angry": pair(eye((-3, 3), 7) + path("M9,-21L52,-40", line=12)) + path("M-30,48Q-30,20 0,20Q30,20 30,48Z", WHITE)
    + path("M-27,35H27M-11,22V47M11,22V47", line=2.5),
    "wink": at(-60, 0, eye()) + path("M45,-22L17,-13L45,-7", line=7) + pair(brow(-42, -40)) + CHEEKS + GRIN,
    "shock": pair(oval(30, -17, 19, 22, WHITE, 4) + disc(29, -16, 5.5, INK, 0) + brow(-51, -47)) + oval(0, 39, 16, 21, "#7a1f2b"),
    "cool": SHADES_ON + SMIRK,
    "love": pair(at(32, -15, HEART, 1.08, 10)) + CHEEKS + at(0, 8, LAUGH, 0.75),
    "sly": both(eye((7, 5), 8) + LID) + brow(-38, -50) + at(-62, 0, brow(-40, -38)) + SMIRK,
    "think": both(eye((4, -7), 8)) + brow(-47, -50) + at(-62, 0, brow(-39, -38)) + path("M-16,36Q0,28 18,32", line=6),
    "sleep": pair(path("M15,-14Q30,2 46,-14", line=7)) + CHEEKS + oval(0, 34, 10, 12, "#7a1f2b"),
    "rich": pair(at(31, -15, STAR, 1.1, 8)) + CHEEKS + LAUGH,
    "dizzy": pair(path("M30,-15q5,-2 3,5q-10,7 -13,-6q4,-16 19,-8q13,14 -3,26q-10,3 -18,-2", line=5))
    + path("M-30,36q8,-12 15,0t15,0t15,0t15,0", line=6),
    "tongue": pair(path("M44,-28L18,-16L44,-7", line=7)) + path("M-19,26V52Q0,80 19,52V26", PINK) + path("M0,30V50", line=3)
    + path("M-32,20Q0,34 32,20", line=6),
    "swear": pair(eye((-3, 3), 7) + path("M9,-21L52,-40", line=12)) + path("M-58,16H58V58H-58Z", "#1d2433")
    + path("M-41,25L-44,49M-30,25L-33,49M-48,32H-25M-49,42H-26M41,24V40M41,49V49.1", line=4.5, ink=WHITE)
    + at(-7, 37, star(5, 13, 5, WHITE, 0)) + path("M23,24L12,38H24L14,51", line=4.5, ink="#ffe680"),
}


# Bodies for the faces

def ball(face, shade="gold"):
    return disc(0, 4, 86, shade, 6) + gleam(-44, -54) + at(0, 4, FACES[face])


def suit(name, face):
    outline, shade, y, size = {
        "heart": ("M0,92C-150,0 -70,-128 0,-56C70,-128 150,0 0,92Z", "red", -4, 0.85),
        "spade": (SPADE, "slate", 0, 0.8),
        "diamond": ("M0,-102Q40,-44 90,0Q40,44 0,102Q-40,44 -90,0Q-40,-44 0,-102Z", "orange", -2, 0.74),
        "club": ("M-42,-28A46,46 0 1 1 42,-28A45,45 0 1 1 14,52Q16,76 32,90H-32Q-16,76 -14,52A45,45 0 1 1 -42,-28Z", "green", -2, 0.8),
    }[name]
    return path(outline, shade, 6) + at(0, y, FACES[face], size)


def cat(face):
    ears = pair(path("M24,-56L78,-90Q90,-50 76,-16Z", "fur", 6) + path("M48,-54L71,-70Q75,-52 71,-38Z", PINK, 0))
    head = path("M0,-64Q66,-64 82,-10L98,8L86,16L98,38L80,42Q56,86 0,86Q-56,86 -80,42L-98,38L-86,16L-98,8L-82,-10Q-66,-64 0,-64Z", "fur", 6)
    stripes = path("M0,-58V-42M-17,-56L-14,-44M17,-56L14,-44", line=7, ink="#e09a4c")
    whiskers = pair(path("M60,30L104,22M60,42L100,54", line=3))
    return ears + head + stripes + at(0, 16, FACES[face], 0.88) + path("M-8,16H8L0,25Z", PINK, 3) + whiskers


MOUSTACHE = pair(path("M0,6Q20,-4 36,10Q52,20 62,2Q66,34 32,30Q10,28 0,18Z", "#4a2c1c", 3)) + oval(0, 3, 12, 10, "#eea06e", 3.5)


def uncle(face):
    hat = path("M-54,-58Q-56,-104 -20,-102Q0,-94 20,-102Q56,-104 54,-58Z", "#39405a") + path("M-53,-68H53", line=9, ink=RED)
    brim = path("M-88,-54Q0,-72 88,-54Q86,-38 0,-46Q-86,-38 -88,-54Z", "#39405a")
    head = pair(disc(74, 16, 15, "skin")) + oval(0, 18, 74, 78, "skin", 6)
    return head + at(0, 20, FACES[face] + MOUSTACHE, 0.92) + hat + brim


def king(face):
    beard = path("M-72,4Q-92,46 -62,66Q-56,98 -24,94Q0,114 24,94Q56,98 62,66Q92,46 72,4Z", "#f1f3f8", 6)
    head = pair(disc(70, 2, 13, "skin")) + oval(0, 8, 68, 66, "skin", 6)
    return beard + head + at(0, 12, FACES[face] + MOUSTACHE.replace("#4a2c1c", "#f1f3f8"), 0.84) + at(0, -56, CROWN, 1.08)


def tea(face):
    glass = "M-62,-62Q-46,-14 -58,26Q-64,76 -30,82H30Q64,76 58,26Q46,-14 62,-62Z"
    steam = limb("M-22,-76q-9,-9 0,-16t0,-12M20,-76q-9,-9 0,-16t0,-12", WHITE, 5)
    return (oval(0, 82, 92, 18, "ice") + steam + path(glass, "tea", 6) + oval(0, -62, 62, 10, "#ffe3b0")
            + at(0, 14, FACES[face], 0.76) + at(74, 68, path("M-12,-12H12V12H-12Z", WHITE, 4), turn=15))


def pomegranate(face):
    crown = path("M-22,-58L-34,-98L-12,-84L0,-104L12,-84L34,-98L22,-58Z", "red", 6)
    return crown + oval(0, 16, 88, 82, "red", 6) + gleam(-48, -36) + at(0, 18, FACES[face], 0.95)


def melon(face):
    seeds = pair(oval(74, -28, 4, 7, INK, 0) + oval(58, 8, 4, 7, INK, 0))
    return at(0, 8, path("M-104,-50A104,118 0 0 0 104,-50Z", "green", 6) + path("M-88,-50A88,101 0 0 0 88,-50Z", "red", 5) + seeds
              + at(0, -6, FACES[face], 0.72), turn=-12)


def teapot(face):
    spout = path("M-64,4Q-84,0 -86,-30L-108,-34Q-104,50 -58,56Z", "teal", 6)
    lid = disc(0, -74, 11, "gold") + path("M-42,-42Q0,-88 42,-42Z", "gold")
    return limb("M62,-16Q110,-24 98,22Q92,46 62,52", "#49c2c2", 9) + spout + lid + oval(0, 20, 76, 68, "teal", 6) + at(0, 20, FACES[face], 0.8)


def donkey():
    ears = pair(at(46, -66, oval(0, 0, 17, 42, "grey") + oval(0, 2, 7, 27, PINK, 0), turn=24))
    muzzle = oval(0, 56, 58, 42, "fur", 6) + pair(oval(20, 36, 5, 7, INK, 0)) + at(0, 40, GRIN, 0.95)
    mane = path("M-22,-48L-14,-78L-2,-60L8,-82L22,-48Z", INK)
    return ears + oval(0, 6, 62, 64, "grey", 6) + mane + at(0, 2, pair(eye((-6, 3), 7)), 0.85) + muzzle


def heap(face):
    swirl = "M-74,88Q-112,62 -76,30Q-88,-8 -50,-20Q-52,-52 -18,-56Q6,-66 2,-96Q58,-72 46,-22Q88,-10 76,30Q112,62 74,88Z"
    return path(swirl, "brown", 6) + path("M-50,-20Q-10,-20 24,-38", line=4) + at(0, 26, FACES[face], 0.85)


def coin(side):
    milling = "".join(at(0, 0, path("M0,-88V-80", line=3, ink="#b9760f"), turn=turn) for turn in range(0, 360, 12))
    return disc(0, 0, 94, "gold", 6) + milling + disc(0, 0, 74, "#f7b93a", 4, "#b9760f") + side + gleam(-50, -56, -42)


def present(face):
    loop = path("M0,-58C16,-104 74,-106 72,-76C70,-56 30,-54 0,-58Z", "gold") + path("M18,-66Q36,-88 54,-82", line=4)
    return (path("M-68,-22H68L62,88H-62Z", "red", 6) + path("M-68,-22H68L67,-8H-67Z", "#a81d35", 0) + path("M-80,-56H80V-20H-80Z", "red", 6)
            + path("M-15,-56H15V-20H-15Z", "gold") + pair(loop) + oval(0, -60, 14, 12, "gold") + at(0, 34, FACES[face], 0.82))


def lantern(face):
    ribs = faint(pair(path("M16,-56Q44,0 16,64M44,-50Q82,4 44,58", line=4, ink="#8c1226")), 0.45)
    tassel = path("M-13,84L-18,112H18L13,84Z", "gold") + path("M-6,92L-7,108M6,92L7,108", line=3)
    return (limb("M0,-78V-100", "#f7b93a", 6) + tassel + oval(0, 4, 92, 66, "red", 6) + ribs + gleam(-54, -30) + path("M-38,-76H38V-56H-38Z", "gold")
            + path("M-38,64H38V84H-38Z", "gold") + at(0, 4, FACES[face], 0.92))


def goldfish(face):
    tail = path("M44,-6Q72,-66 112,-62Q98,-34 106,-6Q112,30 98,56Q62,52 44,14Z", "red", 6) + path("M66,-8L94,-40M70,4L94,4M66,14L88,38", line=4)
    fins = path("M-30,-52Q-14,-98 42,-88Q34,-64 40,-40Z", "red", 6) + path("M-14,62Q-2,94 34,92Q30,74 34,54Z", "red", 6) + path("M2,-60L18,-76M18,-56L32,-70", line=4)
    scales = faint(path("M44,-26q10,9 0,18M44,2q10,9 0,18M56,-12q10,9 0,18", line=4), 0.6)
    return tail + fins + oval(-18, 4, 82, 66, "orange", 6) + gleam(-66, -32) + scales + at(-26, 12, FACES[face], 0.8)


def balloon(face):
    return (path("M0,82Q-22,94 0,104T4,122", line=5) + path("M0,62L-15,84Q0,78 15,84Z", "violet") + path("M0,-104C60,-104 86,-62 80,-20C74,24 34,60 0,68C-34,60 -74,24 -80,-20C-86,-62 -60,-104 0,-104Z", "violet", 6)
            + gleam(-46, -66, -40, 1.2) + at(0, -18, FACES[face], 0.9))


def icecream(face):
    waffle = path("M-42,48L10,98M-14,42L22,78M18,42L32,56M42,48L-10,98M14,42L-22,78M-18,42L-32,56", line=3.5, ink="#b5702a")
    scoop = "M-70,16C-92,-104 92,-104 70,16C84,32 62,48 50,34C44,60 20,58 18,38C6,50 -8,48 -14,36C-20,54 -44,52 -46,34C-62,46 -84,32 -70,16Z"
    cherry = path("M2,-86Q8,-106 26,-110", line=5) + disc(0, -80, 15, "red") + faint(disc(-5, -85, 4, WHITE, 0), 0.8)
    return path("M-54,28H54L6,114Q0,122 -6,114Z", "#f2b566", 6) + waffle + path(scoop, "pink", 6) + gleam(-46, -44) + cherry + at(0, -10, FACES[face], 0.84)


def scatter(shape, *places):
    return "".join(at(x, y, shape, size, turn) for x, y, size, turn in places)


def confetti():
    places = [(-88, -60), (-56, -88), (92, -30), (-98, 10), (96, 40), (-84, 72), (78, 82), (-14, -94)]
    return "".join(at(x, y, path("M-7,-5H7V5H-7Z", [RED, BLUE, "#6fd67f"][i % 3], 3), turn=i * 50) for i, (x, y) in enumerate(places))


def small(shape, y=10):
    return at(0, y, shape, 0.86)


TEARS = pair(at(78, 8, DROP, 1.35, -55))
SPARKS = scatter(SPARK, (-86, -72, 1.1, 0), (92, -52, 0.8, 0), (88, 80, 1, 0))
HEARTS = scatter(HEART, (-84, -72, 0.9, -20), (86, -66, 1.05, 18), (90, 70, 0.7, 12))
PARTY_HAT = at(34, -66, path("M-30,16L0,-40L30,16Q0,26 -30,16Z", "teal") + path("M-17,-6L21,2", line=6, ink=WHITE) + disc(0, -40, 7, RED, 4), 0.9, 24)
CUP = (pair(limb("M56,-56Q102,-64 90,-22Q82,2 48,8", "#f7b93a", 8)) + path("M-14,36H14V72H-14Z", "gold") + path("M-48,94L-40,68H40L48,94Z", "brown")
       + path("M-66,-80H66Q72,46 0,48Q-72,46 -66,-80Z", "gold", 6) + at(0, -22, FACES["glad"], 0.78))
FLAME = path("M0,98C-96,98 -104,14 -62,-44Q-56,-20 -42,-16Q-44,-72 8,-104Q8,-62 42,-40Q52,-48 52,-66C106,-4 100,98 0,98Z", "tea", 6)
FLAKE = "".join(path(d, line=width, ink=ink) for width, ink in ((13, INK), (6, "#c9f0ff")) for d in ["M0,-19V19M-16.5,-9.5L16.5,9.5M-16.5,9.5L16.5,-9.5"])
BUBBLE = disc(0, 0, 14, "ice", 4) + disc(-5, -5, 3.5, WHITE, 0)
MELTED = DROP.replace(BLUE, "#ff9dbb")

STILL = {
    "smile": ball("smile"),
    "laugh": ball("laugh") + TEARS,
    "bravo": at(-24, -10, ball("glad"), 0.9) + at(45, 54, CLAPPING, 1.08),
    "sad": ball("sad"),
    "angry": ball("angry", "red"),
    "shock": ball("shock"),
    "think": at(-10, 8, ball("think"), 0.92) + at(84, -66, QUERY, 1.1, 14),
    "cool": ball("cool") + at(70, -46, SPARK),
    "heart": suit("heart", "glad") + at(84, 62, HEART, 0.8, 16),
    "spade": suit("spade", "sly"),
    "diamond": suit("diamond", "rich") + SPARKS,
    "club": suit("club", "cry"),
    "cat-glad": cat("glad"),
    "cat-love": cat("love"),
    "cat-angry": cat("angry"),
    "cat-sly": at(-6, -8, cat("sly"), 0.95) + at(62, 72, CARDS, 0.95, 14),
    "cat-sad": cat("sad"),
    "cat-cool": cat("cool"),
    "tea": tea("smile"),
    "pomegranate": pomegranate("laugh"),
    "melon": melon("glad"),
    "teapot": teapot("angry") + at(-84, -70, STEAM),
    "uncle-wink": uncle("wink"),
    "uncle-shock": uncle("shock") + at(84, -14, DROP),
    "uncle-cool": uncle("cool") + at(66, 72, CARDS, 0.9, 14),
    "frozen": ball("shock", "ice") + scatter(FLAKE, (-84, -70, 1, 0), (88, -58, 0.8, 10), (84, 78, 1, 20)),
    "tongue": ball("tongue", "green"),
    "swear": ball("swear", "red"),
    "heap": heap("smile"),
    "donkey": donkey(),
    "heads": coin(star(14, 68, 50, "#ffe680", 3) + at(0, -2, FACES["glad"], 0.62)),
    "tails": coin(at(0, 0, path(SPADE, "#8a5410", 6), 0.58)),
    "king-glad": king("glad"),
    "king-laugh": king("laugh") + TEARS,
    "king-angry": king("angry") + pair(at(88, -30, STEAM, 0.8, 30)),
    "king-cry": king("cry"),
    "king-sly": king("sly") + at(68, 72, CARDS, 0.9, 14),
    "king-rich": king("rich") + scatter(COIN, (-90, 70, 1, 0), (90, 76, 1.1, 0), (96, -14, 0.8, 0)),
}

MOVING = {
    "giggle": (at(0, 0, ball("laugh"), 0.95, -14), at(0, 0, TEARS, 1, -14)),
    "sob": (small(cat("cry"), 0), scatter(DROP, (-84, 56, 1, 20), (86, 50, 1.1, -20), (-46, 80, 0.8, 0), (48, 82, 0.8, 0))),
    "fume": (small(uncle("angry").replace("url(#skin)", "url(#red)")), pair(at(86, -14, STEAM, 0.85, 30) + at(76, -72, STEAM, 0.7))),
    "smitten": (small(ball("love")), HEARTS),
    "wave": (at(-16, 10, ball("glad"), 0.88), at(70, -46, PALM, 1.1, 18)),
    "snore": (at(-6, 16, cat("sleep"), 0.86, -8), SLEEP),
    "party": (small(ball("glad") + PARTY_HAT, 16), confetti()),
    "dizzy": (at(0, 0, ball("dizzy", "green"), 0.84), "".join(at(0, 0, at(0, -92, STAR, 0.75), turn=turn) for turn in (40, 160, 280))),
    "champion": (at(0, 2, CUP, 0.94), SPARKS),
    "blaze": (at(0, 0, FLAME + oval(0, 36, 66, 56, "gold", 0), 0.98), at(0, 34, FACES["cool"], 0.9)),
    "jackpot": (small(pomegranate("rich")), scatter(COIN, (-86, -60, 1.1, 0), (84, -70, 1, 0), (94, 30, 0.9, 0), (-90, 56, 1, 0), (62, 80, 1.1, 0))),
    "present": (at(0, 12, present("wink"), 0.86), scatter(FLAKE, (-86, -80, 1, 0), (88, -78, 0.85, 15), (-92, 36, 0.8, 10), (90, 58, 1, 0))),
    "lantern": (small(lantern("glad"), 0), scatter(SPARK, (-84, -72, 1.2, 0), (88, -64, 1, 0), (-74, 78, 0.9, 0), (78, 80, 1.2, 0))),
    "goldfish": (at(6, 10, goldfish("shock"), 0.9, -6), scatter(BUBBLE, (-92, -54, 1, 0), (-66, -88, 1.35, 0), (-100, -94, 0.7, 0), (84, -90, 0.8, 0))),
    "balloon": (at(0, -2, balloon("laugh"), 0.9, 6), confetti()),
    "icecream": (at(0, -2, icecream("tongue"), 0.95), scatter(MELTED, (-82, 58, 1.1, 0), (84, 50, 1.2, 0), (-52, 92, 0.9, 0), (52, 94, 1, 0))),
}


def cut_out(drawing):
    """Adds a white rim, as if the drawing was cut out of paper."""
    rim = re.sub(r'stroke="[^"]*" stroke-width="([\d.]+)"', lambda line: f'stroke="{WHITE}" stroke-width="{float(line[1]) + 12:g}"', drawing)
    return re.sub(r"url\(#\w+\)", WHITE, rim) + drawing


def save(name, drawing):
    gradients = "".join(
        f'<linearGradient id="{shade}" x1="0.3" y1="0" x2="0.6" y2="1"><stop offset="0" stop-color="{light}"/>'
        f'<stop offset="1" stop-color="{dark}"/></linearGradient>' for shade, (light, dark) in SHADES.items() if f"#{shade})" in drawing)
    Path(__file__).with_name(name + ".svg").write_text(
        '<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256" viewBox="-124 -124 248 248">'
        f'<defs>{gradients}</defs><g stroke-linecap="round" stroke-linejoin="round">{drawing}</g></svg>\n')


for name, drawing in STILL.items():
    save(name, cut_out(drawing))
for name, (body, part) in MOVING.items():
    # The flame's moving part is its face, which needs no rim.
    front = part if name == "blaze" else cut_out(part)
    save(name, cut_out(body) + front)
    save(name + "-body", cut_out(body))
    save(name + "-part", front)
