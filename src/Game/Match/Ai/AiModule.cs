/*
 * Plays a side of a match, or advises it, one action per request. ExecuteBestBehavior waits until
 * the board is at rest, lets AiDecision choose among the behaviours of the side's units, and has
 * the winner register its action; GetBestBehaviorInfo makes such a choice without acting on it.
 * Both draw on two caches by entity: sets of behaviours, which last until PlayFor or OnDisable
 * clears them, and blackboards, which BlackboardOf empties at the first request of a new turn.
 * Initialize_Internal has to load the config first.
 */
using System.Collections;
using Fennow.Engine;
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Core.Collections;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match.Ai.Behaviours;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Flow;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Ai;

/// <inheritdoc cref="IAiModule"/>
public sealed class AiModule(AssetPath configPath) : BaseGameplayModule(configPath), IAiModule
{
    /// <summary>The sets of the units that have been asked.</summary>
    private readonly Dictionary<EntityId, AiEntity> ai = [];

    private readonly Dictionary<EntityId, AiBlackboard> aiBlackboards = [];
    /// <summary>
    /// What PlayFor has handed over. InitAi looks here first, so these sets override what the
    /// battle would choose for that player.
    /// </summary>
    private readonly Dictionary<PlayerId, Func<EUnitType, AiEntity>> givenSets = [];
    private AiModuleConfig? config;

    /// <summary>The turn to which the blackboards belong.</summary>
    private int lastTurn = -1;

    /// <summary>Whether the last action was a move and nothing else.</summary>
    private bool hasJustMoved;

    /// <summary>By the end of a match the behaviours have done all that they can.</summary>
    private bool hasPlayedMatch;

    /// <summary>
    /// Raised before each decision, which may be several times for one action, since the choice is
    /// made anew when the board stirs during the rest.
    /// </summary>
    public event Action? Deciding;

    public event Action<AiBehaviour?, AiBehaviorInfo>? Decided;

    public override string Id => nameof(IAiModule);

    public AiModuleConfig Config => config ?? throw new InvalidOperationException("The bot's module has not been initialised.");

    private static Log Log => GameEngine.Platform.Log;

    private static double Now => GameEngine.Platform.Clock.GameTime;

    private static bool IsBoardAtRest => GamePlayEngine.IsAtRest && !GamePlayEngine.IsResynching;

    private bool CanAct => AppState == GamePlayEngine.AppState.Running && IsBoardAtRest;

    public FrameTask ExecuteBestBehavior(PlayerId playerId, RegisterActionDelegate registerAction) =>
        StartCoroutine(ExecuteBestBehavior_Internal(playerId, registerAction));

    public AiBehaviorInfo GetBestBehaviorInfo(PlayerId playerId) => NewDecision(playerId).Make()?.Info ?? AiBehaviorInfo.EndTurn;

    public object? GetValueInBlackboard(EntityId entityId, string key) => BlackboardOf(EntityModule.GetEntity(entityId))[key];

    public bool HasValueInBlackboard(EntityId entityId, string key) => GetValueInBlackboard(entityId, key) is not null;

    public void SetValueInBlackboard(EntityId entityId, string key, object value) => BlackboardOf(EntityModule.GetEntity(entityId))[key] = value;

    public void PlayFor(PlayerId playerId, Difficulty difficulty) => PlayFor(playerId, unitType => Config.GetAiEntity(unitType, difficulty));

    public void PlayFor(PlayerId playerId, Func<EUnitType, AiEntity> sets)
    {
        givenSets[playerId] = sets;
        // Units that were asked before would otherwise keep their old sets. The new ones are in
        // place before the controller is handed over.
        ai.Clear();
        PlayerModule.GetController(playerId).HandOverToBot();
    }

