using Fennow.Engine;
using Fennow.Game.Content;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Presentation.Board;

/// <summary>How zones and the stoppers of guards look.</summary>
public sealed class GridHighlightConfig
{
    public Color AttackableTileColor { get; init; }

    public Color HealableTileColor { get; init; }

    public required IReadOnlyList<HighlightEntry> HighlightsTypes { get; init; }

    public required VfxId GuardStopperVfx { get; init; }

    /// <summary>Fails for a kind that is not listed.</summary>
    public AssetPath GetHighlightPrefab(EGridHighlightType type) => HighlightsTypes.First(entry => entry.Type == type).Prefab;
}
