using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend;

namespace Fennow.Game.Meta.Progression.Events;

/// <inheritdoc cref="IEventModule"/>
public sealed class EventModule : BackendModule, IEventModule
{
    /// <summary>The event during which matches give twice the gold.</summary>
    public const string DoubleCoinKey = "doublecoin";

    private const float Over = -1;

    /// <summary>From one fetch to the next at least: there may be no event at all, or no connection.</summary>
    private const float LeastWaitSeconds = 3600;

    private readonly Dictionary<string, SpecialEvent> events = [];

    public EventModule() => AddDepedency<IAccountModule>();

    public override string Id => nameof(IEventModule);

    public FrameTask GetDoubleCoin() => StartCoroutine(LoadDoubleCoin());

    public bool IsInMainEvent(string key) =>
        events.TryGetValue(key, out var special) && special.Time.Milliseconds is var now && special.StartEvent <= now && now <= special.EndEvent;

    public float GetEventRemainingTimeInSecond(string key) =>
        events.TryGetValue(key, out var special) ? Math.Max(Over, special.EndEvent - special.Time.Milliseconds) : Over;

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadDoubleCoin();
        StartCoroutine(FollowDoubleCoin());
    }

    /// <summary>The services tell of one event at a time, and the game may stay open for weeks.</summary>
    private IEnumerator FollowDoubleCoin()
    {
        while (true)
        {
            yield return new WaitForSeconds(Math.Max(LeastWaitSeconds, GetEventRemainingTimeInSecond(DoubleCoinKey) / 1000), IsRealTime: true);
            yield return LoadDoubleCoin();
        }
    }

    private IEnumerator LoadDoubleCoin()
    {
        var call = Network.SendRequest(WebServiceURL.DoubleCoinConfig);
        yield return call;
        if (call.Response is { } answer)
        {
            events[DoubleCoinKey] = new SpecialEvent(answer.startDate, answer.endDate, ServerTime.FromMilliseconds(answer.now));
        }
        else
        {
            // No reason to keep the player out of the game: the services pay the bonus whether it is shown or not.
            GameEngine.Platform.Log.Error("Manage Error");
        }
    }

    private sealed record SpecialEvent(long StartEvent, long EndEvent, ServerTime Time);
}
