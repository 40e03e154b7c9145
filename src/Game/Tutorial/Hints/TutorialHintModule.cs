/*
 * Turns the events of a training battle into hint prompts. Once its configuration is loaded, the
 * module waits for GameSetupComplete and attaches its listeners if hints are wanted. These
 * translate what happens into ETutorialHintEvent values for NotifyHintEvent, which picks a hint
 * and starts DisplayHint as a coroutine. Two fields hold the state: a set controller means that
 * the listeners are attached, a set displayRoutine that a hint is running and no other may start.
 * OnDisable resets both.
 */
using System.Collections;
using Fennow.Engine.Tasks;
using Fennow.Game.Backend.Account;
using Fennow.Game.Content;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Entities.GuardZones;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Entities.Systems;
using Fennow.Game.Match.Flow;
using Fennow.Game.Match.Flow.Clock;
using Fennow.Game.Presentation.Hud;
using Fennow.Game.Services.Settings;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Protocol.Identifiers;
using Fennow.Protocol.Match;
using Fennow.Protocol.Match.State;

namespace Fennow.Game.Tutorial.Hints;

/// <summary>Watches the training battles, and shows the most urgent hint that fits what has just happened.</summary>
public sealed class TutorialHintModule(AssetPath configPath, IGameFlowModule gameFlowModule, IGuardZoneModule guardZoneModule)
    : BaseGameplayModule(configPath), ITutorialHintModule
{
    private static readonly WaitForSeconds bannerBegins = new(0.1f);

    /// <summary>The one that is listened to while the hints are active.</summary>
    private HumanController? controller;
    private FrameTask? displayRoutine;

    public override string Id => nameof(ITutorialHintModule);

    public override long InitTimeout => -1;

    public bool AreHintsEnabled => GameEngine.Module<IAccountModule>().GameCurrentTier == Config.TierWithHints;

    private TutorialHintModuleConfig Config
    {
        // Reading it before Initialize_Internal has loaded the asset throws, and AreHintsEnabled
        // does so too, as it reads the tier from here.
        get => field ?? throw new InvalidOperationException("The hints' module has not been initialised.");
        set;
    }

    /// <summary>
    /// False also when there is no HUD.
    /// </summary>
    private static bool IsAnnouncing => IHud.Current is { ShowsAnnouncement: true };

    private static IUIModule Screens => GameEngine.Module<IUIModule>();

    public void DisposeHint()
    {
        if (displayRoutine is not null)
        {
            // The routine is stopped before the prompt is closed, or it could open it again. As it
            // then never reaches its own last line, the field is cleared here.
            GameEngine.CoroutineStopper(displayRoutine);
            displayRoutine = null;
            GameEngine.CoroutineRunner(Screens.CloseWhenAtRest(EScreen.HintPrompt));
        }
    }

    public override void OnDisable()
    {
        DisposeHint();
        // Null when OnGameReady turned the battle down; then nothing was attached. The removals
        // mirror the additions there, so a listener added in one place needs its counterpart in
        // the other.
        if (controller is not null)
        {
            controller.WaitingForAction.RemoveListener(OnWaitingForAction);
            controller.SpellCast -= OnSpellCast;
            controller.MovementDone -= OnMovementDone;
            gameFlowModule.TurnEnd -= OnTurnEnd;
            guardZoneModule.GuardEnter -= OnGuardEnter;
            EntityModule.EntitySystem<OnTileEnterEntitySystem>().OnPortalTileEnter -= OnPortalTileEnter;
            ClockModule.DayNightChange.RemoveListener(OnDayNightChange);
            EntityModule.SpawnListener.UnlistenSpawn(EEntityType.Collectible, OnCollectibleSpawn);
            controller = null;
        }

        base.OnDisable();
    }

    protected override IEnumerator Initialize_Internal()
    {
        yield return LoadConfig<TutorialHintModuleConfig>(asset => Config = asset);
        // Attached only after loading, because OnGameReady needs the configuration.
        gameFlowModule.GameSetupComplete += OnGameReady;
    }

    private void OnGameReady()
    {
        var areWanted = AreHintsEnabled && GameEngine.Module<ISettingModule>().HintsSetting;
        // A controller already set means that the listeners are attached; a second round would
        // report each event twice.
        if (controller is not null || GamePlayEngine.Battle.Type != EBattleType.Training || !areWanted)
        {
            return;
        }

        foreach (var hint in Config.TutorialHint)
        {
            // The counters live in the hint objects of the configuration, so they are set anew for
            // the match. With a Cooldown of 2, a hint stays silent until two turns have ended.
            hint.ResetCooldown();
        }

        // Kept in the field so that OnDisable detaches from the very object that was attached to.
        controller = PlayerModule.LocalController;
        controller.WaitingForAction.AddListener(OnWaitingForAction);
        controller.SpellCast += OnSpellCast;
        controller.MovementDone += OnMovementDone;
        gameFlowModule.TurnEnd += OnTurnEnd;
        guardZoneModule.GuardEnter += OnGuardEnter;
        EntityModule.EntitySystem<OnTileEnterEntitySystem>().OnPortalTileEnter += OnPortalTileEnter;
        ClockModule.DayNightChange.AddListener(OnDayNightChange);
        EntityModule.SpawnListener.ListenSpawn(EEntityType.Collectible, OnCollectibleSpawn);

        // On our boards the gems lie there from the beginning.
        if (EntityModule.Entities.Any(piece => piece.DefinitionId == Config.GemId))
        {
            NotifyHintEvent(ETutorialHintEvent.FragmentSpawn);
        }
    }

    private void OnWaitingForAction() => NotifyHintEvent(ETutorialHintEvent.WaitingForAction);

    private void OnMovementDone() => NotifyHintEvent(ETutorialHintEvent.MovementDone);

    private void OnDayNightChange(IClockState clock) => NotifyHintEvent(ETutorialHintEvent.DayNightChange);

    /// <summary>
    /// Attacks and summons arrive as spells too, and are told apart here; other types are no
    /// concern of the hints.
    /// </summary>
    private void OnSpellCast(ESpellType type)
    {
        switch (type)
        {
            case ESpellType.Minion:
                NotifyHintEvent(ETutorialHintEvent.HirelingSummoned);
                break;
            case ESpellType.Card:
                NotifyHintEvent(ETutorialHintEvent.CastSpell);
                break;
            case ESpellType.Attack:
                NotifyHintEvent(ETutorialHintEvent.BasicAttackDone);
                break;
        }
    }

    private void OnTurnEnd()
    {
        // Reminders count the turn on this event, while the others count it in UpdateCooldown
        // below, which reminders leave empty. No hint shows on TurnChange, so none wins and shuts
        // out those after it: all of them get to count.
        NotifyHintEvent(ETutorialHintEvent.TurnChange);
        foreach (var hint in Config.TutorialHint)
        {
            hint.UpdateCooldown();
        }
    }

    private void OnGuardEnter(EntityId unit)
    {
        if (EntityModule.GetPlayerId(unit) == PlayerModule.LocalPlayerId)
        {
            NotifyHintEvent(ETutorialHintEvent.GuardZoneEnter);
        }
    }

    private void OnPortalTileEnter(PlayerId player)
    {
        if (player == PlayerModule.LocalPlayerId)
        {
            NotifyHintEvent(ETutorialHintEvent.PortalRush);
        }
    }

    private void OnCollectibleSpawn(EntityInfo piece)
    {
        if (piece.definitionId == Config.GemId)
        {
            NotifyHintEvent(ETutorialHintEvent.FragmentSpawn);
        }
    }

    private void NotifyHintEvent(ETutorialHintEvent hintEvent)
    {
        BaseTutorialHint? best = null;
        foreach (var hint in Config.TutorialHint)
        {
            // One that cannot win is not asked, and so tracks nothing.
            var toBeat = best?.Priority ?? BaseTutorialHint.DoesNotApply;
            // For priorities 5, 3 and 4 that all apply, 5 leads, 3 replaces it, and 4 is not
            // asked. Had 3 not applied, 4 would have replaced 5. On a tie the earlier entry stays.
            if (hint.Priority <= toBeat && hint.OnEventHintEvent(hintEvent) < toBeat)
            {
                best = hint;
            }
        }

        if (best is not null && displayRoutine is null)
        {
            // The cooldown is set when the display starts, not when it ends. A hint that wins
            // while another is running does not get here, and so keeps its counter for the next
            // event.
            best.OnHintDisplayed();

            // Not a task of the match: the prompt has to be closed also when the match ends meanwhile.
            displayRoutine = GameEngine.CoroutineRunner(DisplayHint(best));
        }
    }

    private IEnumerator DisplayHint(BaseTutorialHint hint)
    {
        var texts = GameEngine.Platform.Texts;
        var info = new HintPromptControllerInfo(EHintSide.Left, texts[hint.Title], texts[hint.Description], new HintPromptDefaultPositioner(), ShowTapToContinue: false);

        // It stands where a new turn and nightfall are announced. That may begin in this very frame, or while the hint is being
        // read: then it makes way, and comes again for the rest of its time, unless only a quarter of that is left.
        yield return bannerBegins;
        // With a display time of 8 seconds the limit is 6: interrupted after 5, the hint returns
        // for the other 3; interrupted after 6.5, it is over.
        for (var shown = 0d; shown < Config.HintDisplayTime * 0.75;)
        {
            while (IsAnnouncing)
            {
                yield return null;
            }

            // Checked after the announcement, since that may have been the opponent's turn
            // beginning.
            if (hint.IsForOwnTurn && ClockModule.PlayerOfTurn(ClockModule.BegunTurn) != PlayerModule.LocalPlayerId)
            {
                break;
            }

            yield return Screens.ShowViewAsync(EScreen.HintPrompt, EViewLayer.Prompt, info);
            // Carries on from the time already shown, and counts only frames in which the prompt
            // is open, not the waiting, opening or closing.
            for (; shown < Config.HintDisplayTime && !IsAnnouncing; shown += GameEngine.Platform.Clock.FrameTime)
            {
                yield return null;
            }

            yield return Screens.CloseWhenAtRest(EScreen.HintPrompt);
        }

        // Lets NotifyHintEvent start the next hint, and comes after closing so that two hints
        // never share the prompt.
        displayRoutine = null;
    }
}
