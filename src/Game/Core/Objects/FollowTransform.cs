using Fennow.Engine.Objects;

namespace Fennow.Game.Core.Objects;

/// <summary>Keeps its object at the place of another. The object begins inactive, and is so again when the other is gone.</summary>
public sealed class FollowTransform : Component, ILateUpdated
{
    private Transform? target;
    private bool ignorePositionY;

    /// <summary>Activating the object is left to the caller.</summary>
    public void SetTarget(Transform? transform, bool ignoreY = false)
    {
        target = transform;
        ignorePositionY = ignoreY;
    }

    public void LateUpdate()
    {
        if (target is { Object.Exists: true })
        {
            Transform.Position = ignorePositionY ? target.Position with { Y = Transform.Position.Y } : target.Position;
            return;
        }

        target = null;
        Object.SetActive(false);
    }

    protected override void OnCreated()
    {
        // An object comes to life when it is first activated, which may be the very call that is to start the following.
        if (target is null)
        {
            Object.SetActive(false);
        }
    }
}
