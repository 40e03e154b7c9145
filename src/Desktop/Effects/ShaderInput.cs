using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.Effects;

/// <summary>An attribute of the vertex shader and the part of the vertex that feeds it.</summary>
public sealed record ShaderInput(string Name, VertexElementUsage Usage, int Index = 0);
