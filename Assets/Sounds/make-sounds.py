#!/usr/bin/python3
"""Computes all sounds and music of the application, and saves them beside this script. There are no recordings.

    Assets/Sounds/make-sounds.py             all sounds
    Assets/Sounds/make-sounds.py Win Lose    only these

`SOUNDS` defines the sounds. For each, the script prints its name, length, loudness and peak, and the share of its power above 6 kHz, where
sounds become harsh. It needs the packages python3-numpy and libsndfile1.
"""

import ctypes
import functools
import pathlib
import sys

import numpy as np

RATE = 32000

# The loudness of each kind of sound, in decibels relative to the maximum. The application plays music at half of its volume or less, and
# the sounds of festival windows at a third. A deal consists of up to twelve sounds in 0.2 s, which together are as loud as a single card.
DEAL, CARD, TOUCH, SIGNAL, JINGLE, MUSIC, PANEL = -37, -25, -25, -22, -19, -21, -16


# Basic functions. Sounds and envelopes are arrays of samples.

chance = np.random.default_rng(0)


def times(seconds):
    return np.arange(int(seconds * RATE)) / RATE


def at(*placed):
    """Mixes sounds, each given as (second, volume, sound)."""
    mixed = np.zeros(max(int(second * RATE) + len(sound) for second, _, sound in placed))
    for second, volume, sound in placed:
        start = int(second * RATE)
        mixed[start:start + len(sound)] += volume * sound
    return mixed


def bump(seconds, attack, decay):
    """Returns an envelope that rises in `attack` seconds, and then falls to about a third in every `decay` seconds."""
    t = times(seconds)
    rise = np.sin(np.pi / 2 * np.clip(t / attack, 0, 1)) ** 2
    return rise * np.exp(-np.maximum(t - attack, 0) / decay) * np.clip((seconds - t) / 0.02, 0, 1)


def filtered(sound, low, high):
    """Returns the part of the sound between two frequencies (a band-pass filter)."""
    spectrum = np.fft.rfft(sound, 2 * len(sound))
    frequency = np.fft.rfftfreq(2 * len(sound), 1 / RATE) + 1e-9
    spectrum *= 1 / np.sqrt((1 + (low / frequency) ** 6) * (1 + (frequency / high) ** 6))
    return np.fft.irfft(spectrum)[:len(sound)]


def noise(seconds, low, high):
    sound = filtered(chance.standard_normal(int(seconds * RATE)), low, high)
    return sound / np.std(sound)


def paper(seconds, low, high):
    """Returns noise that crackles like paper."""
    return noise(seconds, low, high) * (0.6 + 0.4 * np.abs(noise(seconds, 30, 250)))


def glide(start, end, seconds):
    """Returns a tone that changes continuously from one pitch to another."""
    pitch = start * (end / start) ** (times(seconds) / seconds)
    return np.sin(2 * np.pi * np.cumsum(pitch) / RATE)


# Instruments. A string or bell vibrates in several modes. Each mode has its own pitch, strength and decay time.

def ring(pitch, modes):
    t = times(5 * max(decay for _, _, decay in modes))
    sound = sum(strength * np.exp(-t / decay) * np.sin(2 * np.pi * pitch * ratio * t)
                for ratio, strength, decay in modes if pitch * ratio < 7000)
    return sound * np.clip(t / 0.002, 0, 1) * np.clip((t[-1] - t) / 0.1, 0, 1)


def string(pitch, darkness, decay, struck_at):
    """Returns the sound of a string. Frequencies above `darkness` are much weaker."""
    modes = []
    for number in range(1, 25):
        frequency = number * pitch
        strength = abs(np.sin(np.pi * number * struck_at)) / number ** 1.3 / (1 + (frequency / darkness) ** 2)
        modes.append((number * np.sqrt(1 + 0.00005 * number ** 2), strength, decay / (1 + frequency / darkness)))
    return ring(pitch, modes)


