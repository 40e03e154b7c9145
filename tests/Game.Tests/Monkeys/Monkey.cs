/*
 * Plays one game by posting random input events to its platform. Act runs before each frame: it
 * posts the planned inputs that are due and, once none are left and the pause is over, lets Choose
 * plan the next deed. Deeds end up in the queue of planned inputs with a time for each entry, so a
 * hold or a drag spreads over several frames. PressSomething draws from Targets by weight and also
 * keeps lockedSince, from which LockedSeconds tells how long there has been nothing to press.
 */
using System.Numerics;
using Fennow.Engine.Input;
using Fennow.Engine.UI;
using Fennow.Game.Core.Modules;
using Fennow.Game.Match;
using Fennow.Game.Match.Board;
using Fennow.Game.Match.Board.Input;
using Fennow.Game.Match.Entities;
using Fennow.Game.Match.Entities.Players;
using Fennow.Game.Match.Flow;
using Fennow.Game.Presentation.Hud.Overlays;
using Fennow.Game.Tests.Match.Agreement;
using Fennow.Game.Tests.Match.Flow;
using Fennow.Game.Tests.Tutorial;
using Fennow.Game.Tutorial;
using Fennow.Game.UI.Framework.Buttons;
using Fennow.Game.UI.Framework.Views;

namespace Fennow.Game.Tests.Monkeys;

/// <summary>
/// Clicks, drags, scrolls and types at random. It likes what can be pressed, and of that what it has pressed least, so
/// that it gets about; and it loses its patience with each match.
/// </summary>
internal sealed class Monkey(RunningGame game, Random random)
{
    private const int Remembered = 40;
    private const double LongestPauseSeconds = 0.8;
    private const double LongestMatchSeconds = 150;

    /// <summary>
    /// Escape and Enter stand here twice, so each is drawn in 2 of 12 cases, the others in 1 of 12.
    /// </summary>
    private static readonly Key[] keys =
        [Key.Escape, Key.Escape, Key.Enter, Key.Enter, Key.Tab, Key.Space, Key.Left, Key.Right, Key.Up, Key.Down, Key.Backspace, Key.PageDown];

    /// <summary>
    /// The names of the neighbours and of one of their clans are among them, so that a search can
    /// find something.
    /// </summary>
    private static readonly string[] words =
        [.. Neighbours.Names, "Oak", "Night Owls", "WELCOME", "VIPWEEK", "Monkey", "merde", "  ", "<b>{0}", "Zwölf Boxkämpfer jagen Viktor", "\U0001F412"];

    private readonly MatchDriver match = new(game);
    /// <summary>
    /// Counts presses by the name that Targets gives. Controls of the same name share one count.
    /// </summary>
    private readonly Dictionary<string, int> pressed = [];
    /// <summary>
    /// Entries have to be added in the order of their times, because Act looks only at the first
    /// one.
    /// </summary>
    private readonly Queue<(double At, InputEvent[] Inputs)> planned = [];
    private readonly Queue<string> lastInputs = [];
    private double idleUntil;
    private double patienceEnds;
    private bool givesUp;
    /// <summary>
    /// Null while the last search found a target. PressSomething sets it, and Plan writes no notes
    /// as long as it has a value.
    /// </summary>
    private double? lockedSince;

    /// <summary>The last things that it did, or that happened to it, with the seconds on the clock of the services.</summary>
    public IEnumerable<string> LastInputs => lastInputs;

    /// <summary>For how long it has found nothing to press.</summary>
    public double LockedSeconds => Now - (lockedSince ?? Now);

    private double Now => game.Services.Clock.RealTime;

    /// <summary>
    /// Each read draws a new place, so two reads in one call give two places.
    /// </summary>
    private Vector2 AnyPlace => game.Platform.Screen.Size * new Vector2(random.NextSingle(), random.NextSingle());

    public void Note(string news)
    {
        lastInputs.Enqueue($"{Now,8:0.00} {news}");
        if (lastInputs.Count > Remembered)
        {
            lastInputs.Dequeue();
        }
    }

