using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Content;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Definitions;
using Fennow.Game.Match.Ai.Behaviours;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Match.Spells;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;

namespace Fennow.Game.Match.Ai;

/// <inheritdoc cref="IAiModule"/>
public sealed class AiModule(AssetPath configPath, IEntityModule entityModule, IPlayerModule playerModule, IClockModule clockModule)
    : BaseGameplayModule(configPath), IAiModule
{
    private readonly Dictionary<EntityId, AiBlackboard> aiBlackboards = [];
    private readonly Dictionary<PlayerId, Func<EUnitType, AiEntity>> givenSets = [];
    private AiModuleConfig? config;

    /// <summary>The turn to which the blackboards belong.</summary>
    private int lastTurn = -1;

    /// <summary>For whom the last action was chosen.</summary>
    private PlayerId actingPlayer = PlayerId.Invalid;

    /// <summary>By then the opponent can have read the last card or summons.</summary>
    private double cardReadAt;

    /// <summary>By the end of a match the behaviours have done all that they can.</summary>
    private bool hasPlayedMatch;

    public event Action? Deciding;

    public event Action<AiBehaviour?, AiBehaviorInfo>? Decided;

    public override string Id => nameof(IAiModule);

    public AiModuleConfig Config => config ?? throw new InvalidOperationException("The bot's module has not been initialised.");

    private static double Now => GameEngine.Platform.Clock.GameTime;

    public FrameTask ExecuteBestBehavior(PlayerId playerId, RegisterActionDelegate registerAction) =>
        StartCoroutine(ExecuteBestBehavior_Internal(playerId, registerAction));

    public AiBehaviorInfo GetBestBehaviorInfo(PlayerId playerId) => NewDecision(playerId).Make()?.Info ?? AiBehaviorInfo.EndTurn;

    public void PlayFor(PlayerId playerId, Difficulty difficulty) => PlayFor(playerId, unitType => Config.GetAiEntity(unitType, difficulty));

    public void PlayFor(PlayerId playerId, Func<EUnitType, AiEntity> sets)
    {
        givenSets[playerId] = sets;
        playerModule.GetController(playerId).HandOverToBot();
    }

    public override void OnDisable()
    {
        aiBlackboards.Clear();
        givenSets.Clear();
        (lastTurn, actingPlayer, cardReadAt) = (-1, PlayerId.Invalid, 0);
        hasPlayedMatch = true;
        base.OnDisable();
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<AiModuleConfig>(asset => config = asset);
        GamePlayEngine.Module<ISpellModule>().SpellCast.AddListener(OnSpellCast);
    }

    /// <summary>Asks for an action that nobody will see, and takes nothing from the match's chance.</summary>
    private static void Try(Entity unit, AiBehaviour behaviour)
    {
        var platform = GameEngine.Platform;
        var chance = platform.Random;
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

    private void OnSpellCast(SpellId spell, EntityId caster)
    {
        var type = GameEngine.Module<IDatabasesModule>().Spells[spell].SpellType;
        if (entityModule.GetPlayerId(caster) == actingPlayer && type is ESpellType.Card or ESpellType.Minion)
        {
            cardReadAt = Now + Config.AiCardTime;
        }
    }

    private IEnumerator ExecuteBestBehavior_Internal(PlayerId playerId, RegisterActionDelegate registerAction)
    {
        var turn = clockModule.BegunTurn;
        if (!hasPlayedMatch)
        {
            StartCoroutine(Rehearse(playerId));
        }

        yield return new WaitForSeconds((float)Math.Max(Config.AiWaitTime, cardReadAt - Now));
        while (AppState != GamePlayEngine.AppState.Running || !GamePlayEngine.IsAtRest || GamePlayEngine.IsResynching)
        {
            yield return null;
        }

        if (clockModule.CurrentTurn == turn && clockModule.EffectiveState.RemainingTime > clockModule.TimerEndingOffset)
        {
            Act(playerId, registerAction);
        }
    }

    /// <summary>
    /// Asks each behaviour once during the pause, one a frame, and forgets the answers. Otherwise the decision's frame would
    /// wait until all that the behaviours call for the first time is compiled.
    /// </summary>
    private IEnumerator Rehearse(PlayerId playerId)
    {
        // By then the room has given the turn's mana, without which most behaviours say no at once.
        yield return new WaitForSeconds(Config.AiWaitTime / 2);
        foreach (var unit in UnitsOf(playerId).ToList())
        {
            foreach (var behaviour in SetOf(unit).Behaviours)
            {
                yield return null;
                if (GamePlayEngine.IsAtRest && !GamePlayEngine.IsResynching && entityModule.GetEntity(unit.Id).Exists)
                {
                    Try(unit, behaviour);
                }
            }
        }
    }

    private void Act(PlayerId playerId, RegisterActionDelegate registerAction)
    {
        Deciding?.Invoke();
        var best = NewDecision(playerId).Make();
        actingPlayer = playerId;
        if (best is null)
        {
            registerAction(EntityId.Invalid, EPlayerActionType.EndTurn, static () => QueueId.Invalid);
        }
        else
        {
            best.Behaviour.ExecuteBehaviour(best.Unit, best.Info, registerAction);
        }

        Decided?.Invoke(best?.Behaviour, best?.Info ?? AiBehaviorInfo.EndTurn);
    }

    private AiDecision NewDecision(PlayerId playerId)
    {
        if (lastTurn != clockModule.BegunTurn)
        {
            lastTurn = clockModule.BegunTurn;
            aiBlackboards.Clear();
        }

        return new AiDecision(UnitsOf(playerId).Select(entity => (new AiUnit(entity, BlackboardOf(entity)), SetOf(entity))));
    }

    private IEnumerable<Entity> UnitsOf(PlayerId playerId) => entityModule.GetEntities(playerId, Config.ValidationUnit).Where(static entity => entity.IsUnit);

    private AiBlackboard BlackboardOf(Entity unit) => aiBlackboards.TryGetValue(unit.Id, out var known)
        ? known
        : aiBlackboards[unit.Id] = new AiBlackboard { GuardsPortal = SetOf(unit).Behaviours.Any(static behaviour => behaviour is ProtectPortalAiBehaviour) };

    private AiEntity SetOf(Entity unit)
    {
        var unitType = unit.Type == EEntityType.Hero ? EUnitType.HERO : EUnitType.MINION;
        if (givenSets.TryGetValue(unit.OwnerId, out var sets))
        {
            return sets(unitType);
        }

        var battle = GamePlayEngine.Battle;
        return battle.Type switch
        {
            // These battles' own sets are weak on purpose, and would give the player poor advice.
            EBattleType.Tutorial or EBattleType.Training when unit.OwnerId == playerModule.LocalPlayerId => Config.GetAiAdvice(unitType),
            EBattleType.Tutorial when GameEngine.Module<IGuide>().IsTutorialInProgress() => Config.GetAiTutorial(unitType),
            EBattleType.Training => Config.GetAiTrainingGame(unitType, battle.Number),
            _ => Config.GetRandomAiEntity(unitType, playerModule.GetLocalPlayerInfo().VictoryScore),
        };
    }
}
