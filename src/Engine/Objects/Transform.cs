using System.Numerics;

namespace Fennow.Engine.Objects;

/// <summary>
/// Where an object stands: X right, Y up, Z forward, left-handed, below its parent's placement.
/// Matrices take row vectors, so a point goes through the child's first and the parent's last.
/// </summary>
public class Transform
{
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 worldMatrix = Matrix4x4.Identity;
    private bool isStale = true;
    private int version;

    public SceneObject Object
    {
        get => field ?? throw new InvalidOperationException("A transform belongs to an object from that object's creation on.");
        internal set;
    }

    public Transform? Parent => Object.Parent?.Transform;

    /// <summary>Differs from an earlier reading when placement or size changed since: compare it to redo work only then.</summary>
    public int Version
    {
        get
        {
            // Only what has been read counts its next change.
            _ = WorldMatrix;
            return version;
        }
    }

    /// <summary>From the parent's origin.</summary>
    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set => Change(ref localPosition, value);
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set => Change(ref localRotation, value);
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set => Change(ref localScale, value);
    }

    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = Parent is { } parent ? parent.ToLocal(value) : value;
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? Quaternion.Normalize(parent.Rotation * localRotation) : localRotation;
        set => LocalRotation = Parent is { } parent
            ? Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * value)
            : value;
    }

    /// <summary>How long its own axes are in the world.</summary>
    public Vector3 WorldScale
    {
        get
        {
            var world = WorldMatrix;
            return new Vector3(world.X.Length(), world.Y.Length(), world.Z.Length());
        }
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Matrix4x4 WorldMatrix
    {
        get
        {
            if (isStale)
            {
                var local = LocalMatrix;
                worldMatrix = Parent is { } parent ? local * parent.WorldMatrix : local;
                isStale = false;
            }

            return worldMatrix;
        }
    }

    private protected virtual Matrix4x4 LocalMatrix
    {
        get
        {
            var local = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
            local.Translation = LocalPosition;
            return local;
        }
    }

    public Vector3 ToWorld(Vector3 localPoint) => Vector3.Transform(localPoint, WorldMatrix);

    public Vector3 ToLocal(Vector3 worldPoint) =>
        Matrix4x4.Invert(WorldMatrix, out var inverse) ? Vector3.Transform(worldPoint, inverse) : Vector3.Zero;

    /// <summary>Called whenever something moved, here or above.</summary>
    internal virtual void MarkStale()
    {
        // What stands below a stale placement is stale as well.
        if (isStale)
        {
            return;
        }

        isStale = true;
        version++;
        // By index, because this runs for everything that moves and must not allocate.
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
        {
            children[i].Transform.MarkStale();
        }
    }

    internal virtual void OnParentChanged()
    {
    }

    /// <summary>Keeps the place in the world across a change of parent.</summary>
    internal void MoveTo(Matrix4x4 world)
    {
        var local = Parent is { } parent && Matrix4x4.Invert(parent.WorldMatrix, out var inverse) ? world * inverse : world;
        if (Matrix4x4.Decompose(local, out var scale, out var rotation, out var position))
        {
            LocalScale = scale;
            LocalRotation = rotation;
            LocalPosition = position;
        }
        else
        {
            LocalPosition = local.Translation;
        }
    }

    protected void Change<T>(ref T field, T value)
        where T : IEquatable<T>
    {
        if (!field.Equals(value))
        {
            field = value;
            MarkStale();
        }
    }
}
