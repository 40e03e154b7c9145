/*
 * Puts a test's elements on a stage without a screen manager, so that widgets can be examined by
 * name and used with pointer events. The constructor loads and instantiates the template, then
 * runs one frame before positions are read. Afterwards tests post input through Click or Do and
 * let time pass with Wait.
 */
using System.Numerics;
using Fennow.Engine;
using Fennow.Engine.Assets;
using Fennow.Engine.Input;
using Fennow.Engine.Objects;
using Fennow.Engine.Templates;
using Fennow.Engine.UI;

namespace Fennow.Game.Tests.UI.Framework;

/// <summary>A screen made of a test's own elements, and a pointer to use them with.</summary>
public sealed class WidgetFixture
{
    private readonly TestGame game;

    /// <param name="further">Other files that the elements need, by their path.</param>
    public WidgetFixture(TestGame game, string elements, params (string Path, string Text)[] further)
    {
        this.game = game;

        // Before the game's own, whose place they may take.
        var assets = game.Platform.Assets;
        // A copy, because the next line removes from the very collection it would otherwise walk
        // through.
        IContentSource[] shipped = [.. assets.Sources];
        Array.ForEach(shipped, source => assets.Remove(source));
        assets.Add(new TextFiles([.. further, ("stage.xml", $"<Screen name=\"stage\">{elements}</Screen>")]));
        Array.ForEach(shipped, source => assets.Add(source));
        game.Platform.ComponentTypes.Add(typeof(WidgetFixture).Assembly);
        Root = game.Platform.Assets.Get<Template>("stage").Instantiate(game.Platform);
        // A warning from building the stage fails the test here, before anything is measured on
        // it.
        Assert.DoesNotContain(game.Log, static entry => entry.Level >= LogLevel.Warning);
        game.Run();
    }

    public SceneObject Root { get; }

    public T Get<T>(string name)
        where T : class => Root.Find(name)!.Get<T>()!;

    public RectTransform AreaOf(string name) => (RectTransform)Root.Find(name)!.Transform;

    public Vector2 CenterOf(string name) => AreaOf(name).Bounds.Center;

    /// <summary>
    /// Both positions are taken before any input is posted, so a widget that moves when pressed is
    /// still released at the same point. Both events fall into one frame.
    /// </summary>
    public void Click(string name) => Do(new PointerPressed(CenterOf(name)), new PointerReleased(CenterOf(name)));

    public void Do(params InputEvent[] inputs)
    {
        Array.ForEach(inputs, game.Platform.Input.Post);
        game.Run();
    }

    /// <summary>
    /// Counts 60 frames to the second: 0.2 seconds are 12 frames.
    /// </summary>
    public void Wait(double seconds) => game.Run((int)Math.Round(seconds * 60));
}
