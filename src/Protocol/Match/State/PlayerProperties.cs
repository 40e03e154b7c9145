using Fennow.Protocol.Identifiers;

namespace Fennow.Protocol.Match.State;

/// <summary>The values that a room keeps for each player, the computer opponent included.</summary>
public static class PlayerProperties
{
    public static readonly Property<PlayerStaticInfo> StaticInfo = Property<PlayerStaticInfo>.Record("si");
    public static readonly Property<bool> PlayerReady = Property<bool>.Plain("rd");
    public static readonly Property<byte> Mana = Property<byte>.Plain("ma");
    public static readonly Property<Deck> Deck = Property<Deck>.Record("de");
    public static readonly Property<AvailableActions> AvailableActions = Property<AvailableActions>.Record("aa");

    private static readonly IReadOnlyDictionary<string, IProperty> byName =
        new IProperty[] { StaticInfo, PlayerReady, Mana, Deck, AvailableActions }.ToDictionary(property => property.Name);

    public static IProperty? GetByName(string name) => byName.GetValueOrDefault(name);

    /// <summary>The key of a player's value, such as "p2-ma".</summary>
    public static string GetPlayerPropertyKey(PlayerId playerId, IProperty property) => $"p{playerId.Id}-{property.Name}";
}
