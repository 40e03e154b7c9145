using System.Collections;
using Fennow.Game.Core.Modules;

namespace Fennow.Toolkit.Match;

/// <summary>Yield it to wait for an answer of the real-time service. It fails when the time is up.</summary>
public sealed class PhotonCallback(float? timeOutSeconds = null) : IEnumerator
{
    private readonly double? deadline = GameEngine.Platform.Clock.RealTime + timeOutSeconds;

    public bool Success { get; private set; }

    public bool Complete { get; private set; }

    object? IEnumerator.Current => null;

    public void OnComplete(bool success) => (Success, Complete) = (success, true);

    bool IEnumerator.MoveNext()
    {
        Complete |= GameEngine.Platform.Clock.RealTime > deadline;
        return !Complete;
    }

    void IEnumerator.Reset()
    {
    }
}
