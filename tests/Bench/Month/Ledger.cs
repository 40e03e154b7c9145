using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match.State;

namespace Fennow.Bench.Month;

/// <summary>What a simulated player owned at the end of a day.</summary>
/// <param name="Stage">Of the campaign, from 1; one more than there are when it is done.</param>
/// <param name="CopiesReady">Cards of the deck that have the copies for their next level.</param>
/// <param name="GoldLeft">For which the deck has no use yet.</param>
internal sealed record Standing(
    int Trophies, double Deck, int GoldEarned, double NextUpgrade, int ShardsEarned, int Cards, int Heroes, int Skins, int Stage, int CopiesReady, int GoldLeft)
{
    /// <summary>The highest so far.</summary>
    public int Tier { get; init; }

    public int Abilities { get; init; }

    public int Level { get; init; }

    public int OrbsEarned { get; init; }

    /// <summary>What all abilities that are left to learn cost together.</summary>
    public int OrbsWanted { get; init; }

    /// <summary>Orbs with nothing left to learn, and copies that no level asks for.</summary>
    public int WithoutUse { get; init; }
}

/// <summary>What a simulated player takes into a match.</summary>
/// <param name="Deck">The cards' mean level on the scale that all rarities share.</param>
/// <param name="Hero">Its level.</param>
internal sealed record Equipment(double Deck, int Hero, SpellId[] Cards, SpellId[] Hirelings)
{
    public void PutOn(PlayerStaticInfo side) => (side.level, side.cards, side.minions) = ((sbyte)Hero, Cards, Hirelings);
}

/// <summary>The first try at a stage of the campaign.</summary>
/// <param name="Chance">Of a win, by the model.</param>
internal sealed record StageTry(int Stage, Equipment Own, double Chance);

/// <summary>What a simulated player has gone through.</summary>
internal sealed class Ledger
{
    public List<Standing> Days { get; } = [];

    public List<StageTry> Tries { get; } = [];

    /// <summary>In the first ranked match of each tier.</summary>
    public Dictionary<int, Equipment> ByTier { get; } = [];

    public List<double> HoursToOpening { get; } = [];

    /// <summary>The day of each, from 0.</summary>
    public List<int> Upgrades { get; } = [];

    public int ChestsWon { get; set; }

    public int ChestsLost { get; set; }

    public int Ranked { get; set; }

    public int RankedWins { get; set; }
}
