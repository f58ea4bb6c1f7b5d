import QtQuick
import Game

ParticleService {
    /// A small burst for events such as a sweep or a new level.
    Burst {
        objectName: "Hit"
        x: parent.width / 2
        y: parent.height / 2
        count: 30
        length: 2.4
        speed: 1300
        gravity: 500
        duration: 0.8
    }

    /// Confetti, for example when the player wins or gets a reward.
    Burst {
        objectName: "Happy"
        x: parent.width / 2
        y: parent.height * 0.6
        count: 90
        length: 1.6
        roundness: 0.15
        colors: [Theme.brass, Theme.ruby, Theme.jade, Theme.ivory, Theme.brassLight]
        speed: 2600
        spread: 50
        gravity: 2400
        duration: 2.4
    }

    /// Played when won cards land on the winner's pile.
    Burst {
        objectName: "Dust"
        count: 12
        size: 14
        colors: [Theme.ivory, Theme.textDim]
        speed: 320
        gravity: 0
        duration: 0.4
    }
}
