/*
 * Gathers the renderers below a target, groups them by material and bakes each group into one mesh
 * under a fresh root child. The overload without materials finds them itself and afterwards sets
 * the shadow flags on the merged meshes; the other does the merging. A material with a single
 * renderer is passed over.
 */
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.World;
using Fennow.Game.Core.Objects;

namespace Fennow.Toolkit.Figures;

/// <summary>Makes one mesh of all below an object that share a material. The parts stay, switched off, so it can be done again.</summary>
public static class MeshCombiner
{
    private const string RootName = "CombinerRoot";

    /// <returns>The new child that holds the merged meshes.</returns>
    public static SceneObject CombineChildren(Transform target, bool castsShadow = true, bool receivesShadow = true)
    {
        // The materials are gathered before an older root is destroyed. Its merged meshes may be
        // among those looked at, but they share their parts' materials, and Distinct keeps one of
        // each.
        var root = CombineChildren(target, FindAllMaterialsInTransform(target));
        foreach (var merged in root.Children.Select(static child => child.Get<MeshRenderer>()))
        {
            (merged!.CastsShadow, merged.ReceivesShadow) = (castsShadow, receivesShadow);
        }

        return root;
    }

    /// <summary>Only for these materials.</summary>
    public static SceneObject CombineChildren(Transform target, Material[] materials)
    {
        // Must be gone before the parts are gathered, or the old merged meshes would be merged in
        // once more.
        target.Object.Children.FirstOrDefault(static child => child.Name == RootName)?.DestroyNow();
        var root = AddChild(target.Object, RootName);
        foreach (var material in materials)
        {
            // A lone part stays as it is and gets no child under the root, so the shadow flags do
            // not reach it.
            if (FindMeshRendererWithMaterial(target, material) is { Count: > 1 } parts)
            {
                Combine(root, parts, material);
            }
        }

        return root;
    }

    private static Material[] FindAllMaterialsInTransform(Transform target) => [.. PartsOf(target).Select(static part => part.Material).Distinct()];

    private static List<MeshRenderer> FindMeshRendererWithMaterial(Transform parent, Material mat) => PartsOf(parent).FindAll(part => part.Material == mat);

    private static List<MeshRenderer> PartsOf(Transform target)
    {
        List<MeshRenderer> found = [];
        target.Object.GetAll(found);

        // What turns to the camera has no fixed place among the others.
        return found.FindAll(static part => part is { Mesh: not null, FacesCamera: false });
    }

    private static void Combine(SceneObject parent, List<MeshRenderer> parts, Material mat)
    {
        var (vertices, triangles, normals, uvs, colors) = (new List<Vector3>(), new List<int>(), new List<Vector3>(), new List<Vector2>(), new List<Color>());
        Matrix4x4.Invert(parent.Transform.WorldMatrix, out var toParent);
        foreach (var part in parts)
        {
            // The matrices apply from left to right: from the part to the world, then into the
            // root's space. The vertex count is taken before this part adds its own.
            var (mesh, first, placement) = (part.Mesh!, vertices.Count, part.Transform.WorldMatrix * toParent);
            // Normals need the inverse transpose to stay upright on their surface under uneven
            // scale: with X doubled, (1, 1, 0) becomes (0.5, 1, 0) before it is normalised.
            Matrix4x4.Invert(Matrix4x4.Transpose(placement), out var turning);
            // Moves the corners behind the vertices already there: after a part with 24 vertices,
            // corner 0 becomes 24.
            triangles.AddRange(mesh.Triangles.Select(corner => first + corner));
            vertices.AddRange(mesh.Vertices.Select(vertex => Vector3.Transform(vertex, placement)));
            // Normals get no filler: if a part has none, the counts differ at the end and the
            // merged mesh goes without.
            normals.AddRange(mesh.Normals.Select(normal => Vector3.Normalize(Vector3.TransformNormal(normal, turning))));
            // One entry for each vertex, or the entries of later parts would belong to the wrong
            // vertices.
            uvs.AddRange(mesh.Uvs.Length > 0 ? mesh.Uvs : Enumerable.Repeat(new Vector2(0.5f), mesh.Vertices.Length));
            colors.AddRange(mesh.Colors.Length > 0 ? mesh.Colors : Enumerable.Repeat(Color.White, mesh.Vertices.Length));
            part.IsEnabled = false;
        }

        AddChild(parent, $"Combined_{mat.Name}").Add(new MeshRenderer
        {
            Material = mat,
            Order = parts[0].Order,
            Mesh = new Mesh
            {
                Name = $"{mat.Name}_MeshCombined",
                Vertices = [.. vertices],
                Triangles = [.. triangles],
                Normals = normals.Count == vertices.Count ? [.. normals] : [],
                Uvs = [.. uvs],
                Colors = [.. colors],
            },
        });
    }

    private static SceneObject AddChild(SceneObject parent, string name)
    {
        var child = new SceneObject(parent.Platform, name);
        child.SetParentAndAlign(parent);
        return child;
    }
}
