#pragma once

#include <random>
#include <vector>

/// The random numbers of a simulation, separate from those of the application.
class Dice {
public:
    explicit Dice(int seed) : _generator(static_cast<unsigned>(seed)) { }

    /// Returns a number from 0 to `count` - 1.
    int Below(qsizetype count) { return static_cast<int>(_generator() % static_cast<unsigned>(count)); }
    bool OneIn(int count) { return Below(count) == 0; }
    float Between(float least, float most) { return least + (most - least) * static_cast<float>(Below(1 << 20)) / (1 << 20); }

    template <class List>
    auto OneOf(const List& list)
    {
        return *std::next(std::begin(list), Below(std::ssize(list)));
    }
    template <class Value>
    Value OneOf(std::initializer_list<Value> list)
    {
        return OneOf<std::initializer_list<Value>>(list);
    }

    /// Returns a random index, with a probability proportional to its weight.
    std::size_t Weighted(const std::vector<double>& weights)
    {
        return std::discrete_distribution<std::size_t>(weights.begin(), weights.end())(_generator);
    }

private:
    std::mt19937 _generator;
};
