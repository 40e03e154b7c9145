/*
 * Joins the index lists of all batches into one index buffer beside a single vertex buffer, so
 * that each batch is a range of it. Fill runs after each build of the mesh, and Draw then picks a
 * range by its offset. The arrays stay as staging memory, and their length is also the capacity of
 * the buffers.
 */
using System.Numerics;
using Microsoft.Xna.Framework.Graphics;

namespace Fennow.Desktop.Interface;

/// <summary>The interface's mesh on the graphics card, its batches one behind the other. The buffers only ever grow.</summary>
internal sealed class MeshBuffers(GraphicsDevice device) : IDisposable
{
    private InterfaceVertex[] vertices = [];
    private int[] indices = [];
    private DynamicVertexBuffer? vertexBuffer;
    private DynamicIndexBuffer? indexBuffer;

    public void Fill(InterfaceMesh mesh)
    {
        var vertexCount = mesh.Vertices.Length;
        // Without vertices no batch has indices, so nothing draws from the old contents.
        if (vertexCount == 0)
        {
            return;
        }

        if (vertexBuffer is null || indexBuffer is null || vertices.Length < vertexCount)
        {
            Dispose();
            // Doubling before rounding leaves room to grow: 100 vertices make 256 places, and 768
            // for indices.
            vertices = new InterfaceVertex[BitOperations.RoundUpToPowerOf2((uint)vertexCount * 2)];
            // A polygon has fewer triangles than corners.
            indices = new int[vertices.Length * 3];
            vertexBuffer = new DynamicVertexBuffer(device, InterfaceVertex.Declaration, vertices.Length, BufferUsage.WriteOnly);
            indexBuffer = new DynamicIndexBuffer(device, IndexElementSize.ThirtyTwoBits, indices.Length, BufferUsage.WriteOnly);
        }

        var indexCount = 0;
        foreach (var batch in mesh.Batches)
        {
            batch.Indices.CopyTo(indices, indexCount);
            // InterfaceRenderer.Draw adds up the same counts in the same order; change both
            // together.
            indexCount += batch.Indices.Count;
        }

        mesh.Vertices.CopyTo(vertices);
        vertexBuffer.SetData(vertices, 0, vertexCount, SetDataOptions.Discard);
        indexBuffer.SetData(indices, 0, indexCount, SetDataOptions.Discard);
    }

    public void Draw(int firstIndex, int indexCount)
    {
        device.SetVertexBuffer(vertexBuffer);
        device.Indices = indexBuffer;
        // The base vertex is 0 because the indices already count from the start of the whole mesh.
        device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 0, firstIndex, indexCount / 3);
    }

    public void Dispose()
    {
        vertexBuffer?.Dispose();
        indexBuffer?.Dispose();
    }
}
