"""Draws coins, gems, chests and similar objects for the other scripts. The origin of an object is the middle of its lower edge."""
from math import cos, pi, sin

GRADIENTS = {
    "gold": ("#ffefbd", "#efbb50", "#b3741d"),
    "silver": ("#ffffff", "#cddbe2", "#7f95a3"),
    "copper": ("#ffd3ab", "#dc8f52", "#8f4c22"),
    "wood": ("#a8622f", "#7d411d", "#51260f"),
    "ruby": ("#f2707a", "#c7384a", "#7a1b2a"),
    "sapphire": ("#7cc0f7", "#3d8fd6", "#1b4a7c"),
    "violet": ("#b993f0", "#7c4fc4", "#452679"),
    "jade": ("#86e7bb", "#3fae7c", "#1a6345"),
    "linen": ("#f3dcae", "#d3a968", "#94693a"),
}


def at(x, y, inside, scale=1, turn=0):
    return f'<g transform="translate({x:.1f} {y:.1f}) rotate({turn}) scale({scale})">{inside}</g>'


def star(points, outer, inner, fill):
    corners = [((inner if i % 2 else outer), pi * i / points) for i in range(2 * points)]
    return f'<path fill="{fill}" d="M' + "L".join(f"{r * sin(a):.1f},{-r * cos(a):.1f}" for r, a in corners) + 'Z"/>'


def spark(x, y, size):
    return at(x, y, '<path fill="#fffbe8" d="M0,-10Q1,-1 10,0Q1,1 0,10Q-1,1 -10,0Q-1,-1 0,-10Z"/>', size / 10)


def coin(x, y, scale=1, turn=0):
    return at(x, y, '<circle cx="3" cy="2" r="30" fill="#7c4d12"/><circle r="30" fill="url(#gold)"/><circle r="23" fill="#c98a2c"/>'
              '<circle cy="1" r="22" fill="#efbf5c"/>' + at(0, 2, star(8, 17, 13, "#a86f1c")) + star(8, 17, 13, "#fff0c4"), scale, turn)


FLAT_COIN = ('<path d="M-34,-11V0A34,13 0 0 0 34,0V-11Z" fill="#b87a22" stroke="#7c4d12" stroke-width="1.5"/>'
             '<path d="M-24,-2V8M-12,1V11M0,2V12M12,1V11M24,-2V8" stroke="#8f5a16" stroke-width="2"/>'
             '<ellipse cy="-11" rx="34" ry="13" fill="url(#gold)"/><ellipse cy="-11" rx="24" ry="8.5" fill="#f6cf74" stroke="#c98a2c" stroke-width="2"/>')


def stack(x, y, count, scale=1):
    return at(x, y, "".join(at((i * 7 % 5 - 2) * 1.3, -12 * i, FLAT_COIN) for i in range(count)), scale)


FACETS = [("#0e5b46", "-20,-34 20,-34 42,-8 0,40 -42,-8"), ("#2f9a70", "-42,-8 -18,-8 0,40"), ("#55cf9c", "-18,-8 18,-8 0,40"),
          ("#1d7a58", "42,-8 18,-8 0,40"), ("#7fe6b9", "-20,-34 -42,-8 -18,-8"), ("#c9ffe6", "-20,-34 0,-34 -18,-8"),
          ("#9af2cd", "0,-34 -18,-8 18,-8"), ("#66d8a8", "0,-34 20,-34 18,-8"), ("#3fae7c", "20,-34 42,-8 18,-8")]


def gem(x, y, scale=1, turn=0):
    rim = f'<polygon points="{FACETS[0][1]}" fill="none" stroke="#083a2d" stroke-width="4" stroke-linejoin="round"/>'
    return at(x, y, rim + "".join(f'<polygon fill="{color}" points="{points}"/>' for color, points in FACETS), scale, turn)


def heap(thing, width, rows, scale):
    """Draws a heap of objects in rows. Upper rows are narrower, and behind the lower ones."""
    drawn = ""
    for row in reversed(range(rows)):
        span = width * (1 - row / rows)
        count = max(1, round(span / (46 * scale)))
        for i in range(count):
            drawn += thing((i - (count - 1) / 2) * span / count, -row * 30 * scale + (i * 5 + row) % 3 * 3, scale, (i * 37 + row * 23) % 60 - 30)
    return drawn


def sack(cloth, inside, emblem):
    return ('<ellipse cy="-128" rx="50" ry="14" fill="#2b1508"/>' + at(0, -128, inside) +
            f'<path d="M-34,-104C-92,-66 -96,0 -44,2H44C96,0 92,-66 34,-104Z" fill="url(#{cloth})"/>'
            '<path d="M34,-104C92,-66 96,0 44,2H8C70,-8 66,-62 24,-100Z" fill="#000" fill-opacity="0.16"/>'
            '<path d="M-26,-96Q-40,-80 -46,-62M26,-96Q38,-82 42,-68" stroke="#000" stroke-opacity="0.2" stroke-width="4" fill="none" stroke-linecap="round"/>'
            f'<path d="M-56,-130Q-40,-112 -24,-120Q-10,-110 2,-118Q16,-110 28,-120Q42,-112 56,-130Q50,-108 34,-100H-34Q-50,-108 -56,-130Z" fill="url(#{cloth})"/>'
            '<rect x="-40" y="-106" width="80" height="12" rx="6" fill="url(#gold)"/>'
            '<path d="M32,-100Q56,-98 58,-76" stroke="#e9b44c" stroke-width="5" fill="none"/><path d="M58,-80L66,-58H51Z" fill="url(#gold)"/>' + emblem)


