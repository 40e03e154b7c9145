using System.Collections.Immutable;
using System.Numerics;
using System.Runtime.CompilerServices;
using Fennow.Engine.Input;
using Fennow.Engine.UI;
using Fennow.Game.Backend.Account;
using Fennow.Game.Core.Lifecycle;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Ai;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow;
using Fennow.Game.Presentation.Camera;
using Fennow.Game.Presentation.Hud.Overlays;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tutorial;
using Fennow.Game.Tutorial.Prompts;
using Fennow.Game.UI.Framework;
using Fennow.Game.UI.Framework.Screens;
using Fennow.Game.UI.Framework.Views;
using Fennow.Game.UI.Match.Hud;
using Fennow.Protocol.Backend.Progression;

namespace Fennow.Game.Tests.Tutorial;

/// <summary>
/// A new player with a mouse. They click where hand and arrow point, read every text and answer every prompt; where a match
/// leaves them free, they click what the bot would advise.
/// </summary>
internal sealed class Pupil(PlayedGame game)
{
    public const string Name = "Wren";

    private const double LongestStandstillSeconds = 900;

    private static readonly ImmutableArray<string> answers = ["nextButton", "quitButton", "doneButton", "continueButton", "confirmButton", "singleConfirmButton"];

    private static readonly ImmutableArray<EScreen> clickedThrough =
    [
        EScreen.StoryPrompt, EScreen.NarrativePrompt, EScreen.RodezuzuInstructionsPrompt, EScreen.TrainingCompletedPrompt, EScreen.ChestOpeningPrompt,
    ];

    private readonly MatchDriver match = new(game);

    /// <inheritdoc cref="MatchDriver.Game"/>
    public RunningGame Game => match.Game;

    public ETutorialMainStep Step => game.Read(static () => GameEngine.Module<ITutorialModule>().CurrentMainStep);

    /// <summary>Those in the slots, as the services have them.</summary>
    public int Chests => Game.Stored.Chests.Slots.Count(static slot => slot.tier != GameChestStatusDto.EmptySlot);

    /// <summary>Whether they press Enter in place of every click that a lesson asks for.</summary>
    public bool UsesKeys { get; init; }

    /// <summary>With it they also click and press keys at random, for as long as a lesson leads them.</summary>
    public Random? Wildness { get; init; }

    /// <summary>Whether they win a match as soon as it leaves them free, by blows that no player could deal.</summary>
    public bool IsInHurry { get; init; }

    /// <summary>Runs each time before they decide what to do.</summary>
    public Action? Looks { get; set; }

    /// <summary>Whether the hub or a stage of the campaign stands, and no lesson leads them.</summary>
    public bool IsFree => !IsLed && (match.IsInHub || (Screens.IsViewRevealed(EScreen.CampaignStageInfoPrompt) && !Screens.IsTransitioning()));

    /// <summary>To the hub, from where the last wild click has led.</summary>
    private string? WayBack => game.CanClick("closeButton") ? "closeButton"
        : !match.IsInHub && game.CanClick("Screens/NavigationAuxiliary/battle") ? "Screens/NavigationAuxiliary/battle"
        : null;

    private static IUIModule Screens => GameEngine.Module<IUIModule>();

    private static bool IsLed => GameEngine.Module<ITutorialModule>().IsTutorialInProgress();

    /// <summary>Whether the current game waits for its player's next action, whatever it may be.</summary>
    public static bool MayPlayFreely => GamePlayEngine.IsInGame && GamePlayEngine.Module<IPlayerModule>().LocalController.Hud.IsEnabled
        && Screens.GetView<HudScreenView>(EScreen.HudScreen) is { Visuals.TakesPointer: true } && !Screens.IsViewLoaded(EScreen.TutorialBlockerPrompt);

    /// <summary>At the first start of an account that the services have at this step.</summary>
    public static RunningGame Start(ETutorialMainStep step) => RunningGame.InMenu($$$"""{"newUser": {"onboardingStep": {{{(int)step}}}}}""");

    public void PlayTo(ETutorialMainStep step) => PlayUntil(() => Step == step && Game.Stored.Onboarding.Step == (int)step);

    public void PlayUntil(Func<bool> isReached, [CallerArgumentExpression(nameof(isReached))] string goal = "")
    {
        var (step, since) = (Step, game.Platform.Clock.RealTime);
        for (game.Run(); !isReached(); game.Run(seconds: Wildness is null ? 0.1 : 0))
        {
            (step, since) = Step == step ? (step, since) : (Step, game.Platform.Clock.RealTime);
            if (game.Platform.Clock.RealTime - since > LongestStandstillSeconds)
            {
                Assert.Fail($"Stuck at {step} on the way to {goal}\n{game}");
            }

            // Not at the offer to skip: a stray click there would leave out the rest.
            if (Wildness?.Next(12) > 0 && IsLed && !MayPlayFreely && !Screens.IsViewLoaded(EScreen.TutorialSkipPrompt))
            {
                Fidget(Wildness);
            }
            else if (!Screens.IsTransitioning())
            {
                Looks?.Invoke();
                Act();
            }
        }
    }

