using Fennow.Game.Core.Vocabulary;
using Fennow.Game.Match.Flow.Clock;

namespace Fennow.Game.Presentation.Effects.Instancers;

/// <summary>Chooses its effect by the match's time of day. With several to choose from, it spawns none outside a match.</summary>
public sealed class VfxInstancerWithStates : BaseVfxInstancer
{
    private VfxInstancerByState? currentState;

    /// <summary>The index of the options to use always; -1 asks the clock.</summary>
    public int ForceChoseState { get; set; } = -1;

    public VfxInstancerByState[] States { get; set; } = [];

    protected override VfxInstancerByState? ChooseOptions()
    {
        if (ForceChoseState != -1 || States.Length == 1)
        {
            return States[Math.Max(ForceChoseState, 0)];
        }

        if (ClockModule.Running is { } clock)
        {
            currentState = (clock.EffectiveState.IsDay
                ? Array.Find(States, static options => options.State == EClockCycle.Day)
                : Array.Find(States, static options => options.State == EClockCycle.Night)) ?? currentState;
        }

        return currentState;
    }
}
