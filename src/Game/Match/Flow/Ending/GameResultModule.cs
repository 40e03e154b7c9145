using System.Collections;
using Fennow.Game.Backend;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Events;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Flow.Commands;
using Fennow.Game.Match.Protocol.Reconnection;
using Fennow.Game.Meta.Collection;
using Fennow.Game.Meta.Collection.Abilities;
using Fennow.Game.Meta.Progression.Campaign;
using Fennow.Game.Meta.Progression.Chests;
using Fennow.Game.Meta.Progression.Quests;
using Fennow.Protocol.Backend;
using Fennow.Protocol.Backend.Progression;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Flow.Ending;

/// <inheritdoc cref="IGameResultModule"/>
public sealed class GameResultModule(IPhotonProtocolModule photonProtocolModule) : BaseGameplayModule, IGameResultModule
{
    private readonly IAbilityModule abilityModule = GameEngine.Module<IAbilityModule>();
    private readonly IAccountModule accountModule = GameEngine.Module<IAccountModule>();
    private readonly ICampaignModule campaignModule = GameEngine.Module<ICampaignModule>();
    private readonly IChestModule chestModule = GameEngine.Module<IChestModule>();
    private readonly IInventoryModule inventoryModule = GameEngine.Module<IInventoryModule>();
    private readonly INetworkModule networkModule = GameEngine.Module<INetworkModule>();
    private readonly IQuestModule questModule = GameEngine.Module<IQuestModule>();

    /// <summary>The room of the last match, until its result has come.</summary>
    private string? awaitedRoom;

    public UEventHandler<EndOfGamePlayerUpdate> EndGameResultReceive { get; } = new();

    public override string Id => nameof(IGameResultModule);

    public EndOfGamePlayerUpdate? EndGameResult { get; private set; }

    public bool EndGameResultReceived => EndGameResult is not null;

    // No task of the match, which is about to be left.
    public void ForceUpdateEndGameResult() => GameEngine.CoroutineRunner(FetchEverything());

    public override void OnDisable()
    {
        GameOverEvent.Receive.RemoveListener(OnGameOver);
        EndGameResult = null;
        EndGameResultReceive.Clear();
        base.OnDisable();
    }

    protected override IEnumerator Initialize_Internal()
    {
        networkModule.OpenSocket(ERestServiceType.game);
        networkModule.SocketEvents.ReplaceListener<EndOfGamePlayerUpdate>(Receive);
        networkModule.OnSocketOpened += OnSocketOpened;
        GamePlayEngine.Module<IGameFlowModule>().NewGameWillBegin += OnMatchBegins;
        GameEngine.CoroutineRunner(UnfinishedMatch.Close());
        yield break;
    }

    protected override IEnumerator OnEnable()
    {
        GameOverEvent.Receive.AddListener(OnGameOver);
        yield break;
    }

    private void OnMatchBegins()
    {
        var type = GamePlayEngine.Battle.Type;
        awaitedRoom = photonProtocolModule.PhotonRoomId;
        campaignModule.BeginBattle(photonProtocolModule.PhotonRoomId, type == EBattleType.Campaign ? campaignModule.CurrentCampaignStage : null);

        // In the tutorial and the training there is nothing to lose.
        if (type is EBattleType.Default or EBattleType.Campaign)
        {
            UnfinishedMatch.Remember(photonProtocolModule.PhotonRoomId);
        }
    }

    private static void OnGameOver(PlayerId winner, EEndGameCondition condition) => UnfinishedMatch.Forget();

    /// <summary>The result may have been pushed while the socket was down, also that of a match which the player has left meanwhile.</summary>
    private void OnSocketOpened()
    {
        if (awaitedRoom is { } room)
        {
            GameEngine.CoroutineRunner(GetEndOfGame(room));
        }
    }

    private IEnumerator GetEndOfGame(string roomId)
    {
        var call = networkModule.SendRequest(WebServiceURL.GetLastEndOfGame.Fill(roomId));
        yield return call;
        if (!call.Success)
        {
            GameEngine.Platform.Log.Error($"GameResultModule::GetEndOfGame --> Error: {call.Error}");
        }
        else if (call.Response?.endOfGamePlayerUpdate is { } result)
        {
            Receive(result);
        }
    }

    private void Receive(EndOfGamePlayerUpdate result)
    {
        awaitedRoom = null;
        campaignModule.ReceiveResult(result);
        if (!IsEnable)
        {
            // A match that was left on a lost connection can end later, and the menus still have to show what it has brought.
            ForceUpdateEndGameResult();
            return;
        }

        // What comes during the search belongs to the match before, which was left without it.
        if (!EndGameResultReceived && GamePlayEngine.Module<IGameFlowModule>().PreGameFlowComplete)
        {
            EndGameResult = result;
            StartCoroutine(Apply(result));
        }
    }

    private IEnumerator Apply(EndOfGamePlayerUpdate result)
    {
        MatchAnalytics.TrackResult(result);

        // First: the gem chest moves with the player's tier, also one that the match's gems fill only now.
        accountModule.UpdateUserTrophies(result.newTrophies);
        chestModule.GemChest?.tier = accountModule.CurrentTier;
        inventoryModule.UpdateInventory(result.inventory);
        chestModule.UpdateChest(result.chestGained);
        questModule.UpdateQuests(result.quests);
        yield return abilityModule.GetAbilities();
        EndGameResultReceive.RaiseSafely(result);
    }

    private IEnumerator FetchEverything()
    {
        yield return inventoryModule.GetInventory();
        inventoryModule.UpdateInventory(null);
        yield return questModule.GetActiveQuest();
        yield return chestModule.GetChest();
        chestModule.UpdateChest(null);
        yield return accountModule.GetUserTrophies();
        yield return abilityModule.GetAbilities();
    }
}
