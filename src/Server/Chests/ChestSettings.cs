using Fennow.Protocol.Backend.Balancing;

namespace Fennow.Server.Chests;

public sealed class ChestSettings
{
    /// <summary>The kinds that ranked wins give, one after the other.</summary>
    public string[] cycle = [];

    /// <summary>By kind, how long a slot takes.</summary>
    public Dictionary<string, int> openingSeconds = [];
    public int dailyChestSeconds;
    public GetChestUnlockFormulaResponse unlockPrice = new();

    /// <summary>By rarity, one in how many common copies is better than common.</summary>
    public Dictionary<string, int> upgradeOdds = [];

    /// <summary>What a common chest of the first tier holds.</summary>
    public ChestStatsDto contents = new();

    /// <summary>By kind, how many times that.</summary>
    public Dictionary<string, int> factors = [];

    /// <summary>So much of a factor, rounded, makes one epic card certain.</summary>
    public int factorPerEpic;
    public int percentPerTier;
}