    /// <summary>
    /// Forgets what belongs to one match. With lastTurn back at -1, the next match's first action
    /// gets the long pause even if its turn has the same number. The config stays loaded.
    /// </summary>
    public override void OnDisable()
    {
        ai.Clear();
        aiBlackboards.Clear();
        givenSets.Clear();
        (lastTurn, hasJustMoved) = (-1, false);
        hasPlayedMatch = true;
        base.OnDisable();
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<AiModuleConfig>(asset => config = asset);
    }

    /// <summary>Whether it strikes at once. A walk is followed while it happens, and a card or a summons is read first.</summary>
    private static bool IsSudden(BestBehaviorEntity? best) => best?.Info.BehaviourType is EBehaviourType.BasicAttack or EBehaviourType.Ability;

    /// <summary>Asks for an action that nobody will see, and takes nothing from the match's chance.</summary>
    private static void Try(Entity unit, AiBehaviour behaviour)
    {
        var platform = GameEngine.Platform;
        var chance = platform.Random;
        // Stands in for the match's chance, which the finally block puts back even when Make
        // throws. What the behaviour writes down ends in a blackboard that is thrown away.
        platform.Random = new Random(0);
        try
        {
            new AiDecision([(new AiUnit(unit, new AiBlackboard()), new AiEntity { Behaviours = [behaviour] })]).Make();
        }
        finally
        {
            platform.Random = chance;
        }
    }

    private IEnumerator ExecuteBestBehavior_Internal(PlayerId playerId, RegisterActionDelegate registerAction)
    {
        Log.Info($"AiModule.ExecuteBestBehavior_Internal\n<color=magenta>EGameState</color> {GamePlayEngine.FindModule<IGameFlowModule>()?.GameStateTracker.GameState}\n");
        var turn = ClockModule.BegunTurn;
        if (!hasPlayedMatch)
        {
            StartCoroutine(Rehearse(playerId));
        }

        // The room may not have given the turn's mana earlier.
        var isFirst = lastTurn != turn;
        var factor = EntityModule.GetPlayerHero(playerId) is { Exists: true } hero ? SetOf(hero).PauseFactor : 1;
        yield return new WaitForSeconds(isFirst ? Config.AiWaitTime : Config.AiShortWaitTime * factor);
        BestBehaviorEntity? best;
        do
        {
            while (!CanAct)
            {
                yield return null;
            }

            // Leaves without registering anything, not even the end of the turn, once the turn has
            // changed or its time has run down to TimerEndingOffset.
            if (ClockModule.CurrentTurn != turn || ClockModule.EffectiveState.RemainingTime <= ClockModule.TimerEndingOffset)
            {
                yield break;
            }

            best = Decide(playerId);
            // Tops up the short pause before a sudden strike. With times of 3 and 1 and a factor
            // of 0.5, it has waited 0.5 and now rests (3 - 1) * 0.5 = 1 more, so 1.5 in all, half
            // the long pause. A turn's first action has already had the full 3.
            var rest = isFirst || hasJustMoved || !IsSudden(best) ? 0 : (Config.AiWaitTime - Config.AiShortWaitTime) * factor;
            // Ends early when the board stirs; the outer loop then waits for it to settle and
            // decides again.
            for (var end = Now + rest; Now < end && CanAct;)
            {
                yield return null;
            }
        }
        while (!CanAct); // What was decided before a resynchronisation may no longer be possible.

        Act(best, registerAction);
    }

    /// <summary>
    /// Asks each behaviour once during the pause, one a frame, and forgets the answers. Otherwise the decision's frame would
    /// wait until all that the behaviours call for the first time is compiled.
    /// </summary>
    private IEnumerator Rehearse(PlayerId playerId)
    {
        // By then the room has given the turn's mana, without which most behaviours say no at once.
        yield return new WaitForSeconds(Config.AiWaitTime / 2);
        // Copied, because the side's entities may change in the frames that pass between two
        // behaviours.
        foreach (var unit in UnitsOf(playerId).ToList())
        {
            foreach (var behaviour in SetOf(unit).Behaviours)
            {
                yield return null;
                // The unit is looked up anew, as it may be gone by this frame. A behaviour whose
                // frame finds the board moving is passed over and not asked later in this run.
                if (IsBoardAtRest && EntityModule.GetEntity(unit.Id).Exists)
                {
                    Try(unit, behaviour);
                }
            }
        }
    }

