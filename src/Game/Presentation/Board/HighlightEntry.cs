using Fennow.Game.Content;

namespace Fennow.Game.Presentation.Board;

/// <summary>The template for one kind of zone; it carries a <see cref="GridZoneHighlight"/>.</summary>
public sealed record HighlightEntry(EGridHighlightType Type, AssetPath Prefab);
