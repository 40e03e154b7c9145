using System.Collections;
using Fennow.Engine.Objects;
using Fennow.Engine.Tasks;

namespace Fennow.Engine.World;

/// <summary>Lets the figure on its object play clips whenever it is shown, for sets that move.</summary>
public sealed class FigureActs : Component
{
    /// <summary>In their order.</summary>
    public FigureAct[] Acts { get; set; } = [];

    protected override void OnEnabled() => StartTask(Play());

    protected override void OnDisabled() => StopTasks();

    private IEnumerator Play()
    {
        foreach (var act in Acts)
        {
            yield return new WaitForSeconds(act.After);
            Get<Figure>()?.Play(act.Clip);
        }
    }
}

/// <param name="After">Seconds since the act before.</param>
public sealed record FigureAct(string Clip, float After = 0);
