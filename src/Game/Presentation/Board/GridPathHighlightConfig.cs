using Fennow.Game.Content;

namespace Fennow.Game.Presentation.Board;

/// <summary>The templates of the path's arrow.</summary>
/// <param name="ArrowHead">Points along its forward axis.</param>
/// <param name="ArrowStart">Leads along its forward axis.</param>
/// <param name="PathVisual">Carries a <see cref="GridPathVisual"/>; it stands at X = Z = 0, neither turned nor scaled.</param>
public sealed record GridPathHighlightConfig(AssetPath ArrowHead, AssetPath ArrowStart, AssetPath PathVisual);
