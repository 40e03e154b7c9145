using System.Numerics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.Interface;

/// <summary>A corner of something in the interface.</summary>
/// <param name="Position">In pixels of the viewport.</param>
/// <param name="Color">Premultiplied.</param>
/// <param name="Shading">Four numbers for the shader; see <see cref="InterfaceEffects"/>.</param>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal readonly record struct InterfaceVertex(Vector2 Position, Vector2 Texel, Microsoft.Xna.Framework.Color Color, Vector4 Shading)
{
    public static readonly VertexDeclaration Declaration = new(
        new VertexElement(0, VertexElementFormat.Vector4, VertexElementUsage.Position, 0),
        new VertexElement(16, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(20, VertexElementFormat.Vector4, VertexElementUsage.TextureCoordinate, 0));
}
