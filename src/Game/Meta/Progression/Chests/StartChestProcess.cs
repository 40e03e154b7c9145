/*
 * Asks the services to start the timer of one chest slot and puts the status they answer with into
 * the chest module. The request starts in the constructor, so creating the process is enough to
 * send it.
 */
using System.Collections;
using Fennow.Game.Backend.Requests;
using Fennow.Game.Core.Modules;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Meta.Progression.Chests;

/// <summary>Starts the timer of a chest slot.</summary>
public sealed class StartChestProcess : BackendProcess<StartChestTimerResponse>
{
    private readonly int chestToStart;

    /// <param name="chestToStart">The slot, from 0.</param>
    public StartChestProcess(int chestToStart)
    {
        this.chestToStart = chestToStart;
        // The services count slots from 1, so slot 0 is requested as 1, while Apply keeps using
        // the number from 0.
        Start(WebServiceURL.StartChestFormat.Fill(chestToStart + 1), tries: MaxRetryCount, needsInternet: true);
    }

    protected override bool IsComplete(StartChestTimerResponse answer) => answer.chestStatusDto is not null;

    protected override void Apply(StartChestTimerResponse answer)
    {
        var chests = GameEngine.Module<IChestModule>();
        chests.ResetCurrentTime();
        // The status cannot be null here as long as IsComplete is checked before Apply.
        chests.UpdateChest(chestToStart, answer.chestStatusDto!);
    }

    protected override IEnumerator FollowFailure() => GameEngine.Module<IChestModule>().FetchAfterFailure();
}
