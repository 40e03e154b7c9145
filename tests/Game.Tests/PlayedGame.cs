using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using Fennow.Engine;
using Fennow.Engine.Input;
using Fennow.Engine.Tasks;
using Fennow.Engine.UI;
using Fennow.Game.UI.Framework.Buttons;

namespace Fennow.Game.Tests;

/// <summary>A game as its player sees it and reaches into it, whatever runs its frames: the test itself, or the program's window.</summary>
public abstract class PlayedGame
{
    protected const double FrameSeconds = 1 / 60d;

    private const double LongestWaitSeconds = 120;

    public abstract Platform Platform { get; }

    /// <summary>All texts that are drawn, from back to front.</summary>
    public IEnumerable<string> Texts => Drawn<Text>().Select(static text => text.Value).Where(static value => value.Length > 0);

    private double Now => Platform.Clock.RealTime;

    /// <summary>Asks this game through static calls, and leaves the current game as it is.</summary>
    public T Read<T>(Func<T> read)
    {
        var before = Platform.Current;
        Platform.MakeCurrent();
        try
        {
            return read();
        }
        finally
        {
            before.MakeCurrent();
        }
    }

    /// <summary>Runs frames for so long, at least one. Where the test moves the clock, every answer of the services takes one frame.</summary>
    public void Run(double seconds = 0)
    {
        var end = Now + seconds;
        do
        {
            RunFrame(FrameSeconds);
        }
        while (Now < end);
    }

    public void RunUntil(Func<bool> isReached, [CallerArgumentExpression(nameof(isReached))] string goal = "") =>
        RunUntil(isReached, goal, LongestWaitSeconds);

    /// <summary>Runs frames while the clock stands still: for a push, whose real time must not use up a wait of the game.</summary>
    public void WaitUntil(Func<bool> isReached, [CallerArgumentExpression(nameof(isReached))] string goal = "") =>
        RunUntil(isReached, goal, seconds: 0);

    /// <summary>Waits as a task of the game would: for another task, a call or a procedure.</summary>
    public T Await<T>(T awaited, [CallerArgumentExpression(nameof(awaited))] string goal = "")
    {
        Platform.MakeCurrent();
        var task = awaited as FrameTask ?? Platform.Tasks.Start(new[] { awaited }.GetEnumerator());
        RunUntil(() => task.IsOver, goal);
        return awaited;
    }

    /// <param name="text">A term, or words as the player reads them.</param>
    public bool Shows(string text) => Texts.Any(shown => shown.Contains(Platform.Texts[text], StringComparison.Ordinal));

    /// <inheritdoc cref="Click" path="/param"/>
    public bool CanClick(string control) => Reachable(control) is not null;

    /// <summary>Waits until the pointer can reach a control, and clicks it.</summary>
    /// <param name="control">Its name in the template, or what stands on it: a term or the words.</param>
    public void Click(string control)
    {
        RunUntil(() => Reachable(control) is not null, $"a control \"{control}\" that can be clicked");
        ClickAt(Reachable(control)!.Area.Bounds.Center);
    }

    public void ClickAt(Vector2 place)
    {
        Do(new PointerMoved(place), new PointerPressed(place));
        Do(new PointerReleased(place));
    }

    /// <summary>Presses a key and lets go of it.</summary>
    public void Type(Key key) => Do(new KeyPressed(key), new KeyReleased(key));

    /// <summary>Writes this in the place of all that the chosen field holds.</summary>
    public void Overwrite(string text) => Do(new KeyPressed(Key.A, KeyModifiers.Control), new KeyReleased(Key.A), new TextTyped(text));

    /// <summary>Gives the game this input in one frame.</summary>
    public void Do(params InputEvent[] inputs)
    {
        Array.ForEach(inputs, Post);
        Run();
    }

    public override string ToString() => $"On the screen: {string.Join(" | ", Texts)}";

    protected virtual void Post(InputEvent input) => Platform.Input.Post(input);

    /// <param name="seconds">What the frame stands for, where the test moves the clock.</param>
    protected abstract void RunFrame(double seconds);

    private void RunUntil(Func<bool> isReached, string goal, double seconds)
    {
        Platform.MakeCurrent();
        var end = Now + seconds;
        var waited = Stopwatch.StartNew();
        while (!isReached())
        {
            // A push comes in real time: at the end of the game's time the clock stands still for it.
            var hasTime = Now < end;
            if (!hasTime && waited.Elapsed > RunningServices.Patience)
            {
                Assert.Fail($"Never reached: {goal}\n{this}");
            }

            RunFrame(hasTime ? FrameSeconds : 0);
        }
    }

    private Control? Reachable(string name) => Platform.Scenes.FindAll<Control>().Find(control =>
        (control.Object.Name == name || control.Object.GetInChildren<Text>()?.Value == Platform.Texts[name])
        && (control is UButton button ? button.ValidateClickability() : control.IsInteractable())
        && Platform.Interface.Pointer.FindGraphic(control.Area.Bounds.Center)?.Object.GetInParents<Control>() == control);

    private IEnumerable<T> Drawn<T>() =>
        Platform.Interface.Drawing.Items.ToArray().Where(static item => item.Alpha > 0).Select(static item => item.Source).OfType<T>();
}