    private BestBehaviorEntity? Decide(PlayerId playerId)
    {
        Deciding?.Invoke();
        var decision = NewDecision(playerId);
        var best = decision.Make();
        var candidates = decision.BestBehaviors.Select(static candidate => $"{candidate.Unit.Entity.DefinitionId} {candidate.Behaviour.GetType().Name}");
        Log.Info($"bestBehaviors.Count {decision.BestBehaviors.Count}\n{candidates.Print(showLineNumbers: true)}");
        // Told even when there is nothing to do: the behaviour is then null and the info is
        // EndTurn.
        Decided?.Invoke(best?.Behaviour, best?.Info ?? AiBehaviorInfo.EndTurn);
        return best;
    }

    private void Act(BestBehaviorEntity? best, RegisterActionDelegate registerAction)
    {
        hasJustMoved = best?.Info.BehaviourType == EBehaviourType.Move;
        if (best is null)
        {
            registerAction(EntityId.Invalid, EPlayerActionType.EndTurn, static () => QueueId.Invalid);
        }
        else
        {
            best.Behaviour.ExecuteBehaviour(best.Unit, best.Info, registerAction);
        }
    }

    /// <summary>
    /// The units are gathered only when Make runs. Each decision gets new AiUnits, because an
    /// AiUnit keeps its answers and the board changes between decisions.
    /// </summary>
    private AiDecision NewDecision(PlayerId playerId) =>
        new(UnitsOf(playerId).Select(entity => (new AiUnit(entity, BlackboardOf(entity)), SetOf(entity))));

    private IEnumerable<Entity> UnitsOf(PlayerId playerId) => EntityModule.GetEntities(playerId, Config.ValidationUnit).Where(static entity => entity.IsUnit);

    /// <summary>
    /// Moves lastTurn on, by which ExecuteBestBehavior_Internal knows a turn's first action; that
    /// method therefore reads it before its own decision leads here.
    /// </summary>
    private AiBlackboard BlackboardOf(Entity unit)
    {
        if (lastTurn != ClockModule.BegunTurn)
        {
            lastTurn = ClockModule.BegunTurn;
            aiBlackboards.Clear();
        }

        return aiBlackboards.TryGetValue(unit.Id, out var known)
            ? known
            : aiBlackboards[unit.Id] = AiBlackboard.For(SetOf(unit));
    }

    private AiEntity SetOf(Entity unit)
    {
        if (!ai.TryGetValue(unit.Id, out var set))
        {
            Log.Info($"InitAi: entity {unit.Id}\n");
            ai[unit.Id] = set = InitAi(unit);
        }

        return set;
    }

    private AiEntity InitAi(Entity unit)
    {
        var unitType = ((CharacterDefinition)unit.Definition!).UnitType;
        if (givenSets.TryGetValue(unit.OwnerId, out var sets))
        {
            return sets(unitType);
        }

        var battle = GamePlayEngine.Battle;
        // The order of the arms counts: the local player's units get the advice sets before the
        // bot's own are considered. A tutorial battle whose tutorial is not in progress falls
        // through to the set for the local player's score.
        return battle.Type switch
        {
            // These battles' own sets are weak on purpose, and would give the player poor advice.
            EBattleType.Tutorial or EBattleType.Training when unit.OwnerId == PlayerModule.LocalPlayerId => Config.GetAiAdvice(unitType),
            EBattleType.Tutorial when GameEngine.Module<IGuide>().IsTutorialInProgress() => Config.GetAiTutorial(unitType),
            EBattleType.Training => Config.GetAiTrainingGame(unitType, battle.Number),
            _ => Config.GetRandomAiEntity(unitType, PlayerModule.GetLocalPlayerInfo().VictoryScore),
        };
    }
}
