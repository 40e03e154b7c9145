using Fennow.Engine;
using Fennow.Engine.Localisation;
using Fennow.Engine.Objects;
using Fennow.Game.Core.Vocabulary;

namespace Fennow.Game.Meta.Collection.DeckBuilding;

/// <summary>What a template can say of one rarity. The deck's own screens go by the interface's visual configuration.</summary>
public sealed record DeckBuildingRarityVisualData
{
    public ERarity Rarity { get; init; } = ERarity.Undetermined;

    public Color Color { get; init; } = Color.White;

    /// <summary>Shown for cards of the rarity.</summary>
    public IReadOnlyList<SceneObject> Objects { get; init; } = [];

    [Term]
    public string Localization { get; init; } = "";
}
