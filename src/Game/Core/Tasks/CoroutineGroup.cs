using System.Collections;
using Fennow.Engine.Tasks;

namespace Fennow.Game.Core.Tasks;

/// <summary>Yield it to wait until every task added to it is over.</summary>
public sealed class CoroutineGroup(CoroutineRunner coroutineRunner) : IEnumerator
{
    private readonly List<FrameTask> tasks = [];

    public object? Current => null;

    public void Add(FrameTask task) => tasks.Add(task);

    public void Add(IEnumerator procedure) => Add(coroutineRunner(procedure));

    public bool MoveNext() => tasks.Exists(static task => !task.IsOver);

    public void Reset()
    {
    }
}
