namespace Fennow.Protocol.Match;

/// <summary>Numbers that cards, texts and the clock's face are made for, and that therefore no host can change.</summary>
public static class MatchRules
{
    /// <summary>The steps of a day and a night together; the first half is day.</summary>
    public const int DayLength = 16;

    /// <summary>The most mana that a player can have.</summary>
    public const int FullMana = 5;
}