    /// <summary>Called before each frame.</summary>
    public void Act()
    {
        // All entries that are due go out in the same frame, in their order.
        while (planned.TryPeek(out var next) && next.At <= Now)
        {
            Array.ForEach(planned.Dequeue().Inputs, game.Platform.Input.Post);
        }

        // Waiting for an empty queue keeps a hold whole: its release is due after 2 s, while the
        // pause lasts 0.8 s at most.
        if (planned.Count == 0 && Now >= idleUntil)
        {
            // Choose reads the static GameEngine and GamePlayEngine, which have to stand for this
            // game and not for the other player's.
            game.Platform.MakeCurrent();
            Choose();
            idleUntil = Now + (LongestPauseSeconds * random.NextDouble());
        }
    }

    /// <summary>Leaves out what it was about to do.</summary>
    public void Forget()
    {
        planned.Clear();
        // Otherwise hours that pass at once would count as time without anything to press.
        lockedSince = null;
    }

    private void Choose()
    {
        // LosesPatience comes last because it may draw a new deadline, which should happen only in
        // a match that is played freely.
        if (GamePlayEngine.IsInGame && Pupil.MayPlayFreely && LosesPatience())
        {
            EndMatch();
            return;
        }

        // In one case of four it does something else, so that a focused field does not hold it for
        // good.
        if (random.Next(4) > 0 && game.Platform.Scenes.FindAll<InputField>().Exists(static field => field.IsFocused))
        {
            Write();
            return;
        }

        // Of 40 numbers, 28 press a target, 3 click anywhere, 3 drag, 2 turn the wheel and 4 press
        // a key.
        switch (random.Next(40))
        {
            case < 28:
                PressSomething();
                break;
            case < 31:
                Press(AnyPlace, "anywhere", seconds: 0);
                break;
            case < 34:
                Drag(AnyPlace, AnyPlace);
                break;
            case < 36:
                var notches = new Vector2(0, random.Next(-3, 4));
                Plan($"turns the wheel by {notches.Y}", new PointerMoved(AnyPlace), new WheelTurned(notches));
                break;
            default:
                Type(random.Pick(keys));
                break;
        }
    }

    private void PressSomething()
    {
        var targets = Targets().ToList();
        // Keeps the first moment of a lock: with no targets at 100 s and again at 105 s it stays
        // 100. A single target ends the lock.
        lockedSince = targets.Count == 0 ? lockedSince ?? Now : null;
        if (lockedSince is not null)
        {
            Press(AnyPlace, "anywhere", seconds: 0);
            return;
        }

        var choice = random.NextDouble() * targets.Sum(static target => target.Weight);
        // Takes weights off the drawn number until it reaches zero. With weights 1, 0.5 and 3 and
        // a draw of 1.2, 0.2 is left after the first and the second is taken. Should rounding
        // leave a rest after the last, Find gives a tuple without a name and the last target is
        // used.
        var (name, place, _) = targets.Find(target => (choice -= target.Weight) <= 0) is { Name: not null } found ? found : targets[^1];
        pressed[name] = pressed.GetValueOrDefault(name) + 1;
        Press(place, name, seconds: random.Next(12) == 0 ? 2 : 0);
    }

    /// <summary>What a player would take for something to press.</summary>
    private IEnumerable<(string Name, Vector2 Place, double Weight)> Targets()
    {
        foreach (var control in game.Platform.Scenes.FindAll<Control>())
        {
            var place = control.Area.Bounds.Center;
            // The topmost graphic at the centre must belong to the control itself, so one that is
            // covered by something else is left out.
            if ((control is UButton button ? button.ValidateClickability() : control.IsInteractable())
                && game.Platform.Interface.Pointer.FindGraphic(place)?.Object.GetInParents<Control>() == control)
            {
                var name = $"{control.Object.GetInParents<ScreenView>()?.ScreenType} {control.Object.Parent?.Name}/{control.Object.Name} {control.Label?.Term}";
                // The weight is 1 at first, 1/2 after one press and 1/4 after three.
                yield return (name, place, 1d / (1 + pressed.GetValueOrDefault(name)));
            }
        }

        if (GameEngine.IsInitialized && GameEngine.FindModule<ITutorialModule>()?.IsTutorialInProgress() == true)
        {
            foreach (var hand in game.Platform.Scenes.FindAll<HudOverlayElement>())
            {
                yield return ("the hand", ((RectTransform)hand.Transform).Position.AsVector2(), 3);
            }
        }

        if (GamePlayEngine.IsInGame && Pupil.MayPlayFreely)
        {
            foreach (var tile in Tiles())
            {
                // Tiles are many, so each weighs little: five together are as likely as one
                // control that was never pressed.
                yield return ($"tile {tile}", game.Platform.World.MainCamera!.WorldToScreen(match.Module<IGridModule>().IndexToWorld(tile)).AsVector2(), 0.2);
            }
        }
    }

