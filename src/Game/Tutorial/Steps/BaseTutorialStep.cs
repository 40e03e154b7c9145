using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Core.Modules;

namespace Fennow.Game.Tutorial.Steps;

/// <summary>One action of a lesson.</summary>
public abstract class BaseTutorialStep
{
    public FrameTask PlayStep() => GameEngine.CoroutineRunner(PlayStep_internal());

    public virtual void DisposeStep()
    {
    }

    protected abstract IEnumerator PlayStep_internal();
}