@functools.cache
def santur(pitch):
    """Returns a note of a santur. It has several strings for each note, with slightly different pitches."""
    first, second = (string(pitch * detuned, 2600, 0.9, 0.12) for detuned in (0.9994, 1.0006))
    length = min(len(first), len(second))
    return first[:length] + second[:length]


@functools.cache
def oud(pitch):
    return 1.6 * string(pitch, 900, 0.8, 0.2)


@functools.cache
def marimba(pitch):
    long = 0.2 * np.sqrt(440 / pitch)
    return ring(pitch, [(1, 1, long), (3.93, 0.16, long / 5), (9.2, 0.04, long / 12)])


@functools.cache
def bell(pitch):
    return 0.7 * ring(pitch, [(1, 1, 0.45), (2.01, 0.2, 0.3), (2.76, 0.22, 0.2), (5.4, 0.05, 0.1)])


def robot(start, end, seconds):
    """Returns one syllable of the robot's voice."""
    voice = glide(start, end, seconds)
    return np.sin(1.5 * voice + 0.6 * glide(start / 2, end / 2, seconds)) * bump(seconds, 0.02, seconds / 1.5)


def pitch_of(name):
    """Returns the frequency of a note. `A4` is 440 Hz, `Bb4` is a semitone higher, and `G#4` a semitone lower."""
    steps = {"C": -9, "D": -7, "E": -5, "F": -4, "G": -2, "A": 0, "B": 2}[name[0]]
    steps += name.count("#") - name[1:].count("b") + 12 * (int(name[-1]) - 4)
    return 440 * 2 ** (steps / 12)


def tune(instrument, beat, score, hand=0.006):
    """Plays notes such as `E5:3`, which lasts three beats. `-` is a rest, `A3+E4` are played together, and `|` is ignored.
    `hand` is the typical deviation from the beat, in seconds."""
    placed, beats = [], 0
    for word in score.replace("|", " ").split():
        names, _, length = word.partition(":")
        for name in names.split("+") if names != "-" else []:
            second = max(0, beats * beat + hand * chance.standard_normal())
            placed.append((second, 1 + 0.1 * chance.standard_normal(), instrument(pitch_of(name))))
        beats += float(length or 1)
    return at(*placed)


# Echo and music. Sound effects have one channel, and music has two.

def room(sound, wet, side=0):
    """Adds the echo of a small room, which differs for each `side`."""
    walls = np.random.default_rng(side).standard_normal(int(0.9 * RATE))
    walls = filtered(walls, 200, 3000) * np.exp(-times(0.9) / 0.18)
    size = 2 ** int(np.ceil(np.log2(len(sound) + len(walls))))
    echo = np.fft.irfft(np.fft.rfft(sound, size) * np.fft.rfft(walls / np.linalg.norm(walls), size))
    return np.pad(sound, (0, len(walls))) + wet * echo[:len(sound) + len(walls)]


def drone(seconds, *names):
    """Returns soft, continuous tones that can be repeated every `seconds` without a break."""
    t = times(seconds)
    sound = np.zeros(len(t))
    for number, name in enumerate(names):
        turns = round(pitch_of(name) * seconds)
        breath = 1 + 0.4 * np.sin(2 * np.pi * (number + 2) * t / seconds + number)
        sound += breath * sum(np.sin(2 * np.pi * turns * k * t / seconds) / k ** 2 for k in (1, 2, 3))
    return sound


def music(*layers):
    """Mixes layers in stereo. Each has a volume, a position from 0 (left) to 1 (right), and a sound."""
    return np.stack([room(at(*((0, volume * np.sqrt(abs(1 - side - place)), sound) for volume, place, sound in layers)), 0.35, side)
                     for side in (0, 1)], axis=1)


def loop(seconds, *layers):
    """Mixes layers for a loop. Notes that continue after the end are mixed into the beginning."""
    sound = music(*layers)
    length = int(seconds * RATE)
    sound = np.pad(sound, ((0, -len(sound) % length), (0, 0)))
    return sound.reshape(-1, length, 2).sum(axis=0)