    private void Act()
    {
        if (Screens.GetView<ScreenView>(EScreen.UsernameSelectionPrompt) is { } namePrompt && game.CanClick("confirmButton"))
        {
            EnterName(namePrompt.Object.GetInChildren<InputField>()!);
        }
        else if (answers.FirstOrDefault(game.CanClick) is { } button)
        {
            Answer(() => game.Click(button));
        }
        else if (Screens.GetView<TutorialButtonFocusModalView>(EScreen.TutorialButtonFocusModal) is { } spotlight)
        {
            Answer(spotlight.FakeButton.Area.Bounds.Center);
        }
        else if (IsLed && game.Platform.Scenes.FindAll<HudOverlayElement>() is [var hand])
        {
            Answer(((RectTransform)hand.Transform).Position.AsVector2());
        }
        else if (clickedThrough.Any(Screens.IsViewRevealed) || game.Shows("Screens/HintPrompt/continue"))
        {
            Answer(game.Platform.Screen.Size * new Vector2(0.5f, 0.98f));
        }
        else if (MayPlayFreely && IsInHurry)
        {
            match.KillEnemyHero();
        }
        else if (MayPlayFreely)
        {
            Play(match.Module<IAiModule>().GetBestBehaviorInfo(match.Id));
        }
        else if (!IsLed && WayBack is { } way)
        {
            game.Click(way);
        }
        else if (IsFree && GameEngine.Module<ITutorialModule>().GetBattleType() == EBattleType.Training)
        {
            match.ClickBattle();
        }
    }

    private void Answer(Vector2 place) => Answer(() => game.ClickAt(place));

    private void Answer(Action click)
    {
        if (UsesKeys)
        {
            Press(Key.Enter);
        }
        else
        {
            click();
        }
    }

    private void Press(Key key)
    {
        game.Do(new KeyPressed(key));
        game.Do(new KeyReleased(key));
    }

    private void EnterName(InputField field)
    {
        game.ClickAt(field.Area.Bounds.Center);
        game.Overwrite(Name);
        Press(Key.Enter);
        game.RunUntil(static () => GameEngine.Module<IAccountModule>().UserName == Name);
    }

    /// <summary>Press and release in one frame, so that any frame in which the screen lies open is found.</summary>
    private void Fidget(Random random)
    {
        var place = game.Platform.Screen.Size * new Vector2(random.NextSingle(), random.NextSingle());
        var key = random.GetItems([Key.Escape, Key.Enter, Key.Tab, Key.Left, Key.Up], 1)[0];
        InputEvent[] inputs = random.Next(3) == 0
            ? [new KeyPressed(key), new KeyReleased(key)]
            : [new PointerMoved(place), new PointerPressed(place), new PointerReleased(place)];
        Array.ForEach(inputs, game.Platform.Input.Post);
    }

    private void Play(AiBehaviorInfo advice)
    {
        var (player, hud) = (match.Module<IPlayerModule>().LocalController, Screens.GetView<HudScreenView>(EScreen.HudScreen)!);
        var places = hud.Get<HudScreenController>()!;
        Control? button = advice.BehaviourType switch
        {
            EBehaviourType.EndTurn => hud.CharacterTurns.EndTurnButton,
            EBehaviourType.CastSpell => hud.SpellCards[places.GetSpellCardIndex(advice.SpellToCast)],
            EBehaviourType.Summon => hud.MinionButtons[places.GetSummonIndex(advice.SpellToCast)],
            EBehaviourType.Ability => hud.AbilityButton,
            _ => null,
        };
        if (button is not null)
        {
            game.ClickAt(button.Area.Bounds.Center);
        }
        else if (player.SelectedEntity != advice.EntityId)
        {
            ClickTile(match.Module<IGridModule>().GetEntityTile(advice.EntityId));
        }

        if (player.IsWaitingForAction && advice.BehaviourType != EBehaviourType.EndTurn)
        {
            ClickTile(advice.BehaviourType == EBehaviourType.Move
                ? new UnitOrders(match.Module<IEntityModule>().GetEntity(advice.EntityId)).EndOf(advice.Path)
                : advice.TargetTile);
        }

        game.Run(seconds: 0.6);
    }

    /// <summary>Brings the tile into view first, as a drag would.</summary>
    private void ClickTile(int tile)
    {
        match.Module<ICameraModule>().ScrollTo(match.Module<IGridModule>().IndexToWorld(tile), instant: true);
        game.Run();
        game.ClickAt(game.Platform.World.MainCamera!.WorldToScreen(TileFocus.PlaceToClick(tile)).AsVector2());
    }
}
