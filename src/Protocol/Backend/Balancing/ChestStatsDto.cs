/*
 * Bounds orbs and both currencies by a minimum and maximum, while cards have one total and
 * minimums for rare and epic.
 */
namespace Fennow.Protocol.Backend.Balancing;

/// <summary>What a kind of chest can hold.</summary>
public sealed class ChestStatsDto
{
    public int minOrbs;
    public int maxOrbs;
    public int minSoftCurrency;
    public int maxSoftCurrency;
    public int minHardCurrency;
    public int maxHardCurrency;
    public int totalCards;
    public int minRareCards;
    public int minEpicCards;
}