# Cards and other objects on the table

def card_drop(weight):
    """Returns the sound of a card that slides through the air and lands on the cloth."""
    air = paper(0.07, 700, 2600) * np.sin(np.pi * times(0.07) / 0.07) ** 3
    slap = paper(0.14, 450 / weight, 3400 / weight) * bump(0.14, 0.003, 0.022)
    table = glide(240 / weight, 140 / weight, 0.14) * bump(0.14, 0.004, 0.016)
    settle = paper(0.08, 900, 3200) * bump(0.08, 0.003, 0.012)
    return at((0, 0.12, air), (0.05, 0.7, slap), (0.05, 0.7, table), (0.08 + 0.012 * weight, 0.2, settle))


def card_flick(low, high, length=0.02):
    return paper(5 * length, low, high) * bump(5 * length, length / 2, length)


def shuffle():
    """Returns the sound of a riffle shuffle, after which the deck is tapped on the table."""
    moments = np.cumsum(np.linspace(0.045, 0.018, 24))
    flicks = [(second, 0.3 + 0.4 * chance.random(), card_flick(700, 3000 + 800 * chance.random(), 0.007)) for second in moments]
    return at(*flicks, (moments[-1] + 0.16, 1, card_drop(1.2)))


def gather():
    """Returns the sound of captured cards that are gathered."""
    flicks = [(0.045 * number, 0.6 - 0.06 * number, card_flick(600 + 80 * number, 2600 + 250 * number)) for number in range(5)]
    return at(*flicks, (0.2, 0.8, card_drop(1)), (0.2, 0.7, marimba(pitch_of("D5"))))


def envelope():
    return paper(0.45, 900, 3600) * np.sin(np.pi * times(0.45) / 0.45) ** 2


def clock():
    return at(*((0.5 * number, 1 - 0.25 * (number % 2), wood) for number, wood in enumerate(
        2 * [ring(1150, [(1, 1, 0.02), (2.3, 0.3, 0.008)]), ring(860, [(1, 1, 0.024), (2.3, 0.3, 0.009)])])))


def coin(pitch):
    return ring(pitch, [(1, 1, 0.07), (1.52, 0.6, 0.05), (2.4, 0.12, 0.02)])


def coins(*pitches):
    return at(*((0.07 * number + 0.02 * chance.random(), 0.6 + 0.4 * chance.random(), coin(pitch))
                for number, pitch in enumerate(pitches)))


# Crowds and fire

def applause():
    """Returns the applause of twenty people, each with a different sound and speed."""
    claps = []
    for _ in range(20):
        hands = chance.uniform(800, 1700)
        pace = chance.uniform(0.17, 0.26)
        for second in np.arange(chance.uniform(0, 0.4), chance.uniform(1.6, 2.5), pace):
            clap = noise(0.05, hands / 1.3, hands * 1.5) * bump(0.05, 0.001, 0.007)
            claps.append((second + chance.uniform(0, 0.03), chance.uniform(0.3, 1), clap))
    return room(at(*claps), 0.5)


def boom(size):
    return noise(1.2, 50, 420 / size) * bump(1.2, 0.006, 0.16 * size) + 0.8 * glide(120, 45, 1.2) * bump(1.2, 0.01, 0.2 * size)


def firework():
    """Returns the sound of a firework that rises, explodes and crackles."""
    crackle = [(0.62 + chance.uniform(0, 1) ** 2, chance.uniform(0.05, 0.3), noise(0.02, 1500, 3800) * bump(0.02, 0.001, 0.003))
               for _ in range(70)]
    whistle = glide(500, 1250, 0.6) * np.sin(np.pi * times(0.6) / 0.6) ** 2
    return at((0, 0.08, whistle), (0.6, 0.8, boom(0.7)), *crackle)


def fireworks():
    return room(at(*((second, chance.uniform(0.7, 1), firework()) for second in (0, 0.7, 1.4, 1.9, 2.3, 2.9, 3.5))), 0.5)


