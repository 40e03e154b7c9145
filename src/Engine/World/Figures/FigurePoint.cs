using Fennow.Engine.Objects;

namespace Fennow.Engine.World;

/// <summary>Keeps its object at a point of the figure above it, so that effects and bars can hang there.</summary>
public sealed class FigurePoint : Component, ILateUpdated
{
    /// <summary>"ground", "chest", "head", "hand" or "weapon".</summary>
    public string Point { get; set; } = "chest";

    public void LateUpdate()
    {
        if (Object.GetInParents<Figure>() is { } figure)
        {
            Transform.Position = figure.Point(Point);
        }
    }

    protected override void OnStart() => LateUpdate();
}