    /// <summary>Those that a choice on the board accepts, or else the player's units and where they can go.</summary>
    private IEnumerable<int> Tiles()
    {
        var grid = GamePlayEngine.Module<IGridModule>();
        if (GamePlayEngine.Module<IInputModule>().Choice is { } choice)
        {
            // Counts up from 0 and stops at the first index that is not a tile; without that stop
            // the sequence would not end.
            return Enumerable.InfiniteSequence(0, 1).TakeWhile(grid.IsTile).Where(choice.AcceptsTile);
        }

        return GamePlayEngine.Module<IEntityModule>().GetEntities(piece => piece.IsUnit && piece.OwnerId == match.Id)
            .Select(static unit => new UnitOrders(unit))
            .SelectMany(static orders => orders.Destinations.Append(orders.Origin));
    }

    private bool LosesPatience()
    {
        // A deadline stays in force for 150 s after it has passed, so that the match can still be
        // ended when the board comes to rest. One at 260 s is replaced only after 410 s.
        if (patienceEnds < Now - LongestMatchSeconds)
        {
            patienceEnds = Now + (LongestMatchSeconds * random.NextDouble());
            givesUp = random.Next(3) == 0;
        }

        return Now >= patienceEnds && GamePlayEngine.IsAtRest && match.MayAct && match.EnemyHero.Exists;
    }

    private void EndMatch()
    {
        // Battles of other types are ended by the strike, even when it meant to give up.
        if (givesUp && GameEngine.Module<ITutorialModule>().GetBattleType() == EBattleType.Default)
        {
            Note("gives up");
            GamePlayEngine.Module<IPlayerModule>().LocalController.Hud.ConfirmForfeit();
        }
        else
        {
            Note("strikes the enemy hero from afar");
            match.Strike();
        }
    }

    private void Write()
    {
        var word = random.Pick(words);
        // Control and A select what is in the field, so that the word replaces it.
        Plan($"types \"{word}\"", new KeyPressed(Key.A, KeyModifiers.Control), new KeyReleased(Key.A), new TextTyped(word));
        if (random.Next(2) == 0)
        {
            Type(Key.Enter);
        }
    }

    private void Type(Key key) => Plan($"presses {key}", new KeyPressed(key), new KeyReleased(key));

    private void Press(Vector2 place, string what, double seconds)
    {
        Plan($"{(seconds > 0 ? "holds" : "clicks")} {what} at {place.X:0}, {place.Y:0}", new PointerMoved(place), new PointerPressed(place));
        // The release is an entry of its own. For a click it is due at once and goes out in the
        // same frame as the press.
        planned.Enqueue((Now + seconds, [new PointerReleased(place)]));
    }

    private void Drag(Vector2 from, Vector2 to)
    {
        const int Steps = 8;
        Plan($"drags from {from.X:0}, {from.Y:0} to {to.X:0}, {to.Y:0}", new PointerMoved(from), new PointerPressed(from));
        for (var step = 1; step <= Steps; step++)
        {
            planned.Enqueue((Now + (step * 0.03), [new PointerMoved(Vector2.Lerp(from, to, (float)step / Steps))]));
        }

        // Due at 0.24 s like the last move, but added after it, so the pointer arrives before it
        // is released.
        planned.Enqueue((Now + (Steps * 0.03), [new PointerReleased(to)]));
    }

    private void Plan(string what, params InputEvent[] inputs)
    {
        // What it does while nothing can be pressed would crowd out what has led there.
        if (lockedSince is null)
        {
            Note(what);
        }

        planned.Enqueue((Now, inputs));
    }
}