def kiss():
    lips = noise(0.11, 900, 2600) * (times(0.11) / 0.11) ** 2
    return at((0, 0.25, lips), (0.1, 1, glide(420, 1100, 0.06) * bump(0.06, 0.004, 0.018)))


def robot_says(*syllables):
    placed, second = [], 0
    for start, end, seconds in syllables:
        placed.append((second, 1, robot(start, end, seconds)))
        second += seconds + 0.03
    return at(*placed)


# Tunes

def daf(pitch):
    """Returns the sound of a frame drum, played with the fingers."""
    return glide(pitch, pitch * 0.75, 0.3) * bump(0.3, 0.003, 0.06) + 0.06 * paper(0.3, 800, 3000) * bump(0.3, 0.004, 0.03)


def bars(chords, pattern="{root}:2 {fifth} {octave}:2 {fifth}"):
    """Returns the notes of an accompaniment, which plays the pattern for each chord."""
    tones = {"A": "A2 E3 A3", "Bb": "Bb2 F3 Bb3", "B": "B2 F#3 B3", "C": "C3 G3 C4", "D": "D3 A3 D4", "E": "E3 B3 E4",
             "F": "F2 C3 F3", "G": "G2 D3 G3"}
    return " ".join(pattern.format(**dict(zip(("root", "fifth", "octave"), tones[chord].split()))) for chord in chords.split())


def menu_music():
    """Returns the music of the menu: in the mode Bayat-e Esfahan on A, with six slow beats in a bar."""
    beat = 0.5
    melody = """E5:3 D5 C5:2 | B4:3 C5 D5:2 | C5:2 B4 A4:3 | -:3 E4 A4 B4
                C5:3 D5 E5:2 | F5:2 E5 D5:3 | E5 D5 C5 B4:2 G#4 | A4:6
                A5:3 G5 F5:2 | E5:4 D5 E5 | F5:2 E5 D5:2 C5 | B4:4 -:2
                C5:2 D5 E5:3 | D5:2 C5 B4:3 | C5 B4 A4 G#4:2 B4 | A4:6"""
    echo = "-:44 E4 A4 E4 A4 | -:22 E4 B4 | -:20 E4 A4 E4 A4"
    roots = "A E A A A D E A F A D E A E E A"
    return loop(16 * 6 * beat,
                (1, 0.6, tune(santur, beat, melody)),
                (0.35, 0.25, tune(santur, beat, echo)),
                (0.5, 0.4, tune(oud, beat, bars(roots))),
                (0.15, 0.5, drone(16 * 6 * beat, "A2", "E3", "A3")))


def game_music():
    """Returns the music for matches: in the mode Mahur on D. It has long rests, so that it doesn't get tiring."""
    beat = 0.7
    melody = """F#5:2 E5 D5:3 | -:6 | B4:2 D5 G5:3 | -:6 | E5:2 C#5 A4:3 | -:6
                G5:2 F#5 E5:3 | F#5:6 | D5 C#5 B4:4 | B4 D5 G5:4 | E5:2 F#5 E5:3 | D5:6"""
    answer = "-:6 A4 D5:5 | -:6 | F#4 A4:5 | -:6 | A4 F#4:5 | -:36"
    roots = "D D G D A D G D B G A D"
    return loop(12 * 6 * beat,
                (0.7, 0.65, tune(santur, beat, melody)),
                (0.8, 0.3, tune(marimba, beat, answer)),
                (0.5, 0.45, tune(oud, beat, bars(roots))),
                (0.15, 0.5, drone(12 * 6 * beat, "D3", "A3", "D4")))