def chest(wood, inside):
    bands = "".join(f'<rect x="{x}" y="-80" width="16" height="80" fill="url(#gold)"/>' +
                    "".join(f'<circle cx="{x + 8}" cy="{y}" r="2.6" fill="#7c4d12"/>' for y in (-56, -40, -24)) for x in (-74, 58))
    return (f'<path d="M-88,-82L-96,-150Q-96,-176 -66,-176H66Q96,-176 96,-150L88,-82Z" fill="url(#{wood})" stroke="#e9b44c" stroke-width="8"/>'
            '<path d="M-76,-82L-82,-146Q-82,-162 -62,-162H62Q82,-162 82,-146L76,-82Z" fill="#000" fill-opacity="0.45"/>' + at(0, -86, inside) +
            f'<rect x="-92" y="-80" width="184" height="80" rx="8" fill="url(#{wood})"/>'
            '<path d="M-92,-52H92M-92,-30H92" stroke="#000" stroke-opacity="0.22" stroke-width="2.5"/>' + bands +
            '<rect x="-98" y="-84" width="196" height="16" rx="6" fill="url(#gold)"/><rect x="-98" y="-12" width="196" height="14" rx="6" fill="url(#gold)"/>'
            '<path d="M-19,-76H19V-48Q19,-34 0,-26Q-19,-34 -19,-48Z" fill="url(#gold)" stroke="#7c4d12" stroke-width="2"/>'
            '<circle cy="-56" r="6" fill="#51260f"/><path d="M0,-56L5,-40H-5Z" fill="#51260f"/>')


def bowl(inside):
    stars = "".join(at(x, -48, star(8, 8, 5, "#ffe9b4")) for x in range(-56, 57, 28))
    return (at(0, -74, inside) + '<path d="M-24,-20H24L42,2H-42Z" fill="url(#gold)"/>'
            '<path d="M-90,-68H90Q80,-12 0,-12Q-80,-12 -90,-68Z" fill="url(#sapphire)"/>' + stars +
            '<rect x="-96" y="-75" width="192" height="13" rx="6" fill="url(#gold)"/>')


def gift(x, y, paper, scale=1, tag=""):
    loop = '<path d="M0,-104C-16,-150 -66,-142 -52,-114Q-44,-100 0,-104Z" fill="url(#gold)"/><path d="M-8,-107C-20,-130 -44,-130 -40,-116Q-36,-108 -8,-107Z" fill="#8f5a16"/>'
    return at(x, y, f'<rect x="-54" y="-82" width="108" height="82" rx="7" fill="url(#{paper})"/>'
              '<rect x="-11" y="-82" width="22" height="82" fill="url(#gold)"/><rect x="-54" y="-80" width="108" height="11" fill="#000" fill-opacity="0.25"/>'
              f'{loop}<g transform="scale(-1 1)">{loop}</g><rect x="-63" y="-104" width="126" height="28" rx="7" fill="url(#{paper})"/>'
              '<rect x="-13" y="-104" width="26" height="28" fill="url(#gold)"/><ellipse cy="-106" rx="13" ry="10" fill="url(#gold)"/>' + tag, scale)


def crown(metal):
    pearls = "".join(f'<circle cx="{x}" cy="{y}" r="7" fill="#fff6e3"/>' for x, y in ((-52, -52), (-26, -64), (0, -78), (26, -64), (52, -52)))
    return (f'<path d="M-42,-8L-52,-50L-31,-32L-26,-62L-12,-36L0,-76L12,-36L26,-62L31,-32L52,-50L42,-8Z" fill="url(#{metal})" stroke="#000" stroke-opacity="0.25" stroke-width="2"/>'
            f'<rect x="-46" y="-14" width="92" height="16" rx="6" fill="url(#{metal})" stroke="#000" stroke-opacity="0.25" stroke-width="2"/>'
            '<circle cy="-6" r="5" fill="#c7384a"/><circle cx="-26" cy="-6" r="4" fill="#3fae7c"/><circle cx="26" cy="-6" r="4" fill="#3fae7c"/>' + pearls)


def badge(metal, feathers):
    """Draws the shield of the Plus membership. Longer memberships have wider wings."""
    wing = "".join(at(40, -58 - i * 13, f'<path d="M0,0Q{36 + i * 9},16 {58 + i * 13},-16Q{30 + i * 6},-18 0,-18Z" fill="url(#{metal})" '
                      'stroke="#000" stroke-opacity="0.25" stroke-width="2"/>', 1, 14 - i * 11) for i in range(feathers))
    return (f'{wing}<g transform="scale(-1 1)">{wing}</g>'
            f'<path d="M-62,-132H62V-70Q62,-22 0,2Q-62,-22 -62,-70Z" fill="url(#{metal})"/>'
            '<path d="M-51,-121H51V-70Q51,-30 0,-10Q-51,-30 -51,-70Z" fill="url(#violet)"/>'
            '<path d="M-51,-121H0V-10Q-51,-30 -51,-70Z" fill="#fff" fill-opacity="0.1"/>'
            '<path d="M0,-97V-49M-24,-73H24" stroke="#fff6e3" stroke-width="17" stroke-linecap="round"/>' + at(0, -130, crown(metal), 0.86))


def write(path, width, height, inside):
    used = "".join(f'<linearGradient id="{key}" x1="0" y1="0" x2="0.55" y2="1">' +
                   "".join(f'<stop offset="{i / 2}" stop-color="{color}"/>' for i, color in enumerate(colors)) + "</linearGradient>"
                   for key, colors in GRADIENTS.items() if f"#{key})" in inside)
    path.write_text(
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" viewBox="0 0 {width} {height}">{used}{inside}</svg>\n')
