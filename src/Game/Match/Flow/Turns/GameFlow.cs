using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Spells.Abilities;
using Fennow.Game.Match.Status;
using Fennow.Game.Presentation.Hud;
using Fennow.Game.Presentation.Sequences;
using Fennow.Game.Presentation.Sound;
using Fennow.Protocol.Identifiers;

namespace Fennow.Game.Match.Flow.Turns;

/// <summary>The turns of one match: it begins each for the rules, and lets its player act until it ends.</summary>
public sealed class GameFlow(GameStateTracker gameStateTracker) : IDisposable
{
    private readonly IInGameAbilityModule abilityModule = GamePlayEngine.Module<IInGameAbilityModule>();
    private readonly IClockModule clockModule = GamePlayEngine.Module<IClockModule>();
    private readonly IPlayerModule playerModule = GamePlayEngine.Module<IPlayerModule>();
    private readonly IStatusModule statusModule = GamePlayEngine.Module<IStatusModule>();
    private readonly ISoundModule soundModule = GameEngine.Module<ISoundModule>();
    private TurnFlow? activeTurnFlow;

    /// <summary>Whether a turn has begun and its player is not done with it.</summary>
    public bool IsTurnRunning => activeTurnFlow is { IsRunning: true };

    public PlayerId GetActivePlayer(int turnNumber) => clockModule.PlayerOfTurn(turnNumber);

    /// <summary>A turn that is still running ends.</summary>
    public void BeginTurn(int turnNumber)
    {
        EndTurn();

        // First: from here on the turn's player is the speaker, and reports what nightfall, statuses and traps set off.
        clockModule.BeginTurn(turnNumber);
        abilityModule.StartTurn();
        statusModule.StartTurn(GetActivePlayer(turnNumber), turnNumber);
        ResumeTurn();
    }

    /// <summary>Hands the turn that has begun to its player; again when the room has not heard that they were done.</summary>
    public void ResumeTurn()
    {
        EndTurn();
        var active = GetActivePlayer(clockModule.BegunTurn);
        var isLocal = active == playerModule.LocalPlayerId;
        gameStateTracker.Set(isLocal ? EGameState.OpponentTurn : EGameState.PlayerTurn, false);
        gameStateTracker.Set(isLocal ? EGameState.PlayerTurn : EGameState.OpponentTurn, true);

        if (isLocal)
        {
            IHud.Current?.StartPlayerTurn(GameEngine.Module<IGuide>().IsTutorialInProgress());
        }
        else
        {
            IHud.Current?.StartOpponentTurn();
        }

        soundModule.PlaySound(isLocal ? "hud_players_turn" : "hud_opponents_turn");

        activeTurnFlow = new TurnFlow(active, clockModule.BegunTurn, gameStateTracker);
        activeTurnFlow.ExecuteTurn();

        var sequences = GamePlayEngine.Module<IScriptedSequenceModule>();
        sequences.ToggleOptionalEvent(true);
        sequences.Execute<FocusHeroOnTurnBeginSequence>(focus => focus.Init(GamePlayEngine.Module<IEntityModule>().GetPlayerHero(active).Id));
    }

    public void EndTurn()
    {
        activeTurnFlow?.Dispose();
        activeTurnFlow = null;
    }

    public void Dispose() => EndTurn();
}
