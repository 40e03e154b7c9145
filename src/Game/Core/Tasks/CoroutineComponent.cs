using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Core.Tasks;

/// <summary>Carries the tasks that belong to no screen and no match; it lives as long as the game.</summary>
public sealed class CoroutineComponent : Component
{
    private static readonly PerGame<CoroutineComponent?> instance = new(() => null);

    public static CoroutineComponent Instance => instance.Value is { Exists: true } existing
        ? existing
        : instance.Value = GameEngine.Platform.Scenes.Lasting.Create("CoroutineRunner").Add<CoroutineComponent>();

    public FrameTask StartCoroutine(IEnumerator procedure) =>
        StartTask(procedure) ?? throw new InvalidOperationException($"\"{Object.Name}\" carries the game's tasks and must stay active.");

    public void StopCoroutine(FrameTask task) => Platform.Tasks.Stop(task);
}
