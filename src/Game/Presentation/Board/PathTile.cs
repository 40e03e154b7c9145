using Fennow.Engine.UI;

namespace Fennow.Game.Presentation.Board;

/// <summary>A piece of the path's texture: the two directions that it joins, and its cell.</summary>
public sealed record PathTile(EPathTileDirection Directions, Rect Uvs);
