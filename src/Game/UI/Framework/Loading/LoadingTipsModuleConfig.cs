using Fennow.Engine.Localisation;

namespace Fennow.Game.UI.Framework.Loading;

/// <summary>The tips that there are.</summary>
public sealed class LoadingTipsModuleConfig
{
    [Term]
    public IReadOnlyList<string> TipsLocId { get; init; } = [];
}
