using Fennow.Engine;
using Fennow.Engine.World;

namespace Fennow.Desktop.World;

/// <summary>A figure as it is drawn, but for its pose.</summary>
/// <param name="Tint">Multiplies its colours; with less than its full alpha one sees through it.</param>
/// <param name="Line">The width of its outline in the world.</param>
/// <param name="LineColor">As <see cref="Figure.OutlineColor"/>.</param>
/// <param name="Light">Null in that of the view.</param>
internal readonly record struct FigureLook(ColoredMesh Mesh, Color Tint, float Flash, float Grey, float Line, Color LineColor, Lighting? Light);
