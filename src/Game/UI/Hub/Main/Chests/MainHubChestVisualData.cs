using Fennow.Game.Meta.Progression.Chests;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.UI.Hub.Main.Chests;

/// <summary>What one chest slot shows.</summary>
/// <param name="Cost">The shards that finish it now.</param>
/// <param name="Duration">Seconds that it takes to unlock in all.</param>
/// <param name="Timer">Seconds that are left; -1 when it is ready.</param>
/// <param name="IsTabjoyAvailable">Whether a video can shorten the wait.</param>
public readonly record struct MainHubChestVisualData(EChestState State, int Cost, float Duration, float Timer, bool IsTabjoyAvailable)
{
    public static MainHubChestVisualData Empty => new(EChestState.Empty, 0, 0, 0, IsTabjoyAvailable: false);

    public TextureId ChestSprite { get; init; } = TextureId.Invalid;

    /// <summary>Beside the cost; without one the markup's stays.</summary>
    public TextureId CurrencySprite { get; init; } = TextureId.Invalid;
}
