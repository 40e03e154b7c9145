using Fennow.Engine.Localisation;
using Fennow.Engine.UI.Sprites;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Flow.Emotes;

/// <summary>The emotes that a player can choose from, in the order of their menu.</summary>
public sealed class EmoteModuleConfig
{
    public IReadOnlyList<EmoteDefinition> Emotes { get; init; } = [];
}

/// <summary>A small sprite that one player shows the other.</summary>
public sealed class EmoteDefinition
{
    public required EmoteId Id { get; init; }

    [SpriteName]
    public required TextureId Texture { get; init; }

    /// <summary>Stands below it in the menu.</summary>
    [Term]
    public required string Caption { get; init; }
}