def nowruz():
    beat = 0.17
    melody = """D5 F#5 A5 A5:2 B5 | A5 G5 F#5 G5:3 | E5 G5 B5 B5:2 A5 | G5 F#5 E5 F#5:3
                D5 F#5 A5 A5:2 D6 | C#6 B5 A5 B5:3 | A5 G5 F#5 E5 F#5 E5 | D5:6
                F#5 A5 D6 D6:2 C#6 | B5 A5 G5 A5:3 | B5 A5 G5 F#5 G5 E5 | D5:6"""
    return music((1, 0.6, tune(santur, beat, melody)),
                 (0.5, 0.35, tune(oud, beat, bars("D G E D D G A D D D A D", "{root}:3 {fifth}:2 {octave}"))),
                 (1, 0.5, tune(daf, beat, 11 * "D3:2 A3 D3 A3:2 ")))


def yalda():
    beat = 0.4
    melody = "E5:2 D5 | C5:2 D5 | E5:3 | A4:3 | F5:2 E5 | D5:2 E5 | C5:3 | -:3 | E5 D5 C5 | B4:2 C5 | D5 C5 B4 | A4:3"
    return music((1, 0.55, tune(santur, beat, melody)),
                 (0.5, 0.35, tune(oud, beat, bars("A A A A D D F F A E E A", "{root} {fifth} {octave}"))),
                 (0.25, 0.8, tune(bell, beat, "-:6 A5 E5:8 | -:6 | F5 C5:5 | -:9 E5:3")))


def christmas():
    beat = 0.3
    melody = """C5 F5 A5 G5 | F5:2 C5:2 | D5 F5 Bb5 A5 | G5:4 | A5 C6 Bb5 A5 | G5:2 E5:2 | F5 A5 G5 E5 | F5:4
                D5 F5 A5 Bb5 | A5:2 F5:2 | G5 Bb5 A5 G5 | F5:4"""
    return music((1, 0.6, tune(bell, beat, melody)),
                 (0.4, 0.4, tune(oud, beat, bars("F F Bb C F C C F Bb F C F", "{root} {fifth} {octave} {fifth}"))))


def valentine():
    beat = 0.34
    melody = "D5:2 B4 | G5:3 | F#5:2 E5 | D5:3 | E5:2 C5 | A5:3 | G5 F#5 E5 | D5:3 | D5:2 G5 | B5:3 | A5:2 F#5 | G5:3"
    return music((1, 0.55, tune(marimba, beat, melody)),
                 (0.25, 0.7, tune(santur, beat, melody)),
                 (0.45, 0.35, tune(oud, beat, bars("G G D G C D D G G G D G", "{root} {fifth} {octave}"))))


def summer():
    beat = 0.18
    melody = """G5 - E5 G5 - A5 G5:2 | E5 - C5 D5 - E5:3 | G5 - E5 G5 - A5 C6:2 | A5 - G5 E5 - D5:3
                E5 - G5 A5 - C6 A5:2 | G5 - E5 G5 - E5:3 | D5 - E5 G5 - E5 D5:2 | C5:8"""
    return music((1, 0.6, tune(marimba, beat, melody)),
                 (0.5, 0.4, tune(oud, beat, bars("C C C G A C G C", "{root}:3 {octave}:3 {fifth}:2"))),
                 (1, 0.5, tune(daf, beat, 7 * "D3:3 A3:3 A3 D3 ")))


def holloween():
    beat = 0.21
    melody = """D5 - A4 - Bb4 A4 G#4 A4 | D5 - F5 E5 D5:2 C#5:2 | D5 - A4 - Bb4 A4 G#4 A4 | F4 - G#4 - A4:4
                G5 - D5 - Eb5 D5 C#5 D5 | F5 E5 D5 C#5 D5:4 | Bb4 A4 G#4 A4 C#5 E5 G5 Bb5 | D5:8"""
    return music((1, 0.6, tune(marimba, beat, melody)),
                 (0.5, 0.4, tune(oud, beat, "D3:4 A2:4 " * 4 + "G2:4 D3:4 D3:4 A2:4 A2:8 D3:8")),
                 (0.2, 0.8, tune(bell, beat, "-:24 A5:2 G#5:6 | -:24 | D6:2")))


