using Fennow.Engine;
using Fennow.Game.Core.Events;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.UI.Framework.Manager;

/// <summary>One moment in a screen's life, such as its reveal, and who wants to hear of it.</summary>
internal sealed class ScreenEvents(Log log, Action<MonoSealer> hook)
{
    private readonly Dictionary<EScreen, UEventHandler> ofType =
        Enum.GetValues<EScreen>().ToDictionary(static type => type, static _ => new UEventHandler());

    /// <summary>For all screens, with the screen's id.</summary>
    public UEventHandler<EScreen> Any { get; set; } = new();

    public UEventHandler OfType(EScreen type) => ofType[type];

    /// <summary>A listener's fault is logged: it must not keep a transition from its end.</summary>
    public void Raise(ScreenInstance screen)
    {
        Tell(ofType[screen.Type].Invoke);
        if (screen.Instance is { } view)
        {
            Tell(() => hook(view));
        }

        if (screen.InstanceController is { } controller)
        {
            Tell(() => hook(controller));
        }

        Tell(() => Any.Invoke(screen.Type));
    }

    private void Tell(Action listener)
    {
        try
        {
            listener();
        }
        catch (Exception error)
        {
            log.Exception(error);
        }
    }
}
