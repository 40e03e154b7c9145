/*
 * Forms the value behind PlayerProperties.StaticInfo, held as bytes under a key such as "p2-si".
 */
using Fennow.Protocol.Identifiers;
using MessagePack;

namespace Fennow.Protocol.Match.State;

/// <summary>A player of the match: hero, looks, deck and profile.</summary>
[MessagePackObject]
public sealed class PlayerStaticInfo
{
    [Key(0)] public EntityDefinitionId heroId;
    [Key(1)] public BoardSideId boardSide;
    [Key(2)] public SkinId daySkin;
    [Key(3)] public SkinId nightSkin;
    [Key(4)] public PlayerId playerId;
    /// <summary>
    /// Null when the sender left it out, as with the other arrays and strings here, so check before
    /// use.
    /// </summary>
    [Key(5)] public SpellId[]? cards;
    [Key(6)] public string? name;
    [Key(7)] public int[]? abilities;
    [Key(8)] public SpellId[]? minions;
    [Key(9)] public int trophy;
    [Key(10)] public string? clanName;
    [Key(11)] public sbyte level;
    [Key(12)] public sbyte tier;
    [Key(13)] public int victoryScore;
}
