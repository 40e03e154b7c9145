using Fennow.Engine.UI;

namespace Fennow.Game.Presentation.Board;

/// <summary>What a diagonal step draws on a tile beside it: the path's edge in one corner.</summary>
public sealed record PathTileDiagonalPatch(EPathTileDirection Corner, Rect Uvs);