def jingle(instrument, beat, melody, chord):
    """Returns the tune that is played when a window opens."""
    return music((1, 0.6, tune(instrument, beat, melody)), (0.45, 0.4, tune(oud, beat, chord)))


SOUNDS = {
    # At the table. These are played often, so they are soft and short.
    "DropCard1": (CARD, lambda: card_drop(0.9)),
    "DropCard2": (CARD, lambda: card_drop(1)),
    "DropCard3": (CARD, lambda: card_drop(1.1)),
    "DropCard4": (CARD, lambda: card_drop(1.2)),
    "DropCard5": (CARD, lambda: card_drop(1.35)),
    "InHand": (DEAL, lambda: card_flick(900, 3600)),
    "AtTable": (DEAL, lambda: at((0, 0.5, card_flick(700, 3000)), (0.03, 0.7, card_drop(1.15)))),
    "DeckStart": (CARD, shuffle),
    "Collect2Sound": (SIGNAL, gather),

    # Signals for the player
    "MyTurn": (TOUCH, lambda: room(tune(marimba, 0.13, "A4 D5:2", 0), 0.2)),
    "ClockTicking": (TOUCH, clock),
    "CountDown": (SIGNAL, lambda: room(tune(marimba, 1, "D4 D4 A4", 0), 0.3)),
    "Chat": (TOUCH, lambda: tune(marimba, 0.08, "G5 C6", 0)),
    "AutoCollectNotif": (TOUCH, lambda: robot_says((420, 560, 0.12))),

    # Scores and results
    "Soor": (JINGLE, lambda: room(tune(santur, 0.075, "D5 F#5 A5 D6:3 A5 D6"), 0.4)),
    "Win": (JINGLE, lambda: room(at((0, 1, tune(santur, 0.16, "D5 F#5 A5 B5:2 A5 D6:4")),
                                    (0, 0.8, tune(oud, 0.16, "D3+A3:3 G3:2 A3 D3+A3:4"))), 0.4)),
    "Lose": (JINGLE, lambda: room(tune(oud, 0.3, "A4:2 G4 F4 E4:2 D4+A3:3"), 0.4)),
    "AchEarned": (JINGLE, lambda: room(at((0, 1, tune(santur, 0.11, "G4 C5 E5 G5:3")), (0.33, 0.5, tune(bell, 0.11, "E6 G6"))), 0.4)),
    "LvlingLoop": (TOUCH, lambda: tune(marimba, 0.09, "C5 D5 E5 F5 G5 A5 B5 C6 D6 E6 F6 G6", 0)),
    "LevelUp": (JINGLE, lambda: room(at((0, 1, tune(santur, 0.12, "C5 E5 G5 C6:2 G5 C6+E6:3")),
                                        (0, 0.8, tune(oud, 0.12, "C3+G3:6 C3+G3:3"))), 0.4)),

    # The robot that captures for the player: it has captured cards, there are two options, and it introduces itself.
    "Collector_Collected": (SIGNAL, lambda: robot_says((330, 300, 0.14), (330, 300, 0.12), (340, 560, 0.28))),
    "Collector_TwoOption": (SIGNAL, lambda: robot_says((380, 480, 0.1), (480, 640, 0.1), (640, 600, 0.24))),
    "Collector_WhoAmI": (SIGNAL, lambda: robot_says(
        (340, 420, 0.16), (420, 380, 0.12), (380, 300, 0.2), (300, 360, 0.1), (360, 460, 0.14), (460, 420, 0.22),
        (340, 380, 0.1), (400, 440, 0.1), (460, 520, 0.12), (540, 440, 0.3))),

    # Coins, gems and gifts
    "CreditCoinCollect": (TOUCH, lambda: coin(1900)),
    "CreditsAppear": (SIGNAL, lambda: coins(1700, 2000, 1800, 2200, 1900, 2300, 2100, 1800, 2400)),
    "CreditsCollected": (SIGNAL, lambda: at((0, 0.7, coins(2200, 1900, 1700)), (0.15, 0.8, tune(marimba, 0.1, "G4 C5")))),
    "GemCoinCollect": (TOUCH, lambda: bell(1568)[:RATE // 3] * bump(1 / 3, 0.002, 0.1)),
    "GemsAppear": (SIGNAL, lambda: room(tune(bell, 0.08, "C5 E5 G5 B5 D6 G6"), 0.3)),
    "GemsCollected": (SIGNAL, lambda: room(tune(bell, 0.09, "D6 B5 G5"), 0.3)),
    "PurchaseSuccessful": (JINGLE, lambda: room(tune(santur, 0.07, "G4 B4 D5 G5:4 B5"), 0.4)),
    "DailyRewardHearts": (SIGNAL, lambda: room(tune(marimba, 0.14, "E4 E4:3 G4 C5"), 0.3)),
    "LootEnvelope": (SIGNAL, lambda: at((0, 0.5, envelope()), (0.3, 0.7, room(tune(bell, 0.07, "G5 C6 E6"), 0.3)))),
    "Boosted_DailyReward1": (SIGNAL, lambda: at((0, 0.4, envelope()), (0.25, 0.8, room(tune(marimba, 0.12, "C5 E5 G5"), 0.3)))),
    "Boosted_DailyReward2": (JINGLE, lambda: room(tune(santur, 0.09, "E5 G5 C6:2 G5 E6:3"), 0.4)),
    "VidOfferingAppear": (SIGNAL, lambda: at((0, 0.25, envelope()), (0.2, 0.8, room(tune(bell, 0.16, "A5 E5"), 0.3)))),
    "FireWorks": (JINGLE, fireworks),
    "Cheer": (SIGNAL, applause),
    "Explosion": (SIGNAL, lambda: room(boom(1), 0.5)),
    "Kiss": (SIGNAL, kiss),

    # The battle pass
    "Bp_LevelUp": (JINGLE, lambda: room(tune(santur, 0.1, "D5 E5 F#5 A5 D6:3"), 0.4)),
    "Bp_RewardClaimed": (SIGNAL, lambda: room(tune(santur, 0.08, "A4 D5 F#5:3"), 0.3)),
    "Bp_QuestPanelOpen": (SIGNAL, lambda: at((0, 0.35, envelope()), (0.12, 0.9, room(tune(marimba, 0.12, "D4 A4"), 0.3)))),
    "Bp_PurchasePanelOpen": (SIGNAL, lambda: at((0, 0.35, envelope()), (0.12, 0.9, room(tune(marimba, 0.12, "A4 E5"), 0.3)))),
    "Bp_Got_Panel": (MUSIC, lambda: jingle(santur, 0.2, "D5 A4 D5 F5:3 | E5 D5 C5 D5:5", "D3:6 C3:3 D3+A3:5")),
    "Bp_Christmas_Panel": (PANEL, lambda: jingle(bell, 0.2, "F5 A5 C6:2 | A5 Bb5 G5:2 | E5 G5 F5:4", "F3:4 C3:4 C3:2 F3:4")),
    "Bp_Chinese_Panel": (PANEL, lambda: jingle(santur, 0.18, "G5 A5 C6 A5 G5:2 | E5 D5 C5 A4 C5:4", "C3:6 A3:4 C3+G3:4")),
    "Bp_Nowruz_Panel": (PANEL, lambda: jingle(santur, 0.17, "D5 F#5 A5 D6:3 | B5 A5 G5 A5:3 | E5 C#5 D5:4", "D3:6 G3:3 D3:3 A3:2 D3+A3:4")),
    "Bp_ChildrensWeek_Panel": (PANEL, lambda: jingle(marimba, 0.17, "C5 E5 G5 E5 C6:2 G5:2 | A5 F5 D5 G5 C5:4", "C3:8 F3:2 G3:2 C3+G3:4")),
    "Bp_Summer_Panel": (PANEL, lambda: jingle(marimba, 0.17, "E5 - G5 A5 - G5 E5:2 | D5 - E5 G5 - C5:4", "C3:3 G3:3 C3:2 G3:3 D3:2 C3+G3:4")),

    # Music
    "MenuMusic": (MUSIC, menu_music),
    "GameMusic": (MUSIC, game_music),
    "Festival_Nowruz_Clip": (MUSIC, nowruz),
    "Festival_Yalda_Clip": (MUSIC, yalda),
    "Festival_Christmas_Clip": (MUSIC, christmas),
    "Festival_Valentine_Clip": (MUSIC, valentine),
    "Festival_Summer_Clip": (MUSIC, summer),
    "Festival_Holloween_Clip": (MUSIC, holloween),
}


# Post-processing and saving

def decibels(power):
    return 10 * np.log10(power + 1e-12)


def loudness(sound):
    """Returns the loudness of the loudest fifth of a second. Low tones count less, as they are hard to hear on small speakers."""
    spectrum = np.fft.rfft(sound, axis=0)
    frequency = np.fft.rfftfreq(len(sound), 1 / RATE)[:, None]
    heard = np.fft.irfft(spectrum * frequency / np.hypot(frequency, 250) * (1 + 0.6 / (1 + (1700 / (frequency + 1)) ** 2)), len(sound), axis=0)
    window = RATE // 5
    power = np.convolve(np.mean(heard ** 2, axis=1), np.ones(window) / window)
    return decibels(power.max())


def harshness(sound):
    power = np.abs(np.fft.rfft(sound, axis=0)) ** 2
    return power[np.fft.rfftfreq(len(sound), 1 / RATE) > 6000].sum() / power.sum()


def trimmed(sound):
    """Cuts off the almost silent end, so that it doesn't block other sounds."""
    end = np.flatnonzero(np.abs(sound).max(axis=1) > 0.02 * np.abs(sound).max())[-1]
    sound = sound[:end].copy()
    fade = min(RATE // 25, end // 4)
    sound[-fade:] *= np.cos(np.linspace(0, np.pi / 2, fade))[:, None] ** 2
    return sound


class Info(ctypes.Structure):
    """The struct SF_INFO of libsndfile."""
    _fields_ = [("frames", ctypes.c_int64)] + [(name, ctypes.c_int) for name in ("rate", "channels", "format", "sections", "seekable")]


def write(name, sound):
    ogg_vorbis, for_writing, set_quality = 0x200060, 0x20, 0x1300
    library = ctypes.CDLL("libsndfile.so.1")
    library.sf_open.restype = ctypes.c_void_p
    path = pathlib.Path(__file__).with_name(name + ".ogg")
    info = Info(rate=RATE, channels=sound.shape[1], format=ogg_vorbis)
    file = ctypes.c_void_p(library.sf_open(str(path).encode(), for_writing, ctypes.byref(info)))
    library.sf_command(file, set_quality, ctypes.byref(ctypes.c_double(0.3)), 8)
    samples = np.ascontiguousarray(sound, np.float32)
    library.sf_writef_float(file, samples.ctypes.data_as(ctypes.c_void_p), ctypes.c_int64(len(samples)))
    library.sf_close(file)


def make(name):
    global chance
    chance = np.random.default_rng([*name.encode()])
    level, compute = SOUNDS[name]
    sound = compute()
    sound = sound.reshape(len(sound), -1)
    if name not in ("MenuMusic", "GameMusic"):
        sound = trimmed(sound)
    sound = sound - sound.mean(axis=0)
    sound *= 10 ** ((level - loudness(sound)) / 20)
    write(name, sound)
    print(f"{name:24} {len(sound) / RATE:6.2f} s {loudness(sound):6.1f} dB, peak {decibels(np.abs(sound).max() ** 2):6.1f} dB,"
          f" above 6 kHz {100 * harshness(sound):5.2f} %")


if __name__ == "__main__":
    for name in sys.argv[1:] or SOUNDS:
        make(name)
