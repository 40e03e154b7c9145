namespace Fennow.Protocol.Identifiers;

// The kinds that also travel in match messages.

/// <summary>A hero's ability, such as "VovAvovMending".</summary>
[Identifier] public readonly partial struct AbilityId;

/// <summary>The side of the board on which a player starts.</summary>
[Identifier]
public readonly partial struct BoardSideId
{
    public static readonly BoardSideId Left = new("left");
    public static readonly BoardSideId Right = new("right");
}

/// <summary>An emote sent to the opponent.</summary>
[Identifier] public readonly partial struct EmoteId;

/// <summary>What an entity is (hero, hireling, trap, collectible, portal, blocker), such as "RodezuzuDefinition".</summary>
[Identifier] public readonly partial struct EntityDefinitionId;

/// <summary>A template variant of an entity definition.</summary>
[Identifier] public readonly partial struct EntityDefinitionVariant;

/// <summary>One entity on the board: usually a bare number from the match's entity counter, which starts at 1.</summary>
[Identifier]
public readonly partial struct EntityId
{
    // The number is the identity here, so it outlives being stored.
    static int IIdentifier<EntityId>.IdOfNameless(int id) => id;
}

/// <summary>The look of an entity.</summary>
[Identifier] public readonly partial struct EntityVisualId;

/// <summary>A grid pattern.</summary>
[Identifier] public readonly partial struct GridPatternId;

/// <summary>A clan banner, named by its backend number.</summary>
[Identifier] public readonly partial struct GuildBannerId;

/// <summary>A hero, named by its backend number.</summary>
[Identifier] public readonly partial struct HeroId;

/// <summary>A map.</summary>
[Identifier] public readonly partial struct MapId;

/// <summary>A side in the match room: usually a bare number, the player's actor number in the room.</summary>
[Identifier]
public readonly partial struct PlayerId
{
    /// <summary>The side of the computer opponent.</summary>
    public static readonly PlayerId Ai = new(255);

    /// <summary>The neutral side.</summary>
    public static readonly PlayerId Gaia = new(254);

    public PlayerId(string? name) : this(string.IsNullOrEmpty(name) ? 0 : IdentifierHash.Of(name), name) { }

    public static PlayerId Invalid => default;
}

/// <summary>A property.</summary>
[Identifier] public readonly partial struct PropertyId;

/// <summary>A hero's skin, such as "rodezuzuday".</summary>
[Identifier] public readonly partial struct SkinId;

/// <summary>All levels of one card, named by the backend number of the card family.</summary>
[Identifier] public readonly partial struct SpellGroupId;

/// <summary>A card at one level: the spell's name and the level in two digits, such as "FireBall01".</summary>
[Identifier] public readonly partial struct SpellId;

/// <summary>A pack of stats.</summary>
[Identifier] public readonly partial struct StatsPackId;

/// <summary>The definition of a status.</summary>
[Identifier] public readonly partial struct StatusDataId;
