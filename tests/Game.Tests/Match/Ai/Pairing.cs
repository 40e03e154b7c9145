using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Entities;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tests.Match.Ai;

/// <summary>One side of a match between bots.</summary>
/// <param name="Hero">Its backend number.</param>
public sealed record Contender(int Hero, Difficulty Level);

/// <summary>One side that plays in its own way; what is left out is as its level and its hero have it.</summary>
public sealed record Planner(Func<EUnitType, AiEntity>? Plan = null, Action<PlayerStaticInfo>? Loadout = null);

/// <summary>Who plays whom, and where, in the match of a seed.</summary>
/// <param name="Left">Plays in the person's place.</param>
public sealed record Pairing(int Seed, Contender Left, Contender Right, string Map, bool LeftBegins)
{
    public bool IsEven => Left.Level == Right.Level;

    /// <summary>
    /// Of six seeds in a row four are between different heroes, in one lap normal against normal and in the next hard against
    /// hard; then come hard against normal and normal against easy, each with one hero on both sides. Heroes, maps and who
    /// begins go round.
    /// </summary>
    public static Pairing Of(int seed, IReadOnlyList<int> heroes, IReadOnlyList<string> maps)
    {
        var (round, place) = Math.DivRem(seed, 6);
        if (place < 4)
        {
            var (lap, pair) = Math.DivRem((round * 4) + place, heroes.Count * (heroes.Count - 1));
            var (step, left) = Math.DivRem(pair, heroes.Count);
            var right = (left + step + 1) % heroes.Count;
            var level = lap % 2 == 0 ? Difficulty.NORMAL : Difficulty.HARD;
            return new(
                seed,
                new(heroes[left], level),
                new(heroes[right], level),
                maps[(pair + (lap / 2)) % maps.Count],
                LeftBegins: (pair + step + (lap / 2 / maps.Count)) % 2 == 0);
        }

        var (turn, hero) = Math.DivRem(round, heroes.Count);
        var weaker = new Contender(heroes[hero], place == 4 ? Difficulty.NORMAL : Difficulty.EASY);
        var stronger = weaker with { Level = weaker.Level + 1 };
        var (strongerBegins, strongerIsLeft) = ((hero + turn) % 2 == 0, (hero + (turn / 2)) % 2 == 0);
        return new(seed, strongerIsLeft ? stronger : weaker, strongerIsLeft ? weaker : stronger, maps[round % maps.Count], strongerBegins == strongerIsLeft);
    }
}
