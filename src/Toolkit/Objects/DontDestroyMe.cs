using Fennow.Engine.Objects;

namespace Fennow.Toolkit.Objects;

/// <summary>Lets its object outlive the scene that brought it.</summary>
public sealed class DontDestroyMe : Component
{
    protected override void OnStart() => Object.SurviveSceneChanges();
}
