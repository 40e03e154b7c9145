namespace Fennow.Protocol.Backend.Progression;

/// <summary>The chests that are paid with sun and moon gems. An opening's answer does not tell the gems, so both ends count them.</summary>
public static class GemChests
{
    /// <summary>So many gems of one kind open a chest.</summary>
    public const int Price = 5;

    /// <summary>The best chest that these gems can open.</summary>
    public static GemChestDto? For(int sunGems, int moonGems, int tier) => (sunGems >= Price, moonGems >= Price) switch
    {
        (true, true) => new() { subtype = nameof(ChestSubtype.ECLIPSE), tier = tier },
        (true, false) => new() { subtype = nameof(ChestSubtype.VOVAVOV), tier = tier },
        (false, true) => new() { subtype = nameof(ChestSubtype.VIVARIRAD), tier = tier },
        _ => null,
    };

    /// <summary>Nothing for a chest that is not paid with gems.</summary>
    public static (int Sun, int Moon)? CostOf(ChestSubtype chest) => chest switch
    {
        ChestSubtype.ECLIPSE => (Price, Price),
        ChestSubtype.VOVAVOV => (Price, 0),
        ChestSubtype.VIVARIRAD => (0, Price),
        _ => null,
    };
}
