using Fennow.Engine.Objects;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.TopBarLocks;
using Fennow.Game.UI.Framework.Widgets;

namespace Fennow.Game.Meta.Progression.TopBar;

/// <summary>One part of the top bar, which fades in, out or to grey by itself. Only a revealed one can be clicked.</summary>
public sealed class PlayerInfoAuxiliaryDisplay : Component
{
    private readonly ScriptedTween fade = new();

    public EPlayerInfoDisplay Info { get; set; }

    public EPlayerInfoDisplayState State { get; private set; } = EPlayerInfoDisplayState.Revealed;

    public CanvasGroup CanvasGroup => field ??= Object.Add<CanvasGroup>();

    public void Show(EPlayerInfoDisplayState state)
    {
        var (alpha, seconds) = state switch
        {
            EPlayerInfoDisplayState.Hidden => (0, 0.05f),
            EPlayerInfoDisplayState.GreyedOut => (0.1f, 0.35f),
            _ => (1f, 0.15f),
        };

        State = state;
        CanvasGroup.TakesPointer = state == EPlayerInfoDisplayState.Revealed;
        var before = CanvasGroup.Alpha;
        fade.Start(this, IsRunning ? seconds : 0, fraction => CanvasGroup.Alpha = fraction < 1 ? float.Lerp(before, alpha, fraction) : alpha);
    }
}
